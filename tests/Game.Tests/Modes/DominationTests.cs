/*
 * Checks which points DominationMode puts into play, how its two bars fill, and how lost rounds
 * lead to the end of the match. Begin keeps the links in a field before it calls the base, because
 * the JoinPoints override reads them while the stage is being set up. Numbers turns a set of flags
 * back into digits, so that sets can be compared as text. The tests of bars and rounds write
 * dominationRatio themselves and call UpdateDomination with the number of flags each side holds.
 */
namespace Game.Tests;

/// <summary>Points are numbered from 0; links are written as "01 12".</summary>
public sealed class DominationTests : ModeStage
{
    private string links = "";

    protected override void JoinPoints()
    {
        var neighbours = new SceneObject("Neighbours").Add<SpawnPointNeighborManager>();
        // "01" joins points[0] and points[1]; one digit each allows for ten points at most. Empty
        // entries are dropped, or a map without links would fail on link[0].
        neighbours.neighbors = [.. links.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(link => new SpawnPointNeighborManager.SpawnPointNeighbor { a = points[link[0] - '0'], b = points[link[1] - '0'] })];
        neighbours.StartGame();
    }

    private DominationMode Begin(string links, params int[] owners)
    {
        this.links = links;
        return Begin<DominationMode>(GameModeType.Domination, 4, owners);
    }

    /// <summary>
    /// Sorted, so the order of flags within a set does not matter.
    /// </summary>
    private string Numbers(FlagSet set) => string.Concat(set.flags.Select(flag => Array.IndexOf(points, flag)).Order());

    [Theory]
    [InlineData("01 12 23 34 24", "234", 0, 1, -1, -1, -1)]     // nobody's, and all neighbours
    [InlineData("01 02 12 34", "012", 0, 1, -1, -1, -1)]
    [InlineData("", "012", 0, 1, -1)]                           // no neighbours at all: any three
    [InlineData("01", "01", 0, 1)]                              // a small map of a player's own
    public void Where_the_first_round_is_fought(string links, string set, params int[] owners) => Assert.Equal(set, Numbers(Begin(links, owners).activeFlagSet!));

    [Fact]
    public void What_the_player_put_out_of_play_is_not_fought_over()
    {
        match.configFlags = true;
        var mode = Begin("01 12 20 34 45 53", 0, 0, 0, 1, 1, 1);
        // With 1 and 4 out of play, neither linked triangle, 0-1-2 or 3-4-5, is whole; the mode
        // must still find a set among 0, 2, 3 and 5.
        mode.UseConfiguredFlags(points.ToDictionary(SpawnPoint (point) => point, point => point == points[1] || point == points[4] ? ConfigFlagsUi.FlagMode.Disabled : ConfigFlagsUi.FlagMode.Neutral));
        Assert.All(mode.activeFlagSet!.flags, flag => Assert.True(flag.IsActiveAndEnabled));
    }

    [Theory]
    [InlineData(0, "012")]
    [InlineData(1, "345")]
    public void The_loser_gets_points_that_suit_him(int loser, string set)
    {
        Begin("01 12 20 34 45 53", 0, 0, 0, 1, 1, 1);
        // Each team owns one triangle, and the loser's own must score highest for him.
        Assert.Equal(set, Numbers(FlagSet.FindAll(points).MaxBy(found => found.GetScore(loser))!));
    }

    /// <summary>
    /// The factor is 1 up to a minute, 2 at three minutes, and stays at 3 from five minutes on.
    /// </summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(60, 1)]
    [InlineData(180, 2)]
    [InlineData(300, 3)]
    [InlineData(900, 3)]
    public void Bars_fill_faster_with_time(float roundTime, float times) => Assert.Equal(times, DominationMode.Speedup(roundTime));

    /// <summary>Ten seconds of a round, from bars that stand so high.</summary>
    [Theory]
    [InlineData(1, 0, 0, 0, 0.0476f, 0)]
    [InlineData(2, 1, 0, 0, 0.0556f, 0.0476f)]
    [InlineData(0, 3, 0, 0, 0, 0.1f)]
    [InlineData(2, 1, 0.5f, 0.5f, 0.5556f, 0.4444f)]     // they have met: the stronger one pushes
    [InlineData(1, 1, 0.5f, 0.501f, 0.5f, 0.501f)]       // and equal ones stand
    public void Bars(int blueFlags, int redFlags, float blue, float red, float blueAfter, float redAfter)
    {
        // One flag adds 0.0476 in ten seconds, two add 0.0556 and three add 0.1, so a full bar
        // takes about 210, 180 or 100 seconds. Once the bars have met, what the stronger side
        // gains the other loses: 0.5556 and 0.4444.
        var mode = Begin("01 12 20", -1, -1, -1);
        (mode.dominationRatio[0], mode.dominationRatio[1]) = (blue, red);
        for (var frame = 0; frame < 600; frame++)
        {
            Play(1 / 60f);
            mode.UpdateDomination(blueFlags, redFlags);
        }
        Assert.Equal(blueAfter, mode.dominationRatio[0], 0.001f);
        Assert.Equal(redAfter, mode.dominationRatio[1], 0.001f);
    }

    [Fact]
    public void Three_lost_rounds_lose_the_match()
    {
        var mode = Begin("01 12 23 30 20", -1, -1, -1, -1);
        for (var round = 0; round < 3; round++)
        {
            Assert.False(BattleResult.HasResult());
            // Kept before the update, which replaces the set when the round ends.
            var set = mode.activeFlagSet;
            // So near to full that a single update with three red flags finishes the round and
            // costs blue a battalion.
            mode.dominationRatio[1] = 0.9999f;
            mode.UpdateDomination(0, 3);
            Assert.Equal(2 - round, mode.remainingBattalions[0]);
            // After the third loss the match is over, so no new set is asked for.
            Assert.True(round == 2 || !mode.activeFlagSet!.Equals(set));
        }
        Assert.Equal((1, 0, 3), (BattleResult.latest!.winningTeam, BattleResult.latest.remainingBattalions[0], BattleResult.latest.remainingBattalions[1]));
    }

    [Fact]
    public void Orders_lead_to_the_three_points()
    {
        var mode = Begin("01 12 20 23", -1, -1, -1, 0);
        var order = new Order(Order.OrderType.Attack, points[3], mode.activeFlagSet!.flags[0], enabled: true);
        Assert.Equal(4, order.GetPriority());
        // One of the four points is not in play; an order aimed at it must fall below zero.
        order.target = Array.Find(points, point => !mode.activeFlagSet.Contains(point));
        Assert.Equal(-2, order.GetPriority());
    }
}
