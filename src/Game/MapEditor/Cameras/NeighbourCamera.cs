namespace Game;

/// <summary>
/// The camera for the picture on which the links between capture points are drawn. The minimap of the level has a camera of its own.
/// </summary>
public sealed class NeighbourCamera : MinimapCamera
{
    protected override void OnCreated() => Prepare();
}
