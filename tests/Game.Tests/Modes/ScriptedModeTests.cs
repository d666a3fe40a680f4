/*
 * Checks missions driven by names: spawners, radio calls and areas wait for a trigger, and
 * ScriptedMode.Trigger passes a name to them and returns how many it reached. Whatever should
 * react to "start" has to stand in the scene before Begin, because the mode sends that name as it
 * starts. The names "won" and "lost" end the battle from the view of the player's team, so tests
 * that use them set playerTeam first.
 */
namespace Game.Tests;

public sealed class ScriptedModeTests : ModeStage
{
    [Fact]
    public void A_name_reaches_those_who_wait_for_it()
    {
        var soldiers = Spawner(new() { triggers = ["Attack", "retreat"], count = 3, team = ActorSpawner.Team.Team1 });
        var guard = Spawner(new() { triggers = ["attack"], onlyTriggerOnce = true });
        Begin();
        // The tuple runs from left to right, and case does not matter. The first "attack" reaches
        // both spawners, the second just the soldiers, as the guard answers once.
        Assert.Equal((0, 2, 1, 1), (ScriptedMode.Trigger("nothing"), ScriptedMode.Trigger("ATTACK"), ScriptedMode.Trigger("attack"), ScriptedMode.Trigger("Retreat")));
        // Three triggers with three men each make nine on team 1, and the guard's single answer
        // brings one man to team 0.
        Assert.Equal((1, 9), (ActorManager.AliveActorsOnTeam(0).Count, ActorManager.AliveActorsOnTeam(1).Count));
        Assert.True(soldiers.hasBeenTriggered && guard.hasBeenTriggered);
    }

    [Fact]
    public void A_part_that_fails_does_not_keep_the_others_from_acting()
    {
        Spawner(new() { triggers = ["start"], order = new() { target = "Nowhere" } });
        Spawner(new() { triggers = ["start"], count = 2, team = ActorSpawner.Team.Team1 });
        Begin();
        // No object is called "Nowhere", so the first spawner logs one failure, and the second
        // still has to make its two men.
        Assert.Equal((2, 1), (ActorManager.AliveActorsOnTeam(1).Count, Log.FailureCount));
    }

    [Fact]
    public void The_fallen_come_back_before_new_ones_are_made()
    {
        Spawner(new() { triggers = ["start"], count = 4 });
        Begin();
        Kill(0, 3);
        ScriptedMode.Trigger("start");
        // One of four is alive when four more are called: the three dead return and one is new,
        // which makes five in all and five alive.
        Assert.Equal((5, 5), (ActorManager.ActorsOnTeam(0).Count, ActorManager.AliveActorsOnTeam(0).Count));
    }

    [Fact]
    public void A_squad_gets_its_weapons_and_its_order()
    {
        var spawner = Spawner(new() { triggers = ["start", "wait"], count = 2 });
        // Entries without a prefab are passed over, since the test later looks for the weapon in
        // the men's hands.
        spawner.loadout = [WeaponManager.instance.allWeapons.First(entry => entry.slot == WeaponManager.WeaponSlot.Primary && entry.prefab).name];
        Begin();
        var members = ActorManager.AliveActorsOnTeam(0);
        var squad = members[0].controller.GetSquad()!;
        Assert.Equal((2, null), (squad.members.Count, squad.order));
        Assert.All(members, actor => Assert.Equal(spawner.loadout, actor.weapons.Where(weapon => weapon).Select(weapon => weapon!.weaponEntry!.name)));
        // The order is changed after the first squad was made, so only the squad of the next
        // trigger can have it. The target is found by the name of its scene object.
        spawner.order = new() { type = Order.OrderType.Attack, target = points[1].Name };
        ScriptedMode.Trigger("wait");
        // The last in the list belongs to the second squad. It may not ask for new orders, or it
        // would soon leave the one the mission gave it.
        squad = ActorManager.AliveActorsOnTeam(0)[^1].controller.GetSquad()!;
        Assert.Equal((points[1], false), (squad.order!.target, squad.allowRequestNewOrders));
    }

    [Fact]
    public void A_vehicle_comes_with_its_crew()
    {
        Spawner(new() { triggers = ["start"], count = 2, spawnVehicle = true, vehicleSpawnType = VehicleSpawner.VehicleSpawnType.Jeep });
        Begin();
        Play(0.5f);
        Assert.All(ActorManager.AliveActorsOnTeam(0), actor => Assert.True(actor.seat));
    }

    [Fact]
    public void The_story_goes_on_when_a_speaker_is_cut_short()
    {
        // Both calls last two seconds. The first begins with the mission, and "alarm" then cuts
        // into it.
        var places = new[] { new RadioCall { triggers = ["start"], then = "help" }, new RadioCall { triggers = ["alarm"], then = "lost" } };
        foreach (var call in places)
        {
            call.lines = [new() { duration = 1 }, new() { duration = 1 }];
            new SceneObject("Call").Add(call);
        }
        Spawner(new() { triggers = ["help"], count = 2 });
        match.playerTeam = 0;
        Begin();
        ScriptedMode.Trigger("alarm");
        Play(1.5f);
        // After 1.5 seconds neither call has had its two seconds, so neither "help" nor "lost" has
        // gone out. A second later both have, also the one from the interrupted call.
        Assert.Equal((0, null), (ActorManager.AliveActorsOnTeam(0).Count, BattleResult.latest));
        Play(1);
        Assert.Equal((2, 1), (ActorManager.AliveActorsOnTeam(0).Count, BattleResult.latest!.winningTeam));
    }

    [Fact]
    public void Nobody_arrives_without_those_he_was_sent_for()
    {
        var lookout = Spawner(new() { triggers = ["found"], count = 1 });
        var harbour = new SceneObject("Harbour");
        // The corners form a square of 10 by 10 around X 0 and Z 300, where the player is put
        // below.
        harbour.Add(new TriggerVolume { data = new() { vertices = [new(-5, 295), new(5, 295), new(5, 305), new(-5, 305)], ceiling = 500, floor = 500 } });
        harbour.Add(new TriggerArea { trigger = "won", companions = lookout });
        match.playerTeam = 0;
        Begin();
        var player = ActorManager.instance.player = ActorManager.CreateAIActor(0);
        player.SpawnAt(new Vector3(0, 0, 300), Quaternion.Identity);
        Play(0.5f);
        // Until now the companions do not exist, and after this they exist but stand elsewhere. In
        // neither case may the player's presence alone win.
        ScriptedMode.Trigger("found");
        Play(0.5f);
        Assert.Null(BattleResult.latest);
        lookout.bots[0].SpawnAt(player.Position(), Quaternion.Identity);
        Play(0.5f);
        Assert.Equal(0, BattleResult.latest?.winningTeam);
    }

    [Fact]
    public void Nobody_waits_for_a_fallen_man_who_came_back_with_others()
    {
        var first = Spawner(new() { triggers = ["start"], count = 2 });
        var second = Spawner(new() { triggers = ["help"] });
        Begin();
        Kill(0, 1);
        var fallen = first.bots.Single(static bot => bot.dead);
        ScriptedMode.Trigger("help");
        // The dead man is taken over by the second spawner and has to leave the first one's list,
        // or whoever waits for the first group would wait for a man who now belongs to another.
        Assert.Equal([fallen], second.bots);
        Assert.DoesNotContain(fallen, first.bots);
    }

    [Fact]
    public void Without_its_points_a_level_is_the_enemys_and_empty()
    {
        match.playerTeam = 0;
        var spawner = new SceneObject("Jeep").Add<VehicleSpawner>();
        // The points begin with teams 0 and 1. Both must end with team 1, the player's enemy, as
        // ghosts that cannot be captured.
        Begin(static () => new SceneObject("Mode").Add(new ScriptedMode { usesPoints = false }), 0, 0, 1);
        Assert.All(points, static point => Assert.Equal((1, true, false), (point.owner, point.isGhostSpawn, point.canCapture)));
        Assert.False(spawner.Enabled);
    }

    [Fact]
    public void Who_falls_as_the_mission_is_won_sees_its_end()
    {
        Spawner(new() { triggers = ["start"] });
        match.playerTeam = 0;
        Begin(static () => new SceneObject("Mode").Add(new ScriptedMode { allowDefaultRespawn = false }), 0, 0, 1);
        // A man without AI counts as the player here, and his death is what darkens the screen.
        ActorManager.AliveActorsOnTeam(0)[0].aiControlled = false;
        Kill(0, 1);
        Play(3.3f);
        // Without the default respawn the screen goes dark after his death. Winning has to lift
        // that again, or the end would be played unseen.
        Assert.True(EffectUi.instance!.fadeOut);
        ScriptedMode.Trigger("won");
        Play(1);
        Assert.False(EffectUi.instance.fadeOut);
    }

    private static ActorSpawner Spawner(ActorSpawner spawner) => new SceneObject("Spawner").Add(spawner);

    /// <summary>
    /// No soldiers of the mode's own, so whoever is alive came from a spawner and the tests can
    /// count exactly.
    /// </summary>
    private void Begin() => Begin(static () => new SceneObject("Mode").Add<ScriptedMode>(), 0, 0, 1);
}
