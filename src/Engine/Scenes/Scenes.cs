namespace Engine;

/// <summary>The scenes that are loaded now, and searches over all of them.</summary>
public static partial class Scenes
{
    private static readonly List<Scene> loaded = [];

    /// <summary>The scene of objects that outlive scene changes, see <see cref="Keep"/>.</summary>
    public static Scene Kept { get; private set; } = new("(kept)");

    /// <summary>The scene in which new objects without a parent are made.</summary>
    public static Scene Active { get; set; } = new("(start)");

    public static IReadOnlyList<Scene> Loaded => loaded;

    /// <summary>Moves an object with all below it to the scene that is never unloaded.</summary>
    public static void Keep(SceneObject root)
    {
        root.Transform.SetParent(null);
        root.Scene.RemoveRoot(root);
        Kept.AddRoot(root);
        foreach (var transform in root.GetAllInChildren<Transform>(includeInactive: true))
            transform.Object.Scene = Kept;
    }

    /// <summary>The first component of this type in scene order: kept objects first, then the scenes in the order in which they were loaded.</summary>
    public static T? Find<T>(bool includeInactive = false) where T : class
    {
        foreach (var root in AllRoots())
            if ((includeInactive || root.IsActive) && root.GetInChildren<T>(includeInactive) is { } found)
                return found;
        return null;
    }

    public static List<T> FindAll<T>(bool includeInactive = false) where T : class
    {
        var found = new List<T>();
        foreach (var root in AllRoots())
            if (includeInactive || root.IsActive)
                root.CollectInChildren(found, includeInactive);
        return found;
    }

    /// <summary>The first active object of this name.</summary>
    public static SceneObject? FindObject(string name) => FindAll<Transform>().Find(t => t.Name == name)?.Object;

    public static List<SceneObject> FindObjectsWithTag(string tag) =>
        FindAll<Transform>().FindAll(t => t.Object.Tag == tag).ConvertAll(t => t.Object);

    private static List<SceneObject> AllRoots()
    {
        var roots = new List<SceneObject>(Kept.Roots);
        if (!loaded.Contains(Active))
            roots.AddRange(Active.Roots);
        foreach (var scene in loaded)
            roots.AddRange(scene.Roots);
        return roots;
    }

    /// <summary>
    /// Unloads all scenes. This runs before all other resets, because objects that are destroyed may still use the statics of others.
    /// </summary>
    [ResetsStatics(-1)]
    private static void Reset()
    {
        foreach (var scene in loaded.ToArray())
            scene.Unload();
        Active.Unload();
        Kept.Unload();
        loaded.Clear();
        loads.Clear();
        leaving.Clear();
        SceneLoaded = null;
        Kept = new Scene("(kept)");
        Active = new Scene("(start)");
    }
}
