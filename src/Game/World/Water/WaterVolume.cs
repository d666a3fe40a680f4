namespace Game;

/// <summary>A lake or a pool: the unit cube of its object, whose upper side is the surface.</summary>
public sealed class WaterVolume : Component
{
    protected override void OnStarted()
    {
        // A scan of the ways may have been here before.
        if (WaterLevel.instance && !WaterLevel.instance.waterVolumes.Contains(this))
            WaterLevel.RegisterWaterVolume(this);
    }
}
