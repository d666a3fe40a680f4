namespace Engine;

/// <summary>
/// A pool of destroyed objects that are reused for new copies of the same original. A battle creates and destroys hundreds of weapons and
/// shells a minute; without the pool they would cause most of its garbage.
/// </summary>
internal static class UsedObjects
{
    /// <summary>
    /// Seconds that a destroyed object must stay in the pool before it is reused. Until then other code may still check whether it is alive,
    /// as a shell in flight does with the weapon that fired it.
    /// </summary>
    private const float Rest = 15;
    private static readonly Dictionary<SceneObject, Queue<(SceneObject Copy, float End)>> byOriginal = [];

    public static void Keep(SceneObject copy, SceneObject original)
    {
        if (!byOriginal.TryGetValue(original, out var waiting))
            byOriginal[original] = waiting = new();
        waiting.Enqueue((copy, Clock.Time));
    }

    /// <summary>
    /// Returns an object for a new copy: a used one from the pool if possible, otherwise a new one without components. When it is destroyed
    /// it returns to the pool.
    /// </summary>
    /// <param name="parts">Is filled with the components that a used object already has.</param>
    public static SceneObject Begin(SceneObject original, string name, SceneObject? parent, Scene scene, bool held, List<Component> parts)
    {
        if (!byOriginal.TryGetValue(original, out var waiting) || !waiting.TryPeek(out var oldest) || Clock.Time < oldest.End + Rest)
            return new SceneObject(name, parent, scene, held) { Original = original };
        waiting.Dequeue();
        oldest.Copy.BeginAgain(name, parent, scene, held, parts);
        return oldest.Copy;
    }

    /// <summary>Keeps an object out of the pool, because something, such as a script, may hold a reference to it for ever.</summary>
    public static void Exempt(object? value)
    {
        // A script can make a part that belongs to no object.
        if ((value is Component part ? part.Object : value) is SceneObject it)
            it.Original = null;
    }

    /// <summary>Empties the pool: the objects in it would keep their whole scene in memory.</summary>
    [ResetsStatics]
    public static void Forget() => byOriginal.Clear();
}
