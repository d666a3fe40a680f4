namespace Game;

/// <summary>The editor in which players build levels.</summary>
public static class MapEditor
{
    /// <summary>The level that runs was started from the editor, which wants it back.</summary>
    public static bool isTestingMap;
    /// <summary>The file of the map that is edited or tried out; empty for one that was never saved.</summary>
    public static string descriptorFilePath = "";

    [ResetsStatics]
    private static void Reset() => (isTestingMap, descriptorFilePath) = (false, "");
}
