namespace Game;

/// <summary>Throws up dust behind a wheel, in the colour of the ground on which it rolls.</summary>
public sealed class WheelDust : GroundDust
{
    private const float TIME_BETWEEN_LOOKS = 0.3f, SLOWEST = 2, ABOVE_WATER = 0.1f;

    /// <summary>Trails behind it where it stands in water, instead of dust.</summary>
    public ParticleSystem? foam;
    private CarWheel? wheel;
    private float nextLook, depth;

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
        particles.Emits = rolls && depth <= 0;
        if (foam)
        {
            foam.Emits = rolls && depth > 0;
            if (foam.Emits)
                foam.Transform.Position = wheel.ground.Point + new Vector3(0, depth + ABOVE_WATER, 0);
        }
        if (!rolls || Clock.Time < nextLook)
            return;
        nextLook = Clock.Time + TIME_BETWEEN_LOOKS;
        if (!WaterLevel.IsInWater(wheel.ground.Point, out depth))
            depth = 0;
        particles.RateOverDistance = ComeFrom(Impacts.NameOf(wheel.ground));
    }
}
