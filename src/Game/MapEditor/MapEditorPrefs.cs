namespace Game;

/// <summary>Settings of the editor that are kept from one start of the game to the next.</summary>
public static class MapEditorPrefs
{
    private const string PREFIX = "MapEditor.";

    public static bool showAutosaveFiles { get => Get(nameof(showAutosaveFiles)); set => Set(nameof(showAutosaveFiles), value); }

    /// <summary>Seconds between two automatic saves; 0 switches them off.</summary>
    public static float autosaveInterval
    {
        get => Preferences.Get(PREFIX + nameof(autosaveInterval), 600f);
        set => Preferences.Set(PREFIX + nameof(autosaveInterval), value);
    }

    /// <summary>Metres between two lines of the grid.</summary>
    public static float gridSize
    {
        get => Preferences.Get(PREFIX + nameof(gridSize), 0.5f);
        set => Preferences.Set(PREFIX + nameof(gridSize), value);
    }

    public static bool muteAudio { get => Get(nameof(muteAudio)); set => Set(nameof(muteAudio), value); }

    private static bool Get(string name) => Preferences.Get(PREFIX + name, 0) != 0;
    private static void Set(string name, bool value) => Preferences.Set(PREFIX + name, value ? 1 : 0);
}
