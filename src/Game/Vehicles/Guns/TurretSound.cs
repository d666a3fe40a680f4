namespace Game;

/// <summary>The sound of a turret's motor while the turret turns, with another sound when it stops.</summary>
public sealed class TurretSound : FadingSound
{
    private const float SLOWEST = 6, FASTEST = 60, SHORTEST_TURN = 1, PAUSE = 0.2f;

    public SoundBank? stop;
    private float bearing, turned, still;

    protected override float Share()
    {
        if (Clock.FrameTime <= 0 || Transform.Parent is not { IsAlive: true } tower)
            return 0;
        var speed = MathF.Abs(Maths.WrapAngle(tower.LocalAngles.Y - bearing)) / Clock.FrameTime;
        bearing = tower.LocalAngles.Y;
        if (speed > SLOWEST)
        {
            turned += Clock.FrameTime;
            still = 0;
            return MathF.Min(speed / FASTEST, 1);
        }
        still += Clock.FrameTime;
        if (still < PAUSE)
            return 0;
        // The stop is not heard after short turns, because gunners correct their aim all the time.
        if (turned > SHORTEST_TURN && stop)
            stop.PlayRandom();
        turned = 0;
        return 0;
    }
}
