namespace Game;

/// <summary>The scream of tyres that slide sideways over a hard road.</summary>
public sealed class SkidSound : FadingSound
{
    /// <summary>Metres a second to the side below which they hold, and from which on they scream.</summary>
    public float minSpeed = 1.5f, maxSpeed = 4;
    private Vehicle? vehicle;

    protected override void OnCreated()
    {
        base.OnCreated();
        vehicle = GetInParents<Vehicle>(includeInactive: true);
    }

    protected override float Share()
    {
        if (!vehicle || vehicle.dead)
            return 0;
        var slide = MathF.Abs(vehicle.LocalVelocity().X);
        return slide > minSpeed && vehicle.wheels.Find(static wheel => wheel.isTouchingGround) is { IsAlive: true } wheel && Impacts.SurfaceAt(wheel.ground) is { isHard: true }
            ? MathF.Min((slide - minSpeed) / (maxSpeed - minSpeed), 1) : 0;
    }
}
