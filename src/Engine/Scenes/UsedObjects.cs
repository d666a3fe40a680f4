namespace Engine;

/// <summary>
/// Copies that have ended wait here until they begin again as new copies of the same original: a battle makes and ends hundreds of weapons and
/// shells in a minute, and most of the garbage of its frames was theirs.
/// </summary>
internal static class UsedObjects
{
    /// <summary>Seconds after which nobody asks any more whether it still lives: a shell in flight does so with the weapon that fired it.</summary>
    private const float Rest = 15;
    private static readonly Dictionary<SceneObject, Queue<(SceneObject Copy, float End)>> byOriginal = [];

    public static void Keep(SceneObject copy, SceneObject original)
    {
        if (!byOriginal.TryGetValue(original, out var waiting))
            byOriginal[original] = waiting = new();
        waiting.Enqueue((copy, Clock.Time));
    }

    /// <summary>An object without components, used or new, that comes back here at its end.</summary>
    /// <param name="parts">Gets the components that it had, if it is a used one.</param>
    public static SceneObject Begin(SceneObject original, string name, SceneObject? parent, Scene scene, bool held, List<Component> parts)
    {
        if (!byOriginal.TryGetValue(original, out var waiting) || !waiting.TryPeek(out var oldest) || Clock.Time < oldest.End + Rest)
            return new SceneObject(name, parent, scene, held) { Original = original };
        waiting.Dequeue();
        oldest.Copy.BeginAgain(name, parent, scene, held, parts);
        return oldest.Copy;
    }

    /// <summary>For what somebody may hold on to for ever.</summary>
    public static void Exempt(object? value)
    {
        // A script can make a part that belongs to no object.
        if ((value is Component part ? part.Object : value) is SceneObject it)
            it.Original = null;
    }

    /// <summary>What they have known would keep their whole scene in memory.</summary>
    [ResetsStatics]
    public static void Forget() => byOriginal.Clear();
}
