namespace Game;

/// <summary>A lake or a pool: a box of water, as large as its object is scaled. Its upper side is the surface.</summary>
public sealed class WaterVolume : Component
{
    protected override void OnStarted()
    {
        // Path-finding may have registered this volume already.
        if (WaterLevel.instance && !WaterLevel.instance.waterVolumes.Contains(this))
            WaterLevel.RegisterWaterVolume(this);
    }
}
