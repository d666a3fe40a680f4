namespace Game.Tests;

public sealed class SpecOpsTests : ModeStage
{
    private const float NEVER = 0;

    /// <summary>How long a guard needs until he knows that somebody is there.</summary>
    [Theory]
    [InlineData(false, 90, Actor.Stance.Stand, false, 2.5f)]
    [InlineData(false, 90, Actor.Stance.Prone, false, 5)]
    [InlineData(false, 110, Actor.Stance.Stand, false, NEVER)]
    [InlineData(true, 50, Actor.Stance.Stand, false, 3)]
    [InlineData(true, 50, Actor.Stance.Prone, false, 6)]
    [InlineData(true, 20, Actor.Stance.Stand, false, 1)]
    [InlineData(true, 70, Actor.Stance.Stand, false, NEVER)]
    [InlineData(true, 70, Actor.Stance.Stand, true, 3)]          // a flare burns over him
    public void Guards_notice_by_light_distance_and_stance(bool night, float distance, Actor.Stance stance, bool isLit, float seconds)
    {
        match.nightMode = night;
        var mode = Begin();
        mode.attackerSquad.engagement = Squad.EngagementType.OnlyAlerted;
        var guard = mode.activeScenarios[0].squad.aiMembers[0];
        foreach (var other in mode.activeScenarios[0].actors.Skip(1).Concat(mode.attackerActors.Skip(1)))
            other.Die(default, null, isSilentKill: true);
        guard.modifier.ignoreFovCheck = true;
        var intruder = mode.attackerActors[0];
        intruder.SpawnAt(guard.actor.Position() + distance * Vector3.UnitZ, Quaternion.Identity);
        if (isLit)
            intruder.visibilityDistanceModifier = -300;
        var time = 0f;
        for (; time < 9 && !guard.HasSpottedTarget(); time += 1 / 60f)
        {
            intruder.stance = stance;
            Play(1 / 60f);
        }
        if (seconds == NEVER)
            Assert.False(guard.HasSpottedTarget());
        else
            Assert.InRange(time, seconds - 0.1f, seconds + 1);
    }

    /// <summary>What the enemy knows, and who is missing, decides how the squad gets home.</summary>
    [Theory]
    [InlineData(true, false, false, false, true)]
    [InlineData(true, true, false, false, false)]       // a guard knows
    [InlineData(true, true, true, false, true)]         // he did
    [InlineData(true, false, false, true, false)]       // one of the squad is dead
    [InlineData(false, true, false, true, true)]        // no helicopter can come
    public void Nobody_calls_a_helicopter_who_can_walk_home(bool hasHelicopter, bool isAlert, bool guardsDie, bool mateDies, bool quiet)
    {
        var mode = Begin();
        mode.exfil = hasHelicopter ? new ExfilHelicopter(mode) : null;
        var site = mode.activeScenarios[0];
        if (isAlert)
            site.squad.SetAlert(applyToMembers: true);
        if (guardsDie)
            site.actors.ForEach(static actor => actor.Die(default, null, isSilentKill: true));
        if (mateDies)
            mode.attackerActors[1].Die(default, null, isSilentKill: true);
        Assert.Equal(quiet, mode.StealthVictoryAllowed());
    }

    /// <summary>
    /// The helicopter for a large squad belongs to no side. It must not take itself for the ground, or it rises for ever.
    /// </summary>
    [Theory]
    [InlineData(3)]
    [InlineData(6)]
    public void The_helicopter_knows_how_high_it_flies(int battalions)
    {
        var mode = Begin(battalions);
        // In the game it is read before the sides' own vehicles are made ready.
        mode.exfilHelicopterPrefab!.Root!.SetLayerOfTree(Projectile.LEVEL_LAYER);
        mode.exfil = new ExfilHelicopter(mode);
        mode.exfil.StartExfiltration(Vector3.Zero);
        Play(0.5f);
        Assert.True(mode.exfil.helicopter!.altitude > 30);
    }

    /// <summary>The menu shows the same settings again after the mission.</summary>
    [Fact]
    public void Nobody_hands_out_flags_and_the_wish_to_do_so_stays()
    {
        match.configFlags = true;
        var mode = Begin();
        Assert.All(points, point => Assert.Equal(mode.defendingTeam, point.owner));
        Assert.Equal((false, true), (ConfigFlagsUi.IsOpen(), match.configFlags));
    }

    [Fact]
    public void A_squad_that_dies_has_lost()
    {
        var mode = Begin();
        GameManager.SetTimeScale(0.2f);     // the result comes at its time all the same
        Kill(0, 4);
        Play(14);
        Assert.Equal(1, BattleResult.latest!.winningTeam);
        Assert.False(mode.gameIsRunning);
    }

    [Theory]
    [InlineData(true, "Vehicle")]
    [InlineData(false, "Infantry")]         // the player has taken all vehicles out of his battles
    public void A_patrol_that_walks_is_not_called_one_in_a_vehicle(bool hasVehicles, string name)
    {
        var mode = Begin();
        if (!hasVehicles)
            GameManager.instance.teamInfo.team[mode.defendingTeam].vehiclePrefab.Clear();
        var patrol = new SpecOpsPatrol(PathfindingBox.Type.Car, [new(0, 0, 40), new(20, 0, 40), new(20, 0, 60)], mode, [Vector3.Zero]);
        patrol.Spawn();
        patrol.InitializeObjective();
        Assert.Contains(name, patrol.objective!.text!.Value, StringComparison.Ordinal);
    }

    [Fact]
    public void A_mate_who_sits_in_a_vehicle_gets_out_to_plant_the_charge()
    {
        var mode = Begin();
        points[1].vehicleSpawners.Add(new SceneObject("Tanks").Add(new VehicleSpawner { typeToSpawn = VehicleSpawner.VehicleSpawnType.Tank }));
        var site = new DestroyScenario();
        site.Initialize(mode, points[1]);
        var jeep = Content.Load<Template>("prefabs/vehicles/jeep")!.Make().Get<Vehicle>()!;
        Assert.All(mode.attackerActors, mate => mate.EnterVehicle(jeep));
        site.targetVehicle.squadOrderPoint!.OnIssue!();
        Assert.Single(mode.attackerActors, static mate => !mate.seat);
    }

    [Fact]
    public void Nobody_plants_a_charge_on_a_wreck()
    {
        var mode = Begin();
        points[1].vehicleSpawners.Add(new SceneObject("Tanks").Add(new VehicleSpawner { typeToSpawn = VehicleSpawner.VehicleSpawnType.Tank }));
        var site = new DestroyScenario();
        site.Initialize(mode, points[1]);
        site.targetVehicle.squadOrderPoint!.OnIssue!();
        Assert.Contains(mode.attackerSquad.aiMembers, static mate => mate.isDefaultMovementOverridden);
        site.targetVehicle.Die(null);
        mode.activeScenarios.Add(site);
        Play(1.5f);
        Assert.True(mode.C4IsReady());
        Assert.DoesNotContain(mode.attackerSquad.aiMembers, static mate => mate.isDefaultMovementOverridden);
    }

    /// <summary>Levels without tanks and the like have a car blown up, and cars also wait at such places for whoever comes by.</summary>
    [Fact]
    public void No_other_car_takes_the_place_of_a_destroyed_target()
    {
        var mode = Begin();
        points[1].vehicleSpawners.Add(new SceneObject("Quads").Add(new VehicleSpawner { typeToSpawn = VehicleSpawner.VehicleSpawnType.Quad, respawnType = VehicleSpawner.RespawnType.Never }));
        var site = new DestroyScenario();
        site.Initialize(mode, points[1]);
        GameManager.instance.SpawnAllVehicles();
        site.targetVehicle.Object.Destroy();
        Play(2);
        Assert.Empty(Scenes.FindAll<Vehicle>());
    }

    /// <summary>The player need not guess whether he is still unseen. Of those who leave their post for want of a task the radio tells.</summary>
    [Theory]
    [InlineData(false, true)]
    [InlineData(true, false)]
    public void Guards_who_notice_something_raise_the_alarm(bool isDone, bool isTold)
    {
        Content.Load<Template>("screens/match/overlay")!.Make();
        var mode = Begin();
        var site = mode.activeScenarios[0];
        if (isDone)
            site.objective!.SetCompleted();
        else
            site.squad.SetAlert(applyToMembers: true);
        Play(0.2f);
        Assert.True(site.squad.isAlert);
        Assert.Equal(isTold, OverlayUi.instance!.overlayText!.Value.Contains("alarm", StringComparison.Ordinal));
    }

    /// <summary>Where the helicopter lands is heard to the end, whatever the lookout sees meanwhile.</summary>
    [Fact]
    public void Orders_on_the_radio_are_not_cut_short()
    {
        Content.Load<Template>("screens/match/dialog")!.Make();
        var mode = Begin();
        foreach (var actor in ActorManager.instance.actors)
            actor.isInvulnerable = true;        // the guards are near: whoever falls has the last word
        mode.dialog.OnExfiltrationStart(points[0]);
        Play(5);
        mode.dialog.OnMultiplePatrolsInvestigating();
        Play(4);
        Assert.Contains("helicopter", IngameDialog.instance!.text!.Value, StringComparison.Ordinal);
        Play(2);
        mode.dialog.OnMultiplePatrolsInvestigating();
        Play(4);
        Assert.Contains("patrols", IngameDialog.instance.text!.Value, StringComparison.Ordinal);
    }

    private SpecOpsMode Begin(int battalions = 3)
    {
        Content.Load<Template>("screens/match/objectives")!.Make();
        WeaponManager.instance.SetupAiWeaponEntries(WeaponManager.instance.allWeapons);
        (match.gameLength, match.conquestBattalions) = (0, [battalions, 3]);
        var mode = Begin<SpecOpsMode>(GameModeType.SpecOps, 8, 0, 1, 1);
        mode.PlayerAcceptedLoadoutFirstTime();
        return mode;
    }
}
