namespace Game;

/// <summary>A car's horn: fired like a gun, heard by all, and both sides see on their maps who it was.</summary>
public sealed class CarHorn : MountedWeapon
{
    public override bool Shoot(Vector3 direction, bool useMuzzleDirection)
    {
        if (configuration.loud && user)
            user.Highlight(Actor.DEFAULT_HIGHLIGHT_TIME);
        if (audio)
            audio.Play();
        lastFiredTimestamp = Clock.Time;
        return true;
    }
}
