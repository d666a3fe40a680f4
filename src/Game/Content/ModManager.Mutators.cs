namespace Game;

// Brings the mutators that are switched on into a match.
public sealed partial class ModManager
{
    /// <summary>The game's own; those of packs follow them.</summary>
    public List<MutatorEntry> builtInMutators = [];

    /// <summary>All scripts that a mutator brings know its settings, also those in objects that its scripts may still make.</summary>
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
