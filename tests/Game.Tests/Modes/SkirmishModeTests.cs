/*
 * Checks the skirmish, which is won by a meter that follows the points or by the death of the last
 * man. Begin alone leaves the match waiting; PlayerAcceptedLoadoutFirstTime brings the soldiers in
 * and starts it. The game length sets the number of reinforcement waves, so tests choose it before
 * Begin.
 */
namespace Game.Tests;

public sealed class SkirmishModeTests : ModeStage
{
    /// <summary>
    /// The meter starts at 0.5. Ten seconds with three points against one bring it to 0.522, with
    /// all four to 0.65, and with a ghost among the four just to 0.522 again.
    /// </summary>
    [Theory]
    [InlineData(2, 1, 1, false, 0.001f)]
    [InlineData(3, 1, 1, false, 0.0022f)]
    [InlineData(1, 3, 1, false, -0.0022f)]
    [InlineData(2, 2, 0, false, 0)]
    [InlineData(4, 0, 0, false, 0.015f)]
    [InlineData(4, 0, 0, true, 0.0022f)]        // a ghost point is nobody's, yet one of all
    public void The_meter_follows_the_points(int blue, int red, int free, bool hasGhost, float perSecond)
    {
        match.gameLength = 1;
        var mode = Begin<SkirmishMode>(GameModeType.Skirmish, 20, [.. Enumerable.Repeat(0, blue), .. Enumerable.Repeat(1, red), .. Enumerable.Repeat(-1, free)]);
        points[^1].SetGhost(hasGhost);
        mode.UpdateFlagUI();
        // Set directly, so that the meter runs without the player's loadout being accepted.
        mode.gameStarted = true;
        Play(10);
        Assert.Equal(0.5f + 10 * perSecond, mode.domination, 0.0001f);
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 2)]
    [InlineData(2, 3)]
    [InlineData(3, 5)]
    public void Longer_games_have_more_waves(int gameLength, int waves)
    {
        match.gameLength = gameLength;
        Assert.Equal([waves, waves], Begin<SkirmishMode>(GameModeType.Skirmish, 2, 0, 1).reinforcementWavesRemaining);
    }

    [Fact]
    public void The_last_man_decides()
    {
        // The shortest game has no waves, so the dead stay dead. The 30 seconds below show that
        // one man left is enough to keep the battle open.
        match.gameLength = 0;
        var mode = Begin<SkirmishMode>(GameModeType.Skirmish, 8, 0, 1);
        mode.PlayerAcceptedLoadoutFirstTime();
        Assert.Equal((4, 4), (ActorManager.AliveActorsOnTeam(0).Count, ActorManager.AliveActorsOnTeam(1).Count));
        Kill(1, 3);
        Play(30);
        Assert.False(BattleResult.HasResult());
        Kill(1, 1);
        Assert.Equal(0, BattleResult.latest!.winningTeam);
        Assert.Equal([1, 0], BattleResult.latest.remainingBattalions);
    }

    [Fact]
    public void Once_it_is_won_no_line_promises_that_the_meter_will_move()
    {
        var mode = Begin<SkirmishMode>(GameModeType.Skirmish, 8, 0, 1);
        mode.PlayerAcceptedLoadoutFirstTime();
        Play(0.1f);
        // Shows that the line was there before the victory, without which its absence afterwards
        // would prove nothing.
        Assert.NotNull(ScreenText.Find("padlock"));
        mode.Win(0);
        Play(0.1f);
        Assert.Null(ScreenText.Find("padlock"));
    }

    [Fact]
    public void Nobody_stays_behind_to_hold_a_point()
    {
        Begin<SkirmishMode>(GameModeType.Skirmish, 2, 0, 1);
        points[0].incomingNeighbors.Add(points[1]);
        // Even an attack marked down by 50 has to come out on top, or the soldiers would stay at
        // home.
        OrderManager.AddAttackOrder(points[0], points[1]).basePriority = -50;       // many are on their way there
        OrderManager.RefreshAllOrders();        // as the match begins
        Assert.Equal(Order.OrderType.Attack, OrderManager.GetHighestPriorityOrder(0)!.type);
    }

    [Fact]
    public void Reinforcements_fall_from_the_sky_and_land_alive()
    {
        match.gameLength = 1;
        var mode = Begin<SkirmishMode>(GameModeType.Skirmish, 16, 0, 1);
        mode.PlayerAcceptedLoadoutFirstTime();
        // Sixteen soldiers make eight a side, so three are left. The wave adds four, which gives
        // seven, and uses up one of the two waves.
        Kill(1, 5);
        Play(10.2f);
        Assert.Equal(7, ActorManager.AliveActorsOnTeam(1).Count);
        Assert.Equal(1, mode.reinforcementWavesRemaining[1]);
        Play(40);
        // Height below 1 means they have reached the ground, and the count of seven means that
        // nobody died in the fall.
        Assert.Equal(7, ActorManager.AliveActorsOnTeam(1).Count(actor => actor.Position().Y < 1));
    }

    /// <summary>
    /// The wave is there after 10.2 seconds when nobody wins. Victory at 7 or 9 seconds comes
    /// shortly before that and has to stop it.
    /// </summary>
    [Theory]
    [InlineData(7)]
    [InlineData(9)]
    public void Nobody_comes_back_once_it_is_over(float wonAfter)
    {
        match.gameLength = 1;
        var mode = Begin<SkirmishMode>(GameModeType.Skirmish, 16, 0, 1);
        mode.PlayerAcceptedLoadoutFirstTime();
        Kill(1, 5);
        Play(wonAfter);
        mode.canContinuePlayingAfterGameEnd = false;
        mode.Win(0);
        // Both cases end 11 seconds after the deaths, as 7 + 4 or 9 + 2, when the wave would have
        // come.
        Play(11 - wonAfter);
        Assert.Equal(3, ActorManager.AliveActorsOnTeam(1).Count);
    }
}
