/*
 * Plays the seven waves of skeletons, team 1, against the player and his squad, team 0. Begin sets
 * the difficulty and makes the player before the mode; tests then let time run or skip waves with
 * PrepareNextPhase. A wave ends when killCount reaches its target, and the mode then clears the
 * field and prepares the next. The player's death loses the game at once, or even after the last
 * wave if the victory has not yet been declared.
 */
namespace Game.Tests;

public sealed class SpookOpsTests : ModeStage
{
    private static readonly Vector3 farAway = new(0, 0, 90);
    private static Actor Player => ActorManager.instance.player!;

    /// <summary>
    /// The arrays hold one entry for each wave: how many skeletons there are and how many must
    /// fall. At difficulty 1 the first wave has 8 and asks for 12, so some have to be replaced.
    /// </summary>
    [Theory]
    [InlineData(0, 5, 1, new[] { 5, 8, 10, 14, 15, 18, 25 }, new[] { 8, 15, 22, 30, 40, 55, 75 })]
    [InlineData(1, 7, 0, new[] { 8, 12, 17, 22, 24, 28, 40 }, new[] { 12, 24, 36, 48, 64, 88, 120 })]
    [InlineData(2, 8, 0, new[] { 10, 15, 21, 27, 30, 35, 50 }, new[] { 15, 30, 45, 60, 80, 110, 150 })]
    public void Difficulty_says_how_many_come(int difficulty, int special, int favors, int[] skeletons, int[] kills)
    {
        var mode = Begin(difficulty);
        Assert.Equal((special, favors), (mode.specialSkeletons.Count, mode.favors));
        for (var wave = 0; wave < 7; wave++)
        {
            Assert.Equal((skeletons[wave], kills[wave]), (mode.skeletonCount, mode.targetKillCount));
            // Six steps lead through seven waves, so none is taken after the last.
            if (wave < 6)
                mode.PrepareNextPhase();
        }
    }

    [Fact]
    public void A_wave_is_won_when_enough_have_fallen()
    {
        var mode = Begin();
        Play(11);
        // Nobody on the player's side can fall now, and with the mates gone in the next step
        // nobody shoots skeletons for them. That keeps killCount to what the test itself does.
        Spare();
        foreach (var mate in ActorManager.AliveActorsOnTeam(0).FindAll(static actor => actor.aiControlled))
            mate.KillSilently();
        Play(17);
        Assert.Empty(ActorManager.AliveActorsOnTeam(1));        // everybody has time to prepare
        Play(6);
        Assert.Equal(8, ActorManager.AliveActorsOnTeam(1).Count);
        // Seven of the twelve needed, so the wave goes on. The five killed later complete it.
        Kill(1, 7);
        Assert.Equal((7, false), (mode.killCount, mode.phaseEnded));
        Play(10);
        Assert.Equal(8, ActorManager.AliveActorsOnTeam(1).Count);       // the graves fill the field again
        Kill(1, 5);
        Assert.True(mode.phaseEnded);
        Play(2);
        Assert.Empty(ActorManager.AliveActorsOnTeam(1));        // the blast has taken the rest
        Play(4);
        Assert.Equal((1, false, 0), (mode.currentPhase, mode.phaseEnded, mode.killCount));
        Assert.Equal(50, mode.spawnableSkeletonActors.Count);
    }

    [Fact]
    public void The_players_death_ends_it()
    {
        var mode = Begin();
        Play(11);
        // Two waves are skipped, so the player dies in the third. The end text counts those behind
        // him, hence 2/7.
        for (var wave = 0; wave < 2; wave++)
            mode.PrepareNextPhase();
        Player.Die(default, null, isSilentKill: false);
        Assert.Equal((true, false, 1), (mode.gameOver, mode.gameWon, BattleResult.latest!.winningTeam));
        Play(6);
        Assert.Contains("2/7", mode.gameEndText!.Value, StringComparison.Ordinal);
    }

    [Fact]
    public void Who_lives_through_the_last_wave_has_won()
    {
        var mode = BeginAndClearLastWave();
        Play(8);
        Assert.Equal((true, 0), (mode.gameWon, BattleResult.latest!.winningTeam));
        Assert.Contains("7/7", mode.gameEndText!.Value, StringComparison.Ordinal);
    }

    [Fact]
    public void Who_falls_with_the_last_skeleton_has_lost()
    {
        var mode = BeginAndClearLastWave();
        // The wave is over but the victory is not yet declared, so his death still turns the
        // result.
        Player.Die(default, null, isSilentKill: false);
        Play(8);
        Assert.Equal((false, 1), (mode.gameWon, BattleResult.latest!.winningTeam));
        Assert.Contains("7/7", mode.gameEndText!.Value, StringComparison.Ordinal);      // the wave is beaten all the same
    }

    /// <summary>Two points of health in a second, but only while there is a wave to run away from.</summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(20, 10)]
    public void Outside_the_field_it_hurts(float intoTheWave, float loss)
    {
        var mode = Begin();
        Play(10.5f);
        Assert.False(mode.awaitingNextPhase);
        // With 0 he leaves before there is a wave to flee from and loses nothing. With 20 the five
        // seconds outside cost 5 * 2 = 10, give or take one tick.
        Play(intoTheWave);
        Player.SetPositionAndRotation(farAway, Quaternion.Identity);
        var before = Player.health;
        Play(5);
        Assert.Equal(loss, before - Player.health, 1.01f);
    }

    [Fact]
    public void An_altar_gives_once_and_a_favour_makes_it_kind()
    {
        var mode = Begin();
        Play(10.5f);
        // One favour for each altar, so every one of the 30 has to be kind and none may send an
        // ambush.
        mode.favors = 30;
        for (var i = 0; i < 30; i++)
        {
            var altar = mode.altarPrefab!.Copy(null, new Vector3(40, 0, 40)).Get<SkeletonAltar>()!;
            // The whole squad steps on the altar together, yet it may be used just once. A count
            // of 30 at the end proves that.
            foreach (var actor in ActorManager.AliveActorsOnTeam(0))
                actor.SetPositionAndRotation(altar.trigger!.Position, Quaternion.Identity);
            Play(0.1f);
            altar.Object.Destroy();
        }
        Assert.Equal((30, 0), (SkeletonAltar.used, mode.favors));
        Assert.Empty(mode.skeletonsPendingSpawn);
        // An ambush called directly does fill the list, so the empty list above means that no
        // altar sent one.
        mode.SpawnAmbush(farAway);
        Assert.Equal(8, mode.skeletonsPendingSpawn.Count);
    }

    private SpookOpsMode BeginAndClearLastWave()
    {
        var mode = Begin();
        Play(11);
        Spare();
        // Phases count from 0, so 6 is the seventh and last wave.
        while (mode.currentPhase < 6)
            mode.PrepareNextPhase();
        // Covers the pause before the skeletons rise, as there is nobody to kill until then.
        Play(25);
        while (!mode.phaseEnded)
        {
            // The last wave asks for more kills than there are skeletons at once, 120 against 40
            // at difficulty 1. The second after each round gives the graves time to send more.
            Kill(1, 10);
            Play(1);
        }
        return mode;
    }

    private static void Spare() => ActorManager.AliveActorsOnTeam(0).ForEach(static actor => actor.isInvulnerable = true);

    private SpookOpsMode Begin(int difficulty = 1)
    {
        // Set before the mode is made, which takes its numbers from it. The default of 1 is the
        // middle row of the difficulty table.
        Options.dropdowns[OptionDropdown.Id.Difficulty] = difficulty;
        return Begin(() =>
        {
            // This runs after ActorManager has started and before the mode is copied, so the mode
            // finds a registered player. He is made high above the level, out of the way until he
            // is placed.
            ActorManager.Register(GameManager.instance.playerPrefab!.Copy(null, new Vector3(0, 10000, 0), Quaternion.Identity).GetInChildren<Actor>()!);
            return GameManager.GetGameModePrefab(GameModeType.Haunted)!.Copy().Get<SpookOpsMode>()!;
        }, 0, -1, -1, -1);
    }
}
