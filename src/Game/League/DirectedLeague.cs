namespace Game;

/// <summary>Lets a Director script change the date and score kills for the league, and reports the player's progress there.</summary>
internal static class DirectedLeague
{
    /// <summary>"clock 24" moves the clock that the game reads 24 hours ahead, "clock -24" back.</summary>
    [Directed("clock")]
    internal static void MoveClock(float hours)
    {
        var before = Clock.WallClock;
        Clock.WallClock = () => before().AddHours(hours);
    }

    /// <summary>"score 20": the player kills 20 enemies with what he has in his hands; "score 10 true": 10 enemies by blasts.</summary>
    [Directed("score")]
    private static IEnumerator<float> Kill(int count, bool byBlast = false)
    {
        var player = ActorManager.instance.player!;
        foreach (var enemy in ActorManager.AliveActorsOnTeam(1 - player.team).Take(count).ToArray())
        {
            enemy.Damage(player, new(1000, 0, enemy.CenterPosition(), Vector3.UnitX, default) { isSplashDamage = byBlast, isPiercing = true, beKilledByBomb = byBlast });
            yield return 0;
        }
    }

    [Reported("adverts")]
    private static bool HasAdverts => RewardGate.MustWatch;

    [Reported("league")]
    private static object State => new
    {
        experience = SuperMacthMangger.GetMacthExp(),
        level = LeagueRules.LevelAt(SuperMacthMangger.GetMacthExp()),
        tasks = Enumerable.Range(0, LeagueRules.TASKS).Select(task => LeagueRules.Progress(task).Done),
        waiting = LeagueRules.Waiting(),
        weapons = SuperMatch.WeaponENName.Where(SuperMacthMangger.GetMacthWeapon),
        date = Clock.Now.ToString("yyyy-MM-dd"),
    };
}
