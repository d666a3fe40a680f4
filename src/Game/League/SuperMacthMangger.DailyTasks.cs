namespace Game;

/// <summary>
/// Counts the player's progress in the tasks of the day: enemies killed with the primary weapon, enemies killed by explosives, and minutes
/// since the game was started. Kills happen in the middle of a battle, so they are only written to disk when the player dies.
/// </summary>
public sealed partial class SuperMacthMangger
{
    public const int PRIMARY_KILLS = 20, BOMB_KILLS = 10, MINUTES = 10;
    private const string PRIMARY = "PrimaryKill", BOMB = "BombKill";

    /// <summary>Whole minutes since the game was started, up to the number that the task asks for.</summary>
    public int OnlineMin { get; private set; }
    public float CountTime { get; private set; }

    public static int GetPrimaryKillCount() => Preferences.Get(PRIMARY, 0);
    public static int GetBombKillCount() => Preferences.Get(BOMB, 0);
    public static void SetPrimaryKillCount(int count) => Preferences.Set(PRIMARY, Math.Min(GetPrimaryKillCount() + count, PRIMARY_KILLS));
    public static void SetBombKillCount(int count) => Preferences.Set(BOMB, Math.Min(GetBombKillCount() + count, BOMB_KILLS));

    /// <summary>Begins the tasks anew, for another day.</summary>
    public static void DeleteUpdateTaskData()
    {
        foreach (var key in (ReadOnlySpan<string>)[PRIMARY, BOMB, LeagueRules.TaskKey(0), LeagueRules.TaskKey(1), LeagueRules.TaskKey(2)])
            Preferences.Remove(key);
        Preferences.Save();
    }

    private void CountKill(ActorHurt blow)
    {
        if (!blow.IsEnemyKilledByPlayer || !GameManager.instance.ingame)
            return;
        if (blow.IsByBomb)
            SetBombKillCount(1);
        // Drivers kill without a weapon in their hands.
        if (blow.Source!.activeWeapon is { IsAlive: true, slot: 0 })
            SetPrimaryKillCount(1);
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
}
