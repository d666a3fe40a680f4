namespace Game;

/// <summary>
/// The camera that draws the map on which the links between capture points are shown. The minimap of the level has a camera of its own.
/// </summary>
public sealed class NeighbourCamera : MinimapCamera
{
    protected override void OnCreated() => Prepare();
}
