namespace Game;

/// <summary>Weapons that were earned by watching adverts.</summary>
public sealed partial class RunForever
{
    private static readonly HashSet<string> hasWatchAD = [];

    /// <summary>Whether the weapon was earned in this run.</summary>
    public static bool GetHasWatchAD(string name) => hasWatchAD.Contains(name);

    public static void SetHasWatchAD(string name)
    {
        hasWatchAD.Add(name);
        Count(name, 1);
    }

    /// <summary>Earns the weapon for this run with one of the advertisements watched before.</summary>
    public static void SetLockWatchAD(string name)
    {
        hasWatchAD.Add(name);
        Count(name, -1);
    }

    /// <summary>Forgets what was earned in this run: a new one begins at the title.</summary>
    public static void ClearHasWatchAD() => hasWatchAD.Clear();

    public static void LockWeaponAd(string name) => Store(name, 0);

    /// <summary>Whether enough was watched for this weapon: then it is the player's for good.</summary>
    public static bool HasTimesLimitUp(string name) => GetWatched(name) >= ConfigDyncmicClient.ins.GetLimitTimes(name);

    /// <summary>How many advertisements were watched for this weapon, in all runs.</summary>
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
