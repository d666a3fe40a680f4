namespace Game;

/// <summary>
/// Connects to a workshop for sharing mods, and looks up the names of friends. Desktop builds have no workshop: they never connect, log this once,
/// and load all mods from folders.
/// </summary>
public static class SteamworksWrapper
{
    private static bool hasSaidSo;

    /// <summary>A mod with its description in the workshop.</summary>
    public readonly record struct UGCQueryResult(ulong itemId, string title, string description, string previewImageURL, bool banned = false);

    /// <summary>Tries to connect to the workshop.</summary>
    /// <returns>Whether there is a workshop.</returns>
    public static bool Initialize()
    {
        if (!hasSaidSo)
            Log.Info("There is no workshop on this system: mods come from the folder of mods");
        hasSaidSo = true;
        return false;
    }

    [ResetsStatics]
    private static void Reset() => hasSaidSo = false;
}
