namespace Game;

/// <summary>
/// The rules of the league: the tasks of each day, the experience that they give, and the reward of each level. Everything is given once: each
/// claim stores a key in the settings, and a new day removes the keys of the tasks.
/// </summary>
public static class LeagueRules
{
    public const int FULL = 1350, LEVELS = 10, TASKS = 3, TASK_EXPERIENCE = 50;
    private const int LEVEL_STEP = 150;

    // Made once: battles ask for these keys, and must make no new texts.
    private static readonly string[] taskKeys = [.. Enumerable.Range(0, TASKS).Select(task => $"Task{task}")];
    private static readonly string[] rewardKeys = [.. Enumerable.Range(0, LEVELS).Select(slot => $"MatchLevleReward{slot}")];

    /// <summary>The level that a player with this experience has, 0 to 10. The first task is enough for the first level.</summary>
    public static int LevelAt(int experience) => experience < 1 ? 0 : Math.Min(1 + experience / LEVEL_STEP, LEVELS);

    public static string TaskKey(int task) => taskKeys[task];

    /// <summary>The progress of one of today's tasks: kills with the primary weapon, kills by explosives, minutes.</summary>
    public static (int Done, int Goal) Progress(int task) => task switch
    {
        0 => (SuperMacthMangger.GetPrimaryKillCount(), SuperMacthMangger.PRIMARY_KILLS),
        1 => (SuperMacthMangger.GetBombKillCount(), SuperMacthMangger.BOMB_KILLS),
        _ => (SuperMacthMangger.instance ? SuperMacthMangger.instance.OnlineMin : 0, SuperMacthMangger.MINUTES),
    };

    public static bool IsClaimed(int task) => Preferences.Has(TaskKey(task));
    public static bool IsDone(int task) => Progress(task) is var (done, goal) && done >= goal;
    public static bool IsRewardClaimed(int slot) => Preferences.Has(rewardKeys[slot]);
    public static bool CanClaimTask(int task) => IsDone(task) && !IsClaimed(task);
    public static bool CanClaimReward(int slot) => slot < LevelAt(SuperMacthMangger.GetMacthExp()) && !IsRewardClaimed(slot);

    /// <summary>How many rewards the player can claim now, for tasks and for levels.</summary>
    public static int Waiting()
    {
        var count = 0;
        for (var task = 0; task < TASKS; task++)
            count += CanClaimTask(task) ? 1 : 0;
        for (var slot = 0; slot < LEVELS; slot++)
            count += CanClaimReward(slot) ? 1 : 0;
        return count;
    }

    /// <summary>Gives the player the experience for a finished task of today.</summary>
    /// <returns>False, and nothing is given, when there is nothing to claim or it was claimed before.</returns>
    public static bool ClaimTask(int task, int experience)
    {
        if (!CanClaimTask(task))
            return false;
        Preferences.Set(TaskKey(task), TaskKey(task));
        SuperMacthMangger.SetMacthExp(experience);
        return true;
    }

    /// <summary>Gives the player the weapon of a level that he has reached.</summary>
    /// <returns>False, and nothing is given, when the level is not reached or its weapon was claimed before.</returns>
    public static bool ClaimReward(int slot, string weapon)
    {
        if (!CanClaimReward(slot))
            return false;
        Preferences.Set(rewardKeys[slot], rewardKeys[slot]);
        SuperMacthMangger.SetMacthWeapon(weapon);
        return true;
    }
}
