/*
 * Checks how a match on points is decided: by a lead in score, by holding the last point, or by
 * wiping out the other side. Scores and owners are set directly, so no fighting is needed to reach
 * a given standing. BattleResult tells who has won, while gameOver comes later, when play really
 * stops.
 */
namespace Game.Tests;

public sealed class PointMatchTests : ModeStage
{
    /// <summary>
    /// The lead counts, not the total: 2500 to 600 is 1900 and decides nothing, 2600 to 600 is 2000
    /// and wins.
    /// </summary>
    [Theory]
    [InlineData(1999, 0, -1)]
    [InlineData(2000, 0, 0)]
    [InlineData(2500, 600, -1)]
    [InlineData(600, 2600, 1)]
    public void A_long_lead_wins(int blue, int red, int winner)
    {
        var mode = Begin<PointMatch>(GameModeType.PointMatch, 2, 0, 1);
        // The common part goes to both sides first, so the lead never exceeds its final value on
        // the way there.
        mode.AddScore(Math.Min(blue, red), Math.Min(blue, red));
        mode.AddScore(Math.Max(blue - red, 0), Math.Max(red - blue, 0));
        Assert.Equal(winner, BattleResult.latest?.winningTeam ?? -1);
    }

    [Fact]
    public void The_bars_meet_where_the_battle_stands()
    {
        var mode = Begin<PointMatch>(GameModeType.PointMatch, 2, 0, 1);
        Assert.False(mode.intercept.Enabled);
        mode.AddScore(1500, 600);
        Assert.True(mode.intercept.Enabled);
        // A lead of 900 moves the meeting place from the middle by 900 / 4000, which gives 0.5 +
        // 0.225.
        Assert.Equal(0.725f, mode.intercept.RectTransform.AnchorMin.X, 0.0001f);
    }

    [Fact]
    public void The_weaker_side_goes_on_with_all_its_men()
    {
        var mode = Begin<PointMatch>(GameModeType.PointMatch, 32, 0, 1, 1, 1);
        Play(40);
        mode.SpawnDeadActors();
        Play(0.5f);         // a large wave takes some frames
        Assert.Equal(16, ActorManager.AliveActorsOnTeam(0).Count);
    }

    [Fact]
    public void The_last_point_wins_too_but_not_before_the_first_shot()
    {
        Begin<PointMatch>(GameModeType.PointMatch, 2, 0, 0);
        Assert.False(BattleResult.HasResult());
        // The point becomes nobody's first, so that the next call is a real capture and not a
        // repeat of the same owner.
        points[1].SetOwner(-1, initialOwner: false);
        Assert.False(BattleResult.HasResult());
        points[1].SetOwner(0, initialOwner: false);
        Assert.Equal(0, BattleResult.latest!.winningTeam);
    }

    [Fact]
    public void Behind_the_victory_it_goes_on_until_a_side_is_gone()
    {
        GameManager.instance.ingameUiPrefab!.Copy();
        Begin<PointMatch>(GameModeType.PointMatch, 4, 0, 1).ForceSpawnDeadActors();
        points[0].SetOwner(1, initialOwner: false);
        Play(2);
        // Two men a side: the first death leaves one, and only the second empties the team.
        Kill(0, 1);
        Play(2);
        Assert.False(GameManager.gameOver);     // somebody may still take a place for the others
        Kill(0, 1);
        Play(2);
        Assert.True(GameManager.gameOver && VictoryUi.IsOpen);
    }
}
