namespace Game;

/// <summary>Throws up dust behind a wheel, in the colour of the ground.</summary>
public sealed class WheelDust : GroundDust
{
    private const float TIME_BETWEEN_LOOKS = 0.3f, SLOWEST = 2;

    /// <summary>The particles of foam that the wheel throws up in water, in place of dust.</summary>
    public ParticleSystem? foam;
    private CarWheel? wheel;
    private float nextLook;
    private bool isInWater;

    protected override void OnCreated()
    {
        base.OnCreated();
        wheel = GetInParents<CarWheel>(includeInactive: true);
    }

    protected override void OnFrame()
    {
        if (!wheel || !particles || !wheel.vehicle)
            return;
        var rolls = wheel.isTouchingGround && wheel.vehicle.Velocity().LengthSquared() > SLOWEST * SLOWEST;
        particles.Emits = rolls && !isInWater;
        if (foam)
        {
            foam.Emits = rolls && isInWater;
            if (foam.Emits)
                foam.Transform.Position = wheel.ground.Point with { Y = WaterLevel.SurfaceAt(wheel.ground.Point) };
        }
        if (!rolls || Clock.Time < nextLook)
            return;
        nextLook = Clock.Time + TIME_BETWEEN_LOOKS;
        isInWater = WaterLevel.IsInWater(wheel.ground.Point);
        particles.RateOverDistance = ComeFrom(Impacts.NameOf(wheel.ground));
    }
}
