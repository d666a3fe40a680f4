namespace Game;

/// <summary>An upright prism of the level that knows who is inside.</summary>
public sealed class TriggerVolume : Component
{
    public bool PointIsInVolume(Vector3 worldPoint) => false;
}
