/*
 * Checks the rule three modes share for a beaten side: losing its only point does not end the
 * battle, but losing its last men after that does.
 */
namespace Game.Tests;

public sealed class LostSideTests : ModeStage
{
    [Theory]
    [InlineData(GameModeType.Battalion)]
    [InlineData(GameModeType.Domination)]
    [InlineData(GameModeType.PointMatch)]
    public void A_side_without_men_and_points_has_lost(GameModeType type)
    {
        // Four soldiers make two for each side, so the two killed below are the whole of team 0.
        Begin<GameModeBase>(type, 4, 0, 1, -1).PlayerAcceptedLoadoutFirstTime();
        Play(3);
        points[0].SetOwner(1, initialOwner: false);
        Assert.False(BattleResult.HasResult());     // it still has men, who can take a point
        Kill(0, 2);
        Assert.Equal(1, BattleResult.latest?.winningTeam);
    }
}
