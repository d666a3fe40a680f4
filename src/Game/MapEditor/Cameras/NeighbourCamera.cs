namespace Game;

/// <summary>The view from above on which the ways between points are drawn. The map of the level has a camera of its own.</summary>
public sealed class NeighbourCamera : MinimapCamera
{
    protected override void OnCreated() => Prepare();
}
