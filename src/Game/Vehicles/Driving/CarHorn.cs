namespace Game;

/// <summary>A car's horn. It is fired like a gun, and shows the car on the maps of both sides.</summary>
[ForAuthors("Vehicles and their guns")]
public sealed class CarHorn : MountedWeapon
{
    protected override bool SoundsInBursts => false;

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
