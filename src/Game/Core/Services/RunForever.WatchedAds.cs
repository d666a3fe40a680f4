namespace Game;

/// <summary>Weapons that the player gets for watching advertisements: each for a while, and for good once he has watched enough of them.</summary>
public sealed partial class RunForever
{
    private static readonly HashSet<string> hasWatchAD = [];

    /// <summary>Whether the player has got the weapon for an advertisement since he was last at the title screen.</summary>
    public static bool GetHasWatchAD(string name) => hasWatchAD.Contains(name);

    public static void SetHasWatchAD(string name)
    {
        hasWatchAD.Add(name);
        Count(name, 1);
    }

    /// <summary>Gives the player the weapon until the title screen, in return for one of the advertisements that he watched for it earlier.</summary>
    public static void SetLockWatchAD(string name)
    {
        hasWatchAD.Add(name);
        Count(name, -1);
    }

    /// <summary>Takes back all weapons that the player has not earned for good. Called by the title screen.</summary>
    public static void ClearHasWatchAD() => hasWatchAD.Clear();

    public static void LockWeaponAd(string name) => Store(name, 0);

    /// <summary>Whether the player has watched enough advertisements for this weapon to keep it for good.</summary>
    public static bool HasTimesLimitUp(string name) => GetWatched(name) >= ConfigDyncmicClient.ins.GetLimitTimes(name);

    /// <summary>How many advertisements the player has watched for this weapon, including earlier sessions, less those that were used up.</summary>
    public static int GetWatched(string name) => Preferences.Get("wp_ad_" + name, 0);

    private static void Count(string name, int more) => Store(name, GetWatched(name) + more);

    private static void Store(string name, int count)
    {
        Preferences.Set("wp_ad_" + name, count);
        Preferences.Save();
    }

    [ResetsStatics]
    private static void ResetWatched() => hasWatchAD.Clear();
}
