namespace Game;

/// <summary>Draws the map for the editor's window in which capture points are linked. The level's minimap has a camera of its own.</summary>
public sealed class NeighbourCamera : MinimapCamera
{
    protected override void OnCreated() => Prepare();
}
