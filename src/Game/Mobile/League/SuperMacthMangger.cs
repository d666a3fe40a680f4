namespace Game;

/// <summary>
/// The league's memory: experience, the weapons that it gave, what the day's tasks count, and how long the game has been running. Kills are
/// written down in the middle of a battle, so they reach the disk with its end; what a click earns is saved at once.
/// </summary>
public sealed class SuperMacthMangger : Component
{
    public const int PRIMARY_KILLS = 20, BOMB_KILLS = 10, MINUTES = 10;
    private const string EXPERIENCE = "MacthExp", WEAPON = "wp_ma_", PRIMARY = "PrimaryKill", BOMB = "BombKill";

    public static SuperMacthMangger? instance;

    /// <summary>Whole minutes since the start, no more than the task asks for.</summary>
    public int OnlineMin { get; private set; }
    public float CountTime { get; private set; }

    public static int GetMacthExp() => Preferences.Get(EXPERIENCE, 0);

    public static void SetMacthExp(int Exp)
    {
        Preferences.Set(EXPERIENCE, GetMacthExp() + Exp);
        Preferences.Save();
    }

    public static bool GetMacthWeapon(string weaponentey_name) => Preferences.Has(WEAPON + weaponentey_name);

    public static void SetMacthWeapon(string weaponentey_name)
    {
        Preferences.Set(WEAPON + weaponentey_name, 0);
        Preferences.Save();
    }

    public static int GetPrimaryKillCount() => Preferences.Get(PRIMARY, 0);
    public static int GetBombKillCount() => Preferences.Get(BOMB, 0);
    public static void SetPrimaryKillCount(int count) => Preferences.Set(PRIMARY, Math.Min(GetPrimaryKillCount() + count, PRIMARY_KILLS));
    public static void SetBombKillCount(int count) => Preferences.Set(BOMB, Math.Min(GetBombKillCount() + count, BOMB_KILLS));

    /// <summary>A new day begins.</summary>
    public static void DeleteUpdateTaskData()
    {
        foreach (var key in (ReadOnlySpan<string>)[PRIMARY, BOMB, LeagueRules.TaskKey(0), LeagueRules.TaskKey(1), LeagueRules.TaskKey(2)])
            Preferences.Remove(key);
        Preferences.Save();
    }

    protected override void OnCreated()
    {
        if (!Preferences.Has(SuperMask.NO_ADS_COUNT))
            Preferences.Set(SuperMask.NO_ADS_COUNT, 0);
        instance = this;
    }

    protected override void OnFrame()
    {
        if (OnlineMin == MINUTES)
            return;
        CountTime += Clock.FrameTime;
        OnlineMin = (int)(CountTime / 60);
        if (OnlineMin == MINUTES)
            Log.Info("完成");
    }

    [ResetsStatics]
    private static void Reset() => instance = null;
}
