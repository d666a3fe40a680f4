using MoonSharp.Interpreter;

namespace Game;

/// <summary>
/// Loads the scripts of all packs and runs them on one interpreter, where each pack has its own global names. The interpreter is made when
/// the first script needs it, for that takes a tenth of a second. It is made anew when the set of packs changes, so that nothing of a pack
/// stays.
/// </summary>
public sealed partial class ScriptEngine : Component
{
    /// <summary>Folder of the libraries that the game itself brings.</summary>
    private const string RESOURCE_PATH = "lua";
    /// <summary>The key for scripts that belong to no pack; they share one set of global names.</summary>
    private const int NO_BUNDLE = -1;

    /// <summary>Raised after scripts were read again; what they define may be new.</summary>
    public event Action? onScriptReloaded;

    private readonly Dictionary<int, Table> environments = [];
    private readonly HashSet<string> loadedSources = [];
    private readonly Dictionary<int, string> sourcePaths = [];
    private readonly Dictionary<string, string> assetPaths = [];
    /// <summary>Scripts that can be read again from their files while the game runs, by the paths of these files.</summary>
    private readonly Dictionary<string, ReloadInfo> reloadable = [];
    private readonly MadeObjects made = new();
    private readonly LivingRoutines routines = new();
    private Interpreter? interpreter;

    /// <summary>The component that runs each script object, by the script's own table for that object.</summary>
    internal readonly Dictionary<Table, ScriptedBehaviour> Instances = [];

    private readonly record struct ReloadInfo(string Name, string CacheId, int? EnvironmentId);

    public readonly record struct IncludeTextAssetResult(Table Environment, bool Success);

    public Script Script => Running.Script;

    private Interpreter Running => interpreter ?? Begin();

    protected override void OnCreated()
    {
        Schedule("clean", CleanUp, 10, 10);
        Scenes.SceneLoaded += OnSceneLoaded;
    }

    protected override void OnDestroyed()
    {
        Scenes.SceneLoaded -= OnSceneLoaded;
        End();
    }

    private void CleanUp()
    {
        Proxy.CleanCaches();
        made.CleanUp();
    }

    private void OnSceneLoaded(Scene scene, LoadMode mode)
    {
        if (mode != LoadMode.Single)
            return;
        interpreter?.Forgive();
        KeptValues.Forget();
        made.CleanUp();
    }

    /// <summary>Ends the interpreter and forgets all that scripts have defined. The next script gets a new one.</summary>
    public void End()
    {
        if (interpreter is null)
            return;
        StopDebugServer();
        interpreter.Dispose();
        interpreter = null;
        environments.Clear();
        loadedSources.Clear();
        sourcePaths.Clear();
        reloadable.Clear();
        errors.Clear();
        made.Forget();
        routines.Forget();
    }

    private Interpreter Begin()
    {
        interpreter = new Interpreter(Report, static text => ScriptConsole.instance.LogInfo(text));
        Registrar.ExposeTypes(interpreter.Script);
        Set("GameEvents", TolvanscriptManager.events);
        IncludeResource("class", true);
        IncludeResource("table", true);
        ScriptConsole.instance.OnScriptEngineReady();
        return interpreter;
    }

    /// <summary>Runs a library of the game's own, whose names all packs share. Returns false if it cannot be loaded.</summary>
    public bool IncludeResource(string name, bool useCache)
    {
        var path = $"{RESOURCE_PATH}/{name}";
        var asset = Content.Load<TextAsset>(path) ?? throw new FileNotFoundException($"The script \"{name}\" must lie in the content folder \"{RESOURCE_PATH}\"");
        return IncludeScript(Content.Find<TextAsset>(path) ?? path, asset.Name, () => asset.Text, useCache, Script.Globals);
    }

    /// <summary>Runs a script with the global names of the pack that brought it.</summary>
    public IncludeTextAssetResult IncludeTextAsset(TextAsset asset, bool useCache)
    {
        var id = ModManager.GetTextAssetBundleId(asset);
        var environment = GetEnvironmentTable(id);
        // Files in different folders of a pack may have the same name.
        var key = asset.File ?? asset.Name;
        var cacheId = id is { } bundle ? $"{key}#{bundle}" : key;
        if (!assetPaths.TryGetValue(key, out var path) && !assetPaths.TryGetValue(asset.Name, out path))
            return new(environment, IncludeScript(asset.Name, asset.Name, () => asset.Text, useCache, environment, cacheId));
        reloadable.TryAdd(path, new(asset.Name, cacheId, id));
        return new(environment, IncludeScript(path, asset.Name, () => File.ReadAllText(path), useCache, environment, cacheId));
    }

    /// <summary>
    /// Runs the text of a script, and returns whether the script is loaded now. If it fails but ran before, it stays loaded with its old
    /// definitions.
    /// </summary>
    public bool IncludeScript(string filePath, string scriptName, Func<string> source, bool useCache, Table? environment = null, string? cacheId = null)
    {
        var key = cacheId ?? scriptName;
        var wasLoaded = loadedSources.Contains(key);
        if (wasLoaded && useCache)
            return true;
        var console = ScriptConsole.instance;
        console.LogInfo("Loading script: {0} {1}", filePath, wasLoaded ? "RELOAD" : "");
        var number = Script.SourceCodeCount;
        sourcePaths[number] = filePath;
        try
        {
            if (Running.TryCall(Running.Compile(source(), environment ?? Script.Globals, scriptName), [], out _))
            {
                loadedSources.Add(key);
                return true;
            }
        }
        catch (Exception failure)
        {
            console.LogException(failure);
        }
        sourcePaths.Remove(number);
        return wasLoaded;
    }

    /// <summary>The global names of a pack: what its scripts assign stays in there.</summary>
    public Table GetEnvironmentTable(int? id)
    {
        if (environments.TryGetValue(id ?? NO_BUNDLE, out var known))
            return known;
        var world = environments[id ?? NO_BUNDLE] = Running.NewWorld();
        var makeClass = Script.Globals.Get("class");
        world["behaviour"] = DynValue.NewCallback((_, arguments) =>
        {
            var name = arguments.AsType(0, "behaviour", DataType.String);
            if (world.RawGet(name) is not { } found || found.IsNil())
                world[name] = found = Call(makeClass, name);
            return found;
        }, "behaviour");
        return world;
    }

    /// <summary>
    /// Makes an object for the script that runs at this moment. It counts towards the number of objects that the script's pack may have.
    /// </summary>
    public SceneObject MakeObject(Func<SceneObject> make, SceneObject? original = null) => made.Make(WorldOfCaller, original, make);

    private Table WorldOfCaller => Running.RunningWorld ?? Script.Globals;

    /// <summary>Makes a script be read from a file on disk, which its author is working on, instead of from its pack.</summary>
    /// <param name="assetName">The script's name, or the full path of its file.</param>
    public void RegisterTextAssetPath(string assetName, string filePath) => assetPaths[assetName] = filePath;

    /// <summary>Reads all scripts anew that come from their authors' own files. Objects keep their values.</summary>
    public void ReloadScripts()
    {
        ScriptConsole.instance.LogInfo("Reloading scripts");
        errors.Clear();
        foreach (var (path, info) in reloadable)
            if (loadedSources.Contains(info.CacheId))
                IncludeScript(path, info.Name, () => File.ReadAllText(path), false, GetEnvironmentTable(info.EnvironmentId), info.CacheId);
        onScriptReloaded?.Invoke();
    }

    /// <summary>The path of the file that a script was read from, so that a debugger can show its lines.</summary>
    public string GetScriptPath(int source)
    {
        if (sourcePaths.TryGetValue(source, out var path))
            return path;
        var name = Script.GetSourceCode(source).Name;
        Log.Info($"Unknown source: ID={source}, Name={name}");
        return name;
    }
}
