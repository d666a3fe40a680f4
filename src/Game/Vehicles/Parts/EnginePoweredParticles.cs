namespace Game;

/// <summary>Particles that are only there while the engine runs, such as exhaust or spray.</summary>
[ForAuthors("Vehicles")]
public sealed class EnginePoweredParticles : Component
{
    /// <summary>Whether there are more particles the more power the engine has.</summary>
    public bool enginePowerControlsEmissionRate;
    private Vehicle? vehicle;
    private ParticleSystem? particles;
    private float rateOverTime, rateOverDistance;

    protected override void OnCreated()
    {
        vehicle = GetInParents<Vehicle>(includeInactive: true);
        particles = Get<ParticleSystem>();
        if (!particles)
        {
            Enabled = false;
            ModManager.HandleModException(new InvalidOperationException("EnginePoweredParticles has no ParticleSystem Component next to it."));
            return;
        }
        particles.Emits = false;
        (rateOverTime, rateOverDistance) = (particles.Rate, particles.RateOverDistance);
    }

    protected override void OnFrame()
    {
        if (!vehicle || !particles)
            return;
        var power = vehicle.engine.power;
        particles.Emits = power > 0;
        if (enginePowerControlsEmissionRate)
            (particles.Rate, particles.RateOverDistance) = (rateOverTime * power, rateOverDistance * power);
    }
}
