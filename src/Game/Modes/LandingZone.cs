namespace Game;

/// <summary>Where helicopters and boats put men ashore for a spawn point.</summary>
public sealed class LandingZone : Component
{
    public SpawnPoint? target;
}
