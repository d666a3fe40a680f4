namespace Game;

/// <summary>Brings the mutators that are switched on into a match.</summary>
public sealed partial class ModManager
{
    /// <summary>The game's own mutators. Lists show them before those of packs.</summary>
    public List<MutatorEntry> builtInMutators = [];

    /// <summary>
    /// Tells all scripts of a mutator that they belong to it, so that they know its settings. This includes scripts in objects that they
    /// may make later.
    /// </summary>
    public static void SetupMutatorPrefabs(MutatorEntry mutator)
    {
        var next = new Queue<SceneObject?>([mutator.mutatorPrefab]);
        var seen = new HashSet<SceneObject>();
        while (next.TryDequeue(out var part))
            if (part && seen.Add(part))
                foreach (var script in part.GetAllInChildren<ScriptedBehaviour>(includeInactive: true))
                {
                    script.sourceMutator = mutator;
                    foreach (var target in script.targets)
                        next.Enqueue(target.value);
                }
    }

    public static void SpawnAllEnabledMutatorPrefabs()
    {
        try
        {
            foreach (var mutator in GetAllEnabledMutators())
                if (mutator.mutatorPrefab)
                    mutator.mutatorPrefab.Copy();
        }
        catch (Exception failure)
        {
            Log.Failure("A mutator does not come into the match", failure);
        }
    }
}
