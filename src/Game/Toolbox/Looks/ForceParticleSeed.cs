namespace Game;

/// <summary>Makes all particles on its object and below it play exactly alike: both exhausts of one engine, the lamps of one chain.</summary>
[ForAuthors("Looks")]
public sealed class ForceParticleSeed : Component
{
    /// <summary>Whether the particles start at once.</summary>
    public bool play;

    protected override void OnCreated()
    {
        var seed = Dice.Show.Range(0, int.MaxValue);
        var systems = Object.GetAllInChildren<ParticleSystem>(includeInactive: true);
        foreach (var system in systems)
            (system.UseAutoRandomSeed, system.RandomSeed) = (false, seed);
        if (play && systems.Count > 0)
            systems[0].Play();
    }
}
