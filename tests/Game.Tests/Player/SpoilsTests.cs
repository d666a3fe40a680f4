/*
 * Plays out single moments of a fight and checks what follows: ammunition from a body, music for a
 * kill or a captured point, and the wait before a first spawn. The music tests make the music
 * prefab and let it start before they use MusicCollider.instance, whose players are picked by the
 * number of a MusicPlayer value.
 */
namespace Game.Tests;

/// <summary>What a player gets out of a fight.</summary>
public sealed class SpoilsTests : PlayerCourse
{
    [Fact]
    public void A_boot_shakes_rounds_out_of_the_fallen_once()
    {
        Spawn();
        var enemy = ActorManager.CreateAIActor(1);
        enemy.SpawnAt(new Vector3(0, 0, 1.4f), Quaternion.Identity);
        Play(0.2f);
        enemy.Damage(null, new(500, 0, enemy.CenterPosition(), Vector3.UnitZ, Vector3.Zero));
        Play(1.5f);
        // The second kick must add nothing, so one box is expected after both.
        for (var kicks = 0; kicks < 2; kicks++)
        {
            // He looks down at him, wherever he came to lie.
            Mind.SetPositionAndRotation(enemy.CenterPosition().ToGround() - 0.9f * Vector3.UnitZ, Quaternion.Identity);
            // Turned only after he has been moved, since the direction is taken from where the
            // camera now is.
            Mind.fpCamera.Transform.Rotation = Maths.Look(enemy.CenterPosition() - Mind.fpCamera.Transform.Position);
            Tap(KestinInput.KeyBinds.Kick);
            Play(1.5f);
        }
        Assert.Single(Scenes.FindAll<AmmoBoxReserve>());
    }

    [Fact]
    public void A_kill_and_a_new_life_have_their_voices()
    {
        Content.Load<Template>("prefabs/music")!.Make();
        Play(0.05f);
        Spawn();
        var players = MusicCollider.instance!.MusicManger;
        // The order matters as well as the names, because a MusicPlayer value is cast to an index
        // into this array.
        Assert.Equal(Enum.GetNames<MusicPlayer>(), players.Select(player => player.Name), StringComparer.OrdinalIgnoreCase);
        Assert.NotNull(players[(int)MusicPlayer.Back].Get<AudioSource>()!.Clip);
        var enemy = ActorManager.CreateAIActor(1);
        enemy.SpawnAt(new Vector3(0, 0, 5), Quaternion.Identity);
        ((AiActorController)enemy.controller).modifier.showKillMessage = true;
        enemy.Die(Vector3.Zero, Player, isSilentKill: false);
        Assert.True(players[(int)MusicPlayer.Kill].Get<AudioSource>()!.IsPlaying);
    }

    [Theory]
    [InlineData(MatchStage.GoesOn, true)]
    [InlineData(MatchStage.Over, false)]
    public void A_point_that_is_taken_after_the_victory_has_music_only_if_the_battle_goes_on(MatchStage stage, bool isHeard)
    {
        Content.Load<Template>("prefabs/music")!.Make();
        Play(0.05f);
        GameManager.stage = stage;
        // The point goes from owner -1 to team 0 and is marked as a real capture, not as the owner
        // it had at the start.
        new SceneObject("mode").Add<TestMode>().CapturePointChangedOwner(new CapturePoint { owner = 0 }, -1, initialOwner: false);
        Assert.Equal(isHeard, MusicCollider.instance!.MusicManger[(int)MusicPlayer.Captured].Get<AudioSource>()!.IsPlaying);
    }

    [Fact]
    public void He_may_come_with_the_very_first_wave()
    {
        Spawn();
        var player = GameManager.instance.playerPrefab!.Copy().GetInChildren<Actor>()!;
        // Both halves together hold only for a deathTimestamp below zero. The first makes sure the
        // clock is still so young that a timestamp of 0 would fail the second.
        Assert.True(Clock.Time < GameModeBase.MIN_DEAD_TIME && Clock.Time > player.deathTimestamp + GameModeBase.MIN_DEAD_TIME);
    }
}
