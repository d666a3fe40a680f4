namespace Game;

/// <summary>The sound of tyres that slide sideways over a hard road.</summary>
public sealed class SkidSound : FadingSound
{
    /// <summary>The sideways speeds, in metres per second, at which the sound begins and at which it is loudest.</summary>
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
