namespace Engine;

/// <summary>A set of object trees that is loaded and unloaded together.</summary>
public sealed class Scene(string name, int buildIndex = -1)
{
    private readonly List<SceneObject> roots = [];

    public string Name { get; } = name;
    /// <summary>Number of the scene in the game's list of scenes; −1 for a scene made at run time.</summary>
    public int BuildIndex { get; } = buildIndex;
    public bool IsLoaded { get; internal set; } = true;
    public IReadOnlyList<SceneObject> Roots => roots;

    internal void AddRoot(SceneObject root)
    {
        root.Scene = this;
        roots.Add(root);
    }

    /// <summary>
    /// Removes a root object from the scene. The search begins at the end, since most objects that come and go in a battle were made recently.
    /// </summary>
    internal void RemoveRoot(SceneObject root)
    {
        var at = roots.Count - 1;
        while (at >= 0 && !ReferenceEquals(roots[at], root))
            at--;
        if (at >= 0)
            roots.RemoveAt(at);
    }

    internal int IndexOfRoot(SceneObject root) => roots.IndexOf(root);

    internal void MoveRoot(SceneObject root, int index)
    {
        roots.Remove(root);
        roots.Insert(Math.Clamp(index, 0, roots.Count), root);
    }

    /// <summary>Brings all objects of a scene that was just built to life, all together.</summary>
    internal void Release()
    {
        var held = roots.ToArray();
        foreach (var root in held)
            root.LetGo();
        Activation.Of(held);
    }

    /// <summary>Destroys everything in the scene at once.</summary>
    internal void Unload()
    {
        IsLoaded = false;
        for (var i = roots.Count - 1; i >= 0; i--)
            if (i < roots.Count)
                roots[i].DestroyNow();
    }

    public override string ToString() => Name;
}
