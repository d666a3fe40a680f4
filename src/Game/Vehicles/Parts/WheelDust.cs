namespace Game;

/// <summary>What a wheel throws up behind it, in the colour of the ground on which it rolls.</summary>
public sealed class WheelDust : Component
{
    private const float TIME_BETWEEN_LOOKS = 0.3f, SLOWEST = 2, ABOVE_WATER = 0.1f;

    /// <summary>The first one stands for all that no other one names.</summary>
    public Ground[] grounds = [];
    /// <summary>Trails behind it where it stands in water, instead of dust.</summary>
    public ParticleSystem? foam;
    private CarWheel? wheel;
    private ParticleSystem? particles;
    private Ground? present;
    private float nextLook, depth;

    public sealed class Ground
    {
        /// <summary>Parts of the names of models and ground pictures.</summary>
        public string[] names = [];
        public Color color = Color.White;
        /// <summary>Puffs in a metre.</summary>
        public float amount = 1;
    }

    protected override void OnCreated() => (wheel, particles) = (GetInParents<CarWheel>(includeInactive: true), Get<ParticleSystem>());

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
        var below = GroundNamed(Impacts.NameOf(wheel.ground));
        if (below is null || below == present)
            return;
        present = below;
        (particles.StartColor, particles.StartColorMax) = (below.color, Color.Lerp(below.color, Color.White with { A = below.color.A }, 0.25f));
        particles.RateOverDistance = below.amount;
    }

    private Ground? GroundNamed(string name)
    {
        foreach (var ground in grounds)
            foreach (var part in ground.names)
                if (name.Contains(part, StringComparison.Ordinal))
                    return ground;
        return grounds.Length > 0 ? grounds[0] : null;
    }
}
