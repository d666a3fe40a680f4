using System.Text.Json;

namespace Game;

/// <summary>
/// Holds the script engine and the events that scripts can listen to, reacts to the keys for the console and for reloading scripts, and starts test
/// sessions for packs.
/// </summary>
public sealed class TolvanscriptManager : Component
{
    public static TolvanscriptManager instance = null!;

    public ScriptEngine _engine = null!;
    public TolvanscriptEvents _events = null!;

    public static ScriptEngine engine => instance._engine;
    public static TolvanscriptEvents events => instance._events;

    private bool isInTestSession;

    private sealed record ReloadableJson(string[]? textAssets);

    protected override void OnCreated() => instance = this;

    protected override void OnStarted()
    {
        var console = ScriptConsole.instance;
        console.LogInfo("Tolvanor Console");
        console.LogInfo("Scripts write here, and so do their errors");
        console.LogInfo("");
        console.LogInfo("Use {0} to toggle console", KestinInput.GetInput(KestinInput.KeyBinds.Console).PositiveLabel());
        console.LogInfo("Use {0} to reload scripts (Only available in test mode)", KestinInput.GetInput(KestinInput.KeyBinds.ReloadScripts).PositiveLabel());
        console.LogInfo("");
    }

    protected override void OnFrame()
    {
        if (KestinInput.GetInput(KestinInput.KeyBinds.Console).GetButtonDown())
            ScriptConsole.instance.Toggle();
        if (!KestinInput.GetInput(KestinInput.KeyBinds.ReloadScripts).GetButtonDown())
            return;
        if (isInTestSession)
            engine.ReloadScripts();
        else
            ScriptConsole.instance.LogInfo("Script reloading is only available in Test mode");
    }

    /// <summary>
    /// Starts a test session for the author of a pack. Scripts are loaded from the files that he is editing, and a debugger can be connected.
    /// </summary>
    /// <param name="testSessionId">
    /// The pack's folder, in which all scripts are found automatically. If there is no such folder, reloadable.json must list them.
    /// </param>
    public void OnStartTestSession(string testSessionId)
    {
        isInTestSession = true;
        if (Directory.Exists(testSessionId))
            foreach (var file in Directory.EnumerateFiles(Path.GetFullPath(testSessionId), "*.lua", SearchOption.AllDirectories))
                engine.RegisterTextAssetPath(file, file);
        if ((File.Exists(ListOfScripts) || !Directory.Exists(testSessionId)) && ParseReloadableJson())
            engine.StartDebugServer();
    }

    private static string ListOfScripts => Path.Combine(ModManager.ModStagingPath, "reloadable.json");

    private static bool ParseReloadableJson()
    {
        var path = ListOfScripts;
        Log.Info("Parse reloadable.json file at " + path);
        if (!File.Exists(path))
        {
            Log.Error("No test session description file found.");
            return false;
        }
        Log.Info("Loading reloadable.json file");
        string[] files;
        try
        {
            files = JsonSerializer.Deserialize<ReloadableJson>(File.ReadAllText(path))?.textAssets ?? [];
        }
        catch (Exception failure)
        {
            ScriptConsole.instance.LogException(failure, "reloadable.json cannot be read");
            return false;
        }
        Log.Info("text assets: " + files.Length);
        foreach (var file in files)
            if (File.Exists(file) && Path.GetExtension(file) == ".txt")
                engine.RegisterTextAssetPath(Path.GetFileNameWithoutExtension(file), file);
        return true;
    }

    [ResetsStatics]
    private static void Reset() => instance = null!;
}
