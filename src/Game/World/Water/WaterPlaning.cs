namespace Game;

/// <summary>Lifts a fast hull out of the water, so that it skims over the waves and slams into them.</summary>
public sealed class WaterPlaning : Component
{
    /// <summary>Half the width and height of the hull's cross-section, which is an ellipse.</summary>
    public float width = 3, height = 2;
    public float floatDepth = 0.5f;
    /// <summary>Forward speed, in metres a second, below which the hull is not lifted.</summary>
    public float speedThreshold = 7;
    public float accelerationPerSpeed = 1;

    public ParticleSystem? highImpactParticles;
    public SoundBank? highImpactSoundBank;
    public float highImpactAccelerationThreshold = 5, minTimeBetweenHighImpactSounds = 0.3f;

    private TimedAction highImpactCooldown;
    private Vehicle? vehicle;

    protected override void OnCreated()
    {
        highImpactCooldown = new TimedAction(minTimeBetweenHighImpactSounds);
        vehicle = GetInParents<Vehicle>();
    }

    protected override void OnPhysicsStep()
    {
        if (!vehicle || !vehicle.rigidbody)
            return;
        var keel = GetLowestPoint();
        if (!WaterLevel.IsInWater(keel, out var depth))
            return;
        var speed = Transform.ToLocalDirection(vehicle.rigidbody.Velocity).Z;
        var lift = Math.Max(speed - speedThreshold, 0) * accelerationPerSpeed * Math.Clamp(depth / floatDepth, 0, 1);
        vehicle.rigidbody.AddForceAtPosition(new Vector3(0, lift, 0), keel);
        if (lift > highImpactAccelerationThreshold)
            ShowImpact();
    }

    /// <summary>
    /// The lowest point of the hull's cross-section. It moves as the hull rolls: a boat that leans into a curve rides on its side.
    /// </summary>
    internal Vector3 GetLowestPoint()
    {
        var angles = Transform.Angles;
        var (sin, cos) = MathF.SinCos(angles.Z * Maths.DegreesToRadians);
        var (across, up) = (1 / (width * width), 1 / (height * height));
        var a = cos * cos * across + sin * sin * up;
        var b = 2 * sin * cos * (across - up);
        var c = sin * sin * across + cos * cos * up;
        var y = -1 / MathF.Sqrt(c - b * b / (4 * a));
        return Transform.Position + Vector3.Transform(new Vector3(-b * y / (2 * a), y, 0), Maths.FromAngles(angles.X, angles.Y, 0));
    }

    private void ShowImpact()
    {
        if (highImpactParticles)
            highImpactParticles.Play();
        if (!highImpactSoundBank || !highImpactCooldown.TrueDone())
            return;
        highImpactSoundBank.PlayRandom();
        highImpactCooldown.Start();
    }
}
