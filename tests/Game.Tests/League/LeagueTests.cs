/*
 * Checks the rules of the league: daily tasks count up, finished tasks give experience, experience
 * makes levels, and levels open weapon rewards. DailyMgr clears the tasks when the date changes,
 * and the tests steer it through Clock.WallClock.
 */
namespace Game.Tests;

public sealed class LeagueTests : FreshGame
{
    [Theory]
    // Where the clock stands when the game is next looked at, and whether its tasks are those of a new day.
    [InlineData("2031-01-01 00:00", true)]
    [InlineData("2030-12-31 23:59", false)]
    [InlineData("2030-12-31 00:01", false)]
    [InlineData("2030-12-30 12:00", true)]
    [InlineData("2031-03-15 12:00", true)]
    public void Tasks_begin_anew_with_each_day(string later, bool isNewDay)
    {
        Clock.WallClock = () => new DateTime(2030, 12, 31, 12, 0, 0);
        var days = new SceneObject("days").Add<DailyMgr>();
        // Despite its name the setter adds, and the sum stops at 20, so 50 reads back as 20 below.
        SuperMacthMangger.SetPrimaryKillCount(50);
        Assert.True(LeagueRules.ClaimTask(0, 50));
        Clock.WallClock = () => DateTime.Parse(later);
        Play(6);
        Assert.Equal((isNewDay ? 0 : 20, !isNewDay), (SuperMacthMangger.GetPrimaryKillCount(), LeagueRules.IsClaimed(0)));
        // A new day clears the tasks but not the experience earned with them.
        Assert.Equal(50, SuperMacthMangger.GetMacthExp());
        // The next start of the game on that day changes nothing.
        SuperMacthMangger.SetPrimaryKillCount(3);
        days.Object.DestroyNow();
        new SceneObject("days").Add<DailyMgr>();
        Assert.Equal(isNewDay ? 3 : 20, SuperMacthMangger.GetPrimaryKillCount());
    }

    [Fact]
    public void Everything_is_given_once_and_only_to_who_has_earned_it()
    {
        SuperMacthMangger.SetBombKillCount(9);
        Assert.False(LeagueRules.ClaimTask(1, 50));
        // 9 + 1 makes the 10 that the task wants.
        SuperMacthMangger.SetBombKillCount(1);
        Assert.Equal(1, LeagueRules.Waiting());
        Assert.Equal([true, false], [LeagueRules.ClaimTask(1, 50), LeagueRules.ClaimTask(1, 50)]);
        // The 50 points make level 1, enough for reward 0. Reward 1 would need level 2, which
        // begins at 150.
        Assert.Equal([true, false, false], [LeagueRules.ClaimReward(0, "M240"), LeagueRules.ClaimReward(0, "M240"), LeagueRules.ClaimReward(1, "Spade")]);
        Assert.Equal([true, false], [SuperMacthMangger.GetMacthWeapon("M240"), SuperMacthMangger.GetMacthWeapon("Spade")]);
        Assert.Equal(50, SuperMacthMangger.GetMacthExp());
    }

    /// <summary>
    /// Above zero, the level is 1 + experience / 150 in whole numbers, up to 10: 1349 gives 1 + 8 =
    /// 9.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 1)]
    [InlineData(149, 1)]
    [InlineData(150, 2)]
    [InlineData(1349, 9)]
    [InlineData(1350, 10)]
    [InlineData(9000, 10)]
    public void Experience_makes_levels(int experience, int level) => Assert.Equal(level, LeagueRules.LevelAt(experience));

    [Fact]
    public void Every_prize_is_a_weapon_of_the_game()
    {
        Content.AddGameFolders();
        Startup.MakeServices();
        Play(0.1f);
        // A name that is not found yields null, which fails the assertion as well, and the name is
        // the message.
        Assert.All(SuperMatch.WeaponENName, name => Assert.True(WeaponManager.instance.allWeapons.Find(entry => entry.name == name)?.IsSuperMacth, name));
    }
}
