namespace Game;

/// <summary>The editor in which players build levels.</summary>
public static class MapEditor
{
    /// <summary>The level that runs was started from the editor, which wants it back.</summary>
    public static bool isTestingMap;

    [ResetsStatics]
    private static void Reset() => isTestingMap = false;
}
