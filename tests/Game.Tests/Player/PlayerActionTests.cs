/*
 * Plays through what the player can do on foot, and what may happen to him meanwhile: falling,
 * shooting, loading, throwing, climbing, swimming, kicking, riding, leading a squad and lending
 * his camera. Each test spawns him on the course, sets up what it needs, acts through keys or
 * direct calls, lets time pass with Play and then compares the state. Where an action only makes
 * sense in a certain state, that state is often asserted first, so a failed setup is not taken for
 * a failed rule.
 */
using Binds = Game.KestinInput.KeyBinds;

namespace Game.Tests;

public sealed class PlayerActionTests : PlayerCourse
{
    /// <summary>Metres to fall, whether he ends on the ground, and what it costs him.</summary>
    [Theory]
    [InlineData(2, false, 0)]
    [InlineData(5, false, 0)]
    [InlineData(20, false, 0)]
    [InlineData(40, true, 143)]
    [InlineData(80, true, 200)]
    public void A_fall_costs_by_its_height(float height, bool falls, float damage)
    {
        Spawn(height);
        var hasFallen = false;
        // Eight seconds. He is looked at in each frame, because he may be on his feet again by the
        // end.
        for (var i = 0; i < 480; i++)
        {
            Loop.Frame(1 / 60.0);
            hasFallen |= Player.fallenOver;
        }
        Assert.Equal(falls, hasFallen);
        // Health below zero is cut off, so the loss never exceeds maxHealth. The tolerance is a
        // quarter of the expected damage, about 36 for 143, and at least 0.1 where no damage is
        // expected.
        Assert.Equal(damage, Player.maxHealth - MathF.Max(Player.health, 0), MathF.Max(damage * 0.25f, 0.1f));
    }

    [Fact]
    public void Every_sight_lies_in_the_middle_of_the_picture()
    {
        Spawn();
        // Leaves out entries without a usable prefab, and throwables, melee weapons and switchable
        // items, which are not aimed through a sight.
        foreach (var entry in WeaponManager.instance.allWeapons.FindAll(entry => entry.prefab && entry.prefab.Get<Weapon>() is { IsAlive: true } and not (ThrowableWeapon or MeleeWeapon or ToggleableItem)))
        {
            Player.EquipNewWeaponEntry(entry, 0, autoEquip: true);
            Play(3);
            Press(Binds.Aim);
            Play(1);
            var sight = Player.activeWeapon!.Transform.Find("sight")!;
            // The middle of the viewport is (0.5, 0.5); the sight may be off by 0.002 of the
            // picture.
            var seen = Mind.fpViewModelCamera.WorldToViewport(sight.Position);
            Assert.True(Vector2.Distance(new Vector2(seen.X, seen.Y), new Vector2(0.5f)) < 0.002f, $"{entry.name}: {seen}");
            Release(Binds.Aim);
            Play(0.5f);
        }
    }

    /// <summary>His muzzle reaches through a thin wall when he stands close to it; his shots must not begin behind it.</summary>
    [Theory]
    [InlineData("bullet", true)]
    [InlineData("bullet", false)]
    [InlineData("wire-missile", true)]
    public void Nobody_shoots_through_the_wall_before_him(string shot, bool flies)
    {
        Spawn();
        var weapon = Player.activeWeapon!;
        weapon.configuration.projectilePrefab = Content.Load<Template>("prefabs/weapons/shots/" + shot)!.Root;
        // Sets on the shot itself whether it is simulated in flight, so both ways of travelling
        // are tested with the same weapon.
        weapon.onSpawnProjectiles += shots => shots[0].ballistSimulation = flies;
        Box(new Vector3(0, 2, 0.6f), new Vector3(6, 6, 0.1f));
        // A target behind the thin wall that small arms can damage; its health betrays any shot
        // that got through.
        var behind = Box(new Vector3(0, 2, 12), new Vector3(6, 6, 0.1f)).Object.Add(new Destructible { armorDamagedBy = Vehicle.ArmorRating.SmallArms, health = 5000 });
        Play(0.1f);
        Tap(Binds.Fire);
        Play(1);
        // The 29 rounds prove that a shot was really fired; without that, an unharmed target would
        // mean nothing.
        Assert.Equal((29, 5000), (weapon.ammo, behind.health));
    }

    [Fact]
    public void His_squad_begins_behind_him()
    {
        Spawn();
        Player.SpawnAt(new Vector3(50, 0, 80), Maths.FromAngles(0, 90, 0), Mind.GetLoadout());
        Play(0.5f);
        // Turned by 90 degrees he looks along x, so six metres behind x = 50 is x = 44. Height is
        // left out of the comparison.
        Assert.Equal(0, Vector3.Distance(new Vector3(44, 0, 80), Mind.playerSquad!.draggedPosition with { Y = 0 }), 0.1f);
    }

    /// <summary>A mod's weapon whose movements load it by one or two rounds, and say when each is done.</summary>
    [Theory]
    [InlineData(3, 10, new[] { 1, 2 }, "2 2", 7, 6)]
    [InlineData(4, 10, new[] { 2, 1 }, "2 1", 7, 7)]
    [InlineData(3, 3, new[] { 1, 2 }, "2 1", 6, 0)]
    [InlineData(6, 10, new[] { 2 }, "", 6, 10)]
    public void Loading_motion_by_motion(int loaded, int spare, int[] allowed, string motions, int loadedAfter, int spareAfter)
    {
        // The magazine holds 7. With 3 loaded, 4 are missing and go in as 2 and 2; with 4 loaded,
        // as 2 and 1, whatever the order of the allowed sizes. Three spare rounds give 2 and 1 and
        // end at 6. If one is missing and only pairs are allowed, nothing is loaded.
        Spawn();
        var weapon = Player.activeWeapon!;
        (weapon.configuration.ammo, weapon.configuration.advancedReload, weapon.configuration.allowedReloads) = (7, true, allowed);
        (weapon.ammo, weapon.spareAmmo) = (loaded, spare);
        // A controller that declares the "reload motion" parameter. Without it the weapon would
        // load by time, as the next test shows.
        var rules = Path.Combine(Directory.CreateTempSubdirectory("motions-").FullName, "hands.xml");
        File.WriteAllText(rules, """<animator model="models/rifle.glb"><parameters int="reload motion"/></animator>""");
        weapon.animator!.Controller = AnimatorControllerReader.Read(rules);
        Tap(Binds.Reload);
        var done = new List<int>();
        // MotionDone plays the part of the animation's signal: it books the rounds and chooses the
        // next motion, or 0 when none fits.
        while (weapon.currentReloadMotion > 0)
        {
            done.Add(weapon.currentReloadMotion);
            Play(0.5f);
            weapon.MotionDone();
        }
        // Time alone must not end the loading; only ReloadDone does.
        Play(5);
        Assert.True(weapon.reloading);      // the movement puts the hand back first
        weapon.ReloadDone();
        Assert.Equal((motions, loadedAfter, spareAfter, false), (string.Join(' ', done), weapon.ammo, weapon.spareAmmo, weapon.reloading));
    }

    /// <summary>Nothing would tell such a weapon when a motion of its loading is done.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_has_no_such_motions_loads_as_usual(bool isAnimated)
    {
        Spawn();
        var weapon = Player.activeWeapon!;
        // Either there is no animator at all, or the weapon keeps its own, which lacks the
        // parameter.
        if (!isAnimated)
            weapon.animator = null;
        (weapon.configuration.advancedReload, weapon.configuration.allowedReloads, weapon.ammo) = (true, [1], 0);
        Tap(Binds.Reload);
        Play(weapon.configuration.reloadTime + 0.3f);
        Assert.Equal((weapon.configuration.ammo, false), (weapon.ammo, weapon.reloading));
    }

    /// <summary>Close to a wall his hand reaches through it.</summary>
    [Theory]
    [InlineData("grenade")]
    [InlineData("ammo-box")]
    [InlineData("charge")]
    public void What_he_throws_at_a_wall_stays_on_his_side(string file)
    {
        Spawn();
        // The wall reaches from z = 0.45 to 0.75.
        Box(new Vector3(0, 2, 0.6f), new Vector3(20, 4, 0.3f));
        Player.EquipNewWeaponEntry(Array.Find(WeaponManager.instance.weapons, entry => entry.template == "prefabs/weapons/" + file), 0, autoEquip: true);
        Play(2);
        // Makes sure that the hand really is at or beyond the wall's near face; from further back
        // the throw would prove nothing.
        Assert.InRange(Player.activeWeapon!.CurrentMuzzle().Position.Z, 0.4f, 1);
        Press(Binds.Fire);
        Play(0.5f);
        Release(Binds.Fire);
        Play(1);
        // The near face at 0.45 and a centimetre of play; the throw may bounce back, but not end
        // up inside or behind the wall.
        Assert.InRange(Scenes.Find<Projectile>()!.Transform.Position.Z, -5, 0.46f);
    }

    [Fact]
    public void What_he_is_given_while_he_lies_he_holds_when_he_stands()
    {
        Spawn();
        Player.FallOver();
        Play(0.5f);
        var given = Player.EquipNewWeaponEntry(WeaponManager.instance.allWeapons.Find(entry => entry.slot == WeaponManager.WeaponSlot.Primary), 0, autoEquip: true);
        // The weapon lies ready in its slot, but while he is down nothing is in his hands.
        Assert.Null(Player.activeWeapon);
        for (var waited = 0; waited < 20 && Player.fallenOver; waited++)
            Play(0.5f);
        Play(0.5f);
        Assert.Same(given, Player.activeWeapon);
    }

    /// <summary>Scripts freeze everybody for a film, and somebody is always just getting up.</summary>
    [Fact]
    public void Who_was_frozen_while_he_got_up_can_walk_again()
    {
        Spawn();
        Player.FallOver();
        // Waits for the very phase in which he gets up, for ten seconds at most.
        for (var waited = 0; waited < 100 && !Player.isGettingUp; waited++)
            Play(0.1f);
        Player.Freeze();
        Play(3);
        Player.Unfreeze();
        Play(0.5f);
        var start = Player.Position();
        Press(Binds.Vertical);
        Play(1);
        // Roughly the distance he walks in one second; if he were still frozen it would be near
        // zero.
        Assert.Equal(3.7f, Vector3.Distance(start, Player.Position()), 0.5f);
    }

    /// <summary>Scripts may call for one in the midst of the other.</summary>
    [Fact]
    public void He_climbs_or_sits_or_lies_but_never_two_at_once()
    {
        Spawn();
        var ladder = new SceneObject("Ladder").Add(new Ladder { height = 6 });
        ladder.Transform.Position = new Vector3(0, 0, 40);
        var jeep = Park("jeep", new Vector3(20, 0, 0));
        Play(1);
        Player.GetOnLadderAtHeight(ladder, 3);
        // Taking the seat has to end the climb by itself.
        Assert.True(Player.EnterSeat(jeep.seats[0], kickOutOccupant: false));
        Player.LeaveSeat(forcedByFallingOver: false);
        Play(1);
        // He stands beside the jeep, not at the ladder some 40 metres away.
        Assert.Equal((false, true), (Player.IsOnLadder(), Vector3.Distance(Player.Position(), jeep.Transform.Position) < 5));
        Player.EnterSeat(jeep.seats[0], kickOutOccupant: false);
        Player.GetOnLadderAtHeight(ladder, 3);
        // The other way round, climbing clears the seat on both sides: he no longer sits and the
        // jeep has no driver.
        Assert.Equal((true, false, false), (Player.IsOnLadder(), Player.IsSeated(), jeep.HasDriver()));
        Player.FallOver();
        Play(1);
        // Called while he lies; five seconds later he must still be on the ladder and no longer
        // count as fallen.
        Player.GetOnLadderAtHeight(ladder, 3);
        Play(5);
        Assert.Equal((true, false), (Player.IsOnLadder(), Player.fallenOver));
    }

    /// <summary>A map may bring whoever fell off it back to its start.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_script_catches_who_tumbles_through_the_air(bool isPlayer)
    {
        Spawn();
        var soldier = isPlayer ? Player : ActorManager.CreateAIActor(0);
        // With a parachute he would glide down instead of tumbling.
        soldier.canDeployParachute = false;
        soldier.SpawnAt(new Vector3(300, 30, 0), Quaternion.Identity);
        Play(2.2f);
        Assert.True(soldier.fallenOver);
        // Makes the soldier known to the script under the name its Start function uses.
        Scripts.Begin().Set("soldier", soldier);
        Scripts.Put("Net", "function Net:Start() soldier:TeleportTo(Vector3(0, 0, 20), Quaternion.identity) end");
        Play(1);
        // The speed of the fall must not follow him to the new place and cost him health on
        // landing.
        Assert.Equal((false, soldier.maxHealth), (soldier.fallenOver, soldier.health));
        Assert.InRange(Vector3.Distance(soldier.Position(), new Vector3(0, 0, 20)), 0, 1);
    }

    /// <summary>He had sent them somewhere; from now on they follow the next man.</summary>
    [Fact]
    public void His_squad_stays_together_when_he_falls()
    {
        Spawn();
        var squad = Mind.playerSquad!;
        for (var i = 0; i < 3; i++)
        {
            var mate = ActorManager.CreateAIActor(Player.team);
            mate.SpawnAt(new Vector3(i, 0, 5), Quaternion.Identity);
            mate.controller.ChangeToSquad(squad);
        }
        Mind.SquadOrderGoto(new Vector3(20, 0, 20));
        // The order has ended the following, so the last check shows that it really begins again.
        Assert.False(squad.shouldFollow);
        Player.KillSilently();
        // The three mates remain, the first of them leads, and the old order is dropped.
        Assert.Equal((3, true, true), (squad.members.Count, squad.aiMembers[0].isSquadLeader, squad.shouldFollow));
    }

    [Fact]
    public void A_rifle_is_not_drawn_with_the_telescope_at_the_eye()
    {
        Spawn();
        var rifle = Player.EquipNewWeaponEntry(Array.Find(WeaponManager.instance.weapons, entry => entry.template.EndsWith("/marksman", StringComparison.Ordinal)), 0, autoEquip: true)!;
        Play(1);
        Press(Binds.Aim);
        Play(0.5f);
        Assert.True(rifle.showScopeObject);
        // He changes weapons with Aim still held and lets go while the rifle is away, so the rifle
        // has no release of its own to react to.
        Player.SwitchWeapon(1);
        Release(Binds.Aim);
        Play(0.5f);
        Player.SwitchWeapon(0);
        // Looks at the earliest moment of drawing, since the scope would only flash up briefly.
        PlayAt(0.005f, 200);
        Assert.False(rifle.showScopeObject);
    }

    [Fact]
    public void A_shot_leaves_in_the_frame_of_the_click()
    {
        Spawn();
        var rounds = Player.activeWeapon!.ammo;
        Press(Binds.Fire);
        // A single frame, so a shot delayed even by one would fail.
        Loop.Frame(1 / 60.0);
        Assert.Equal(rounds - 1, Player.activeWeapon.ammo);
    }

    [Fact]
    public void Runners_cannot_fire_until_a_moment_later()
    {
        Spawn();
        var weapon = Player.activeWeapon!;
        var rounds = weapon.ammo;
        Press(Binds.Sprint);
        Press(Binds.Vertical);
        Press(Binds.Fire);
        Play(0.5f);
        Assert.Equal(rounds, weapon.ammo);
        Release(Binds.Sprint);
        // Fire is held throughout. No shot after 0.15 seconds and one by 0.35 means that the delay
        // lies in between.
        Play(0.15f);
        Assert.Equal(rounds, weapon.ammo);
        Play(0.2f);
        Assert.True(weapon.ammo < rounds);
    }

    [Fact]
    public void He_climbs_a_ladder_and_steps_off_at_its_top()
    {
        Spawn();
        // A block whose top is at 6, level with the ladder's end, and whose front at z = 2 is just
        // behind the ladder.
        Box(new Vector3(0, 3, 3), new Vector3(4, 6, 2));
        var ladder = new SceneObject("Ladder");
        ladder.Transform.Position = new Vector3(0, 0, 1.85f);
        ladder.Add(new Ladder { height = 6, topExitDirection = new Vector3(0, 0, 1) });
        Play(0.6f);     // it joins the registry after a moment
        Tap(Binds.Use);
        Assert.True(Player.IsOnLadder());
        Press(Binds.Vertical);
        Play(2.5f);
        Release(Binds.Vertical);
        // He stops at the top instead of climbing beyond it, though the key was held for longer
        // than needed or just long enough.
        Assert.Equal(6, Player.ladderHeight, 0.1f);
        Tap(Binds.Use);
        Play(1);
        Assert.False(Player.IsOnLadder());
        // The exit direction points over the block, so he comes to stand on it.
        Assert.Equal(6, Player.Transform.Position.Y, 0.1f);
        Assert.True(Mind.OnGround());
    }

    [Fact]
    public void He_climbs_out_of_the_water_with_the_weapon_that_he_had_before()
    {
        var sea = new SceneObject("Sea");
        sea.Transform.Position = new Vector3(0, -2, 0);
        sea.Add<WaterLevel>();
        var ladder = new SceneObject("Ladder").Add(new Ladder { height = 6 });
        Spawn();
        // Takes the pistol, as the first weapon might come back merely by default.
        Tap(Binds.Weapon2);
        var pistol = Player.activeWeapon;
        Assert.Same(Player.weapons[1], pistol);
        Mind.SetPositionAndRotation(new Vector3(300, -3, 0), Quaternion.Identity);
        Play(1);
        // Swimming takes the weapon out of his hands; the ladder must still know which one it was.
        Assert.False(Player.activeWeapon);
        Player.GetOnLadder(ladder);
        Play(0.5f);
        Player.ExitLadder();
        Assert.Same(pistol, Player.activeWeapon);
    }

    [Fact]
    public void The_boot_knocks_an_enemy_down()
    {
        Spawn();
        var enemy = ActorManager.CreateAIActor(1);
        // Within reach of the boot and facing him.
        enemy.SpawnAt(new Vector3(0, 0, 1.5f), Maths.FromAngles(0, 180, 0));
        Play(0.5f);
        Tap(Binds.Kick);
        Play(0.5f);
        Assert.Equal(70, enemy.health, 0.1f);
        Assert.True(enemy.fallenOver);
    }

    [Fact]
    public void Who_gets_in_amid_a_kick_spares_his_driver()
    {
        Spawn();
        var jeep = Park("jeep", new Vector3(0, 0, 6));
        var driver = ActorManager.CreateAIActor(0);
        driver.SpawnAt(new Vector3(4, 0, 0), Quaternion.Identity);
        Assert.True(driver.EnterSeat(jeep.seats[0], kickOutOccupant: false));
        Play(0.5f);
        Tap(Binds.Kick);
        // He changes into the jeep after the kick has begun but before it has run its course, with
        // the driver close by.
        Assert.True(Player.EnterSeat(jeep.seats[2], kickOutOccupant: false));
        Play(0.5f);
        // The driver keeps both his seat and his full health.
        Assert.Equal((jeep.seats[0], driver.maxHealth), (driver.seat, driver.health));
    }

    [Theory]
    [InlineData("taken back")]
    [InlineData("destroyed")]
    [InlineData("hidden")]
    public void A_lent_camera_gives_the_view_back_as_it_was(string end)
    {
        Spawn();
        // Third person is chosen first, so a return to the default first-person view would be
        // noticed.
        Mind.ThirdPersonCamera();
        var lent = new SceneObject("Camera").Add<Camera>();
        Mind.SetOverrideCamera(lent);
        Assert.Equal((lent, false, false), (Mind.GetActiveCamera(), Mind.fpCamera.Enabled, Mind.tpCamera.Enabled));
        // Layers 18 and 19 must not be drawn by the lent camera.
        Assert.Equal(0, lent.CullingMask & (1 << 18 | 1 << 19));
        if (end == "taken back")
            Mind.CancelOverrideCamera();
        else if (end == "destroyed")
            lent.Object.Destroy();
        else
            lent.Object.SetActive(false);
        // Destroying or hiding the camera calls nothing on the player's side, so a moment must
        // pass for him to notice.
        Play(0.05f);
        Assert.Equal((false, true, false), (lent.IsActiveAndEnabled, Mind.tpCamera.Enabled, Mind.fpCamera.Enabled));
    }

    /// <summary>The match ends while he lies, or he is knocked over after it.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_view_over_the_field_stays_when_he_gets_up(bool liesAtTheEnd)
    {
        Spawn();
        if (liesAtTheEnd)
            Player.KnockOver(Vector3.Zero);
        Mind.PlayVictoryCameraAnimation();
        if (!liesAtTheEnd)
            Player.KnockOver(Vector3.Zero);
        Play(9);
        // He has to be up again by now, as getting up is what might switch the view back.
        Assert.False(Player.fallenOver);
        Assert.Equal((true, false, false), (Mind.tpCamera.Enabled, Mind.fpCamera.Enabled, Mind.inputEnabled));
    }

    [Fact]
    public void At_the_end_he_gets_out_of_what_walks_too()
    {
        Spawn();
        Assert.True(Player.EnterSeat(Park("walker", new Vector3(0, 0.5f, 10)).seats[0], kickOutOccupant: false));
        Mind.PlayVictoryCameraAnimation();
        // Checked without a frame in between: getting out and changing the view happen within the
        // call.
        Assert.Equal((false, true), (Player.IsSeated(), Mind.tpCamera.Enabled));
    }

    [Fact]
    public void Running_and_shooting_leave_no_garbage()
    {
        Spawn();
        Press(Binds.Vertical);
        Press(Binds.Fire);
        // A first stretch of running and firing, so that what is allocated only once is not
        // measured.
        Play(5);
        // Enough rounds that no reloading falls into the measured time.
        Player.activeWeapon!.spareAmmo = Player.activeWeapon.ammo = 100_000;
        Play(2);
        // The static lambda captures nothing, so the measurement adds no closure of its own.
        Garbage.StaysWithin(300 * 64, static () => Play(5));
    }
}
