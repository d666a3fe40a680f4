namespace Game.Tests;

/// <summary>The player hears from where he sees, also after others have lent him a camera.</summary>
public sealed class EarsTests : PlayerCourse
{
    [Theory]
    [InlineData("given back, then destroyed")]
    [InlineData("destroyed")]
    [InlineData("switched off")]
    public void They_outlive_a_film(string end)
    {
        Spawn();
        var film = new SceneObject("Film").Add<Camera>();
        film.Transform.Position = new Vector3(0, 50, 0);
        Mind.SetOverrideCamera(film);
        Play(0.1f);
        Assert.Equal(film.Transform.Position, AudioListener.Current!.Transform.Position);
        if (end == "given back, then destroyed")
            Mind.CancelOverrideCamera();
        if (end == "switched off")
            film.Object.SetActive(false);
        else
            film.Object.Destroy();
        Play(0.1f);
        Assert.Equal(Mind.fpCamera.Transform.Position, AudioListener.Current!.Transform.Position);
    }

    /// <summary>The ringing after a heavy hit ends as the player sits by then: walls muffle the world only while he looks out from behind them.</summary>
    [Theory]
    [InlineData("tank", false, false, true)]
    [InlineData("tank", true, false, false)]
    [InlineData("helicopter-attack", false, true, false)]
    public void They_recover_from_a_hit_on_his_vehicle(string name, bool isOutside, bool getsOut, bool isMuffled)
    {
        Spawn();
        var vehicle = Park(name, new Vector3(0, 0.5f, 10));
        Assert.True(Player.EnterSeat(vehicle.seats[0], kickOutOccupant: false));
        if (isOutside)
            vehicle.seats[0].SwitchToThirdPersonCamera();
        vehicle.health = vehicle.maxHealth = 5000;
        vehicle.Damage(null, 1000);
        Play(1);
        Assert.InRange(SoundMixer.FindGroup("Ingame")!.Treble, 0, 0.1f);
        Play(13);
        if (getsOut)
            Player.LeaveSeat(forcedByFallingOver: false);
        Play(2);
        Assert.Equal(isMuffled, SoundMixer.FindGroup("World")!.Treble < 0.5f);
    }

    /// <summary>The player reads the result of a match that is over; his soldier's death does not disturb him then.</summary>
    [Fact]
    public void The_battle_falls_silent_at_its_end()
    {
        Spawn();
        GameManager.stage = MatchStage.Over;
        Mind.PlayVictoryCameraAnimation();
        SuperMatch.Open();
        Play(7);
        Player.isInvulnerable = false;
        Player.Die(Vector3.Zero, null, isSilentKill: false);
        Play(10);
        Assert.Equal((-80, true), (SoundMixer.FindGroup("Master")!.Volume, OpenScreens.Front is SuperMatch));
    }
}
