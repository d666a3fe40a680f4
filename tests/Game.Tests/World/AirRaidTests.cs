/*
 * Runs a bombardment over several minutes of game time and records where and when projectiles
 * appear, through a listener for ProjectileSpawned. BombMangger picks among the points it was
 * given, by the place of the player or of the spectator camera, and fires a launcher there.
 * RunForever holds a flag that is raised for a raid and shared with ordinary weapons, so the last
 * test checks that it does not stop or release the wrong ones.
 */
namespace Game.Tests;

public sealed class AirRaidTests : Yard
{
    [Fact]
    public void Each_siren_brings_twelve_bombs_onto_the_point_nearest_to_the_player()
    {
        WeaponManager.instance.SetupAiWeaponEntries(WeaponManager.instance.allWeapons);
        SceneObject near = Point(30), far = Point(-90);
        var player = Content.Load<Template>("prefabs/player")!.Make().Get<FpsActorController>()!;
        var strikes = new List<(float Time, float Place)>();
        MatchEvents.Listen<ProjectileSpawned>(Audience.Watchers, shot => strikes.Add((Clock.Time, shot.Projectile.Transform.Position.X)));
        var start = Clock.Time;
        // The far point comes first in the list, so taking simply the first one would fail.
        var raid = new SceneObject("Raid").Add(new BombMangger { AllPoint = [far, near], RpgP = Content.Load<Template>("prefabs/levels/sky-launcher")!.Root });
        Play(179.5f, 10);
        Assert.Empty(strikes);
        Play(30, 10);
        // The move comes at 209.5 s. Bombs fall every 5 s from 180 s on, so six have fallen and
        // the seventh is due at 210 s: the point has to be chosen anew for each bomb and not once
        // for each raid.
        player.Transform.Position = new Vector3(-80, 0, 0);
        Play(120, 10);
        Assert.Equal((12, 12), (strikes.Count, raid.Num));
        Assert.Equal(180, strikes[0].Time - start, 0.3f);
        // Eleven gaps of 5 s lie between the first and the twelfth bomb: 180 + 55 = 235.
        Assert.Equal(235, strikes[^1].Time - start, 0.5f);
        Assert.Equal([30, 30, 30, 30, 30, 30, -90, -90, -90, -90, -90, -90], strikes.Select(strike => MathF.Round(strike.Place)));
        Assert.False(RunForever.ins.IsZDShot);
        // The first bomb of the next raid falls within these five seconds.
        Play(5, 10);
        Assert.Equal(13, strikes.Count);
        GameManager.stage = MatchStage.Over;
        // At one bomb every 5 s about four more would fall in this time, but the end of the match
        // stops a raid that is under way.
        Play(20, 10);
        Assert.Equal(13, strikes.Count);
    }

    [Fact]
    public void Whoever_only_watches_sees_the_bombs_fall_where_he_is()
    {
        WeaponManager.instance.SetupAiWeaponEntries(WeaponManager.instance.allWeapons);
        Content.Load<Template>("prefabs/player")!.Make();
        GameManager.GameParameters().playerTeam = GameManager.SPECTATOR_TEAM;
        GameManager.MakeSpectatorCamera(null);
        // The player's body stands nearer to 30 and the camera nearer to -90, so the result tells
        // which of them was asked.
        SpectatorCamera.instance!.Transform.Position = new Vector3(-80, 20, 0);
        var strikes = new List<float>();
        MatchEvents.Listen<ProjectileSpawned>(Audience.Watchers, shot => strikes.Add(MathF.Round(shot.Projectile.Transform.Position.X)));
        new SceneObject("Raid").Add(new BombMangger { AllPoint = [Point(30), Point(-90)], RpgP = Content.Load<Template>("prefabs/levels/sky-launcher")!.Root });
        // Just long enough for the first bomb; the second would come at 185 s.
        Play(182, 10);
        Assert.Equal([-90], strikes);
    }

    /// <summary>A bombardment opens the way for its own launchers alone.</summary>
    [Fact]
    public void A_weapon_on_the_ground_stays_silent_during_a_raid()
    {
        var weapon = Content.Load<Template>("prefabs/levels/sky-launcher")!.Make().Get<Weapon>()!;
        // While the flag is up, a plain call to Fire does nothing and only one with ISFire gets
        // through.
        RunForever.ins.IsZDShot = true;
        weapon.Fire(Vector3.UnitZ, useMuzzleDirection: true);
        Assert.Equal(1, weapon.ammo);
        weapon.Fire(Vector3.UnitZ, useMuzzleDirection: true, ISFire: true);
        Assert.Equal(0, weapon.ammo);
    }

    private static SceneObject Point(float x)
    {
        var point = new SceneObject("Point");
        point.Transform.Position = new Vector3(x, 0, 0);
        return point;
    }
}
