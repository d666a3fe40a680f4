namespace Game;

/// <summary>Tyres that slide sideways over a hard road.</summary>
public sealed class SkidSound : FadingSound
{
    /// <summary>Metres a second to the side below which they hold, and from which on they scream.</summary>
    public float minSpeed = 1.5f, maxSpeed = 4;
    /// <summary>Parts of the names of models and ground pictures.</summary>
    public string[] grounds = [];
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
        return slide > minSpeed && vehicle.wheels.Exists(static wheel => wheel.isTouchingGround) && IsHard(vehicle.wheels[0].ground)
            ? MathF.Min((slide - minSpeed) / (maxSpeed - minSpeed), 1) : 0;
    }

    private bool IsHard(in RayHit ground)
    {
        var name = ground.Collider ? Impacts.NameOf(ground) : "";
        foreach (var part in grounds)
            if (name.Contains(part, StringComparison.Ordinal))
                return true;
        return false;
    }
}
