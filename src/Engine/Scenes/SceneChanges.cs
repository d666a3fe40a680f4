namespace Engine;

/// <summary>Loads scenes and unloads them.</summary>
public static partial class Scenes
{
    private static readonly List<SceneLoad> loads = [];
    private static readonly List<Scene> leaving = [];

    /// <summary>Raised when all objects of a new scene have been created, before the first of them starts.</summary>
    public static event Action<Scene, LoadMode>? SceneLoaded;

    /// <summary>Number of scenes in the game's list of scenes.</summary>
    public static int Count => SceneList.All.Count;

    /// <summary>Loads a scene whole at the beginning of the next frame. Null, after a line in the log, when there is none of that name.</summary>
    public static SceneLoad? Load(string name, LoadMode mode = LoadMode.Single) => Begin(name, _ => mode, atOnce: true);

    public static SceneLoad? Load(int buildIndex, LoadMode mode = LoadMode.Single) => Begin(NameOf(buildIndex), _ => mode, atOnce: true);

    /// <summary>Builds a scene over several frames while the current one runs, then changes to it.</summary>
    public static SceneLoad? LoadInSteps(string name, LoadMode mode = LoadMode.Single) => Begin(name, _ => mode, atOnce: false);

    /// <summary>Builds a scene over several frames while the current one runs; whether it replaces that one is decided at the end.</summary>
    /// <param name="mode">Called when all objects have been built and before any of them comes to life.</param>
    public static SceneLoad? LoadInSteps(string name, Func<Scene, LoadMode> mode) => Begin(name, mode, atOnce: false);

    public static SceneLoad? LoadInSteps(int buildIndex, LoadMode mode = LoadMode.Single) => Begin(NameOf(buildIndex), _ => mode, atOnce: false);

    public static SceneLoad? Reload() => Load(Active.Name);

    /// <summary>Reads the scene in a content file without entering it, so that its mistakes show in the log.</summary>
    public static void Check(string path) => TemplateReader.Check(Content.Find<Template>(path) ?? throw new FileNotFoundException(path));

    /// <summary>Empties and removes a scene at the beginning of the next frame.</summary>
    public static void Unload(Scene scene) => leaving.Add(scene);

    /// <summary>Makes an empty scene beside the others.</summary>
    public static Scene Create(string name)
    {
        var scene = new Scene(name);
        loaded.Add(scene);
        return scene;
    }

    public static Scene? FindScene(string name) => loaded.Find(scene => scene.Name == name);

    /// <summary>Unloads scenes and changes to new ones, as was asked for. Runs between two frames, the only time when scenes change.</summary>
    internal static void Change()
    {
        if (leaving.Count > 0)
        {
            foreach (var scene in leaving.ToArray())
                Remove(scene);
            leaving.Clear();
        }
        // Scenes come in the order in which they were asked for. One that must be ready now has all before it finished too.
        while (loads.Count > 0 && loads[0].Advance(toTheEnd: loads.Exists(load => load.AtOnce)))
        {
            var load = loads[0];
            loads.RemoveAt(0);
            Enter(load);
        }
    }

    private static string NameOf(int buildIndex) =>
        buildIndex >= 0 && buildIndex < Count ? SceneList.All[buildIndex].Name : $"(number {buildIndex})";

    private static SceneLoad? Begin(string name, Func<Scene, LoadMode> mode, bool atOnce)
    {
        if (SceneList.Find(name) is not var (scene, file))
            return null;
        var load = new SceneLoad(scene, file, mode, atOnce);
        loads.Add(load);
        return load;
    }

    private static void Enter(SceneLoad load)
    {
        load.IsDone = true;
        if (load.HasFailed)
            return;
        var mode = load.ChooseMode(load.Scene);
        if (mode == LoadMode.Single)
        {
            foreach (var old in loaded.ToArray())
                Remove(old);
            Active.Unload();
            Originals.PutBack();
            UsedObjects.Forget();
            Statics.ForgetDestroyed();
            ColliderWorld.BeginAnew();
            Dice.BeginScene();
            Active = load.Scene;
        }
        loaded.Add(load.Scene);
        load.Scene.Release();
        Tell(load.Scene, mode);
        // The time lost by the load, by the first starts and by a match that begins one frame later is no game time.
        Clock.ForgiveNextFrames(3);
    }

    private static void Remove(Scene scene)
    {
        if (!loaded.Remove(scene))
            return;
        scene.Unload();
        if (ReferenceEquals(scene, Active))
            Active = loaded.Count > 0 ? loaded[^1] : new Scene("(empty)");
    }

    private static void Tell(Scene scene, LoadMode mode)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(SceneLoaded))
        {
            try
            {
                listener(scene, mode);
            }
            catch (Exception failure)
            {
                Log.Failure($"Scene {scene} loaded", failure);
            }
        }
    }
}
