namespace Game;

/// <summary>Makes the particles of each copy play in a way of their own: ten fires of one template that don't flicker in step.</summary>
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
