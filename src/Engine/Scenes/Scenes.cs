namespace Engine;

/// <summary>The scenes that are there now, and searches over all of them.</summary>
public static partial class Scenes
{
    private static readonly List<Scene> loaded = [];

    /// <summary>Objects that outlive scene changes live here, see <see cref="Keep"/>.</summary>
    public static Scene Kept { get; private set; } = new("(kept)");

    /// <summary>New objects without a parent come here.</summary>
    public static Scene Active { get; set; } = new("(start)");

    public static IReadOnlyList<Scene> Loaded => loaded;

    /// <summary>Moves the whole tree to the scene that is never unloaded.</summary>
    public static void Keep(SceneObject root)
    {
        root.Transform.SetParent(null);
        root.Scene.RemoveRoot(root);
        Kept.AddRoot(root);
        foreach (var transform in root.GetAllInChildren<Transform>(includeInactive: true))
            transform.Object.Scene = Kept;
    }

    /// <summary>The first in scene order: kept objects, then the scenes in the order of loading.</summary>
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

    /// <summary>The first active object with this name.</summary>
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

    /// <summary>First of all resets: dying objects may still touch the statics of others.</summary>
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
