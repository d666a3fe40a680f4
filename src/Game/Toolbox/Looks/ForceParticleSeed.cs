namespace Game;

/// <summary>Lets all particles below play alike.</summary>
public sealed class ForceParticleSeed : Component
{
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
