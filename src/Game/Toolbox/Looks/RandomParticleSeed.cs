namespace Game;

/// <summary>Lets its particles play differently from all others.</summary>
public sealed class RandomParticleSeed : Component
{
    protected override void OnCreated()
    {
        var particles = Get<ParticleSystem>();
        if (particles)
            (particles.UseAutoRandomSeed, particles.RandomSeed) = (false, Dice.Show.Range(0, int.MaxValue));
    }
}
