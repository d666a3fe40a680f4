/*
 * Ends a battle once for each winning team and checks the closing scene: winners cheer and losers
 * look beaten around one hero, and none of them can be hurt any more. It finds the hero first,
 * then judges the men within 12 m of him.
 */
namespace Game.Tests;

public sealed class VictoryTests : MatchSigns
{
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void The_men_of_the_battle_come_to_its_end(int winner)
    {
        Live();
        var men = new[] { 0, 1 }.SelectMany(team => Enumerable.Range(0, 6).Select(i => Soldier(60 + 3 * i, 40 * team - 20, 0, team))).ToList();
        Play(0.2f);
        GameManager.SetTimeScale(0.2f);
        VictoryUi.EndGame(winner, allowContinueBattle: false);
        Assert.Equal(1, Clock.Scale);       // nobody waits in slow motion for the way out
        Play(2);
        var camera = FpsActorController.instance!.tpCamera.Transform.Position;
        // If team 1 wins, the hero is its man nearest to the camera; 999 ranks the losers behind.
        var hero = winner == 0 ? player : men.MinBy(man => man.team == winner ? Vector3.Distance(man.Position(), camera) : 999)!;
        var around = men.FindAll(man => Vector3.Distance(man.Position(), hero.Position()) < 12);
        // The list leaves out the player but holds a hero of team 1, who counts himself here.
        Assert.True(around.Count(man => man.team == winner) >= 5);
        Assert.Equal(winner == 0 ? 0 : 5, around.Count(man => man.team != winner));
        Assert.All(around, man => Assert.StartsWith(man.team == winner ? "cheer" : "beaten", man.animator.GetState()));
        Assert.All(around, man => Assert.False(man.Damage(null, new(1000, 0, man.Position(), Vector3.UnitX, default))));
    }
}
