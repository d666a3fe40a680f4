namespace Game;

/// <summary>Makes the particle effect on the same object look different in each copy, so that ten copies of a fire don't flicker in step.</summary>
[ForAuthors("Looks")]
public sealed class RandomParticleSeed : Component
{
    protected override void OnCreated()
    {
        var particles = Get<ParticleSystem>();
        if (particles)
            (particles.UseAutoRandomSeed, particles.RandomSeed) = (false, Dice.Show.Range(0, int.MaxValue));
    }
}
