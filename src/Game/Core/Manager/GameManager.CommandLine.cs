/*
 * Turns start options into actions, one option per call. Some only set fields that are read later,
 * such as the switches in ModManager; the map options start a level at once with default match
 * settings, and the test options hand over to TolvanscriptManager.
 */
namespace Game;

/// <summary>Handles the command-line options of the game.</summary>
public sealed partial class GameManager
{
    /// <summary>Whether a content pack is being tried out: the match has only its content, and nobody but the player.</summary>
    public bool testContentModMode;

    /// <summary>Applies one start option. The option and its parameter come as one argument, with a blank between them: "-map Sence_00".</summary>
    internal void HandleArgument(string argument)
    {
        var blank = argument.IndexOf(' ');
        // Only the first blank separates, so a path may contain blanks itself: "-custommap my
        // maps/a" gives "-custommap" and "my maps/a". Without a blank the parameter is empty.
        var (option, parameter) = blank < 0 ? (argument, "") : (argument[..blank], argument[(blank + 1)..]);
        // Case is ignored for the option but kept for the parameter. An unknown option matches no
        // case and does nothing.
        switch (option.ToLowerInvariant())
        {
            case "-generatenavcache":
                Log.Info("Generate cache mode enabled");
                // Stored unchecked; GenerateNavCache later rejects a path whose file name is no
                // longer than the ending.
                navCacheWritebackPath = parameter;
                generateNavCache = true;
                ModManager.instance.noContentMods = true;
                break;
            case "-custommap":
                Log.Info("Load custom map: " + parameter);
                StartWithDefaults(new() { isCustomMap = true, sceneName = parameter });
                break;
            case "-editmap":
                Log.Info("Load custom map: " + parameter);
                // A name without a path is one of the player's own maps.
                StartWithDefaults(SceneConstructor.InstantActionMapsEntry(File.Exists(parameter) ? Path.GetFullPath(parameter) : parameter, SceneConstructor.Mode.Edit));
                break;
            case "-map":
                StartWithDefaults(new() { sceneName = parameter });
                Log.Info("Load map: " + parameter);
                break;
            case "-nocontentmods":
                ModManager.instance.noContentMods = true;
                break;
            case "-noworkshopmods":
                ModManager.instance.noWorkshopMods = true;
                break;
            case "-testcontentmod":
                TestContentMod(parameter);
                break;
            case "-testscene":
                TolvanscriptManager.instance.OnStartTestSession(parameter);
                break;
            case "-modstagingpath":
                ModManager.instance.modStagingPathOverride = parameter;
                break;
        }
    }

    private void StartWithDefaults(InstantActionMaps.MapEntry entry)
    {
        // Must come first, because the next line passes on the parameters as they then are.
        SetupDefaultGameParameters();
        StartLevel(entry, gameModeParameters);
    }

    private void TestContentMod(string path)
    {
        // Only the first pack clears the content and loads the official teams. Repeating this for
        // a second pack would discard the first.
        if (!testContentModMode)
        {
            testContentModMode = true;
            ShowGizmos(true);
            ModManager.instance.noContentMods = true;
            ModManager.instance.ClearContentModData();
            teamInfo.LoadOfficial();
        }
        // Forcing a collection before both readings keeps garbage out of the difference. It covers
        // managed memory only, and the whole-number division rounds down: 5,900,000 bytes are
        // logged as 5 MB.
        var before = GC.GetTotalMemory(forceFullCollection: true);
        var mod = ModManager.instance.LoadSingleModContentBundle(path);
        var after = GC.GetTotalMemory(forceFullCollection: true);
        ScriptConsole.instance.LogInfo("Loaded content mod: {0}, memory usage: {1} MB", path, (after - before) / 1000000);
        foreach (var mistake in ModManager.instance.Mistakes)
            ScriptConsole.instance.LogError(mistake);
        teamInfo.AdditiveLoadSingleMod(mod);
        TolvanscriptManager.instance.OnStartTestSession(path);
    }

    private static void ShowGizmos(bool shown)
    {
        if (IngameDebugGizmos.instance)
            IngameDebugGizmos.instance.Enabled = shown;
    }
}
