namespace Game.Tests;

public sealed class ScriptedModeTests : ModeStage
{
    [Fact]
    public void A_name_reaches_those_who_wait_for_it()
    {
        var soldiers = Spawner(new() { triggers = ["Attack", "retreat"], count = 3, team = ActorSpawner.Team.Team1 });
        var guard = Spawner(new() { triggers = ["attack"], onlyTriggerOnce = true });
        Begin();
        Assert.Equal((0, 2, 1, 1), (ScriptedMode.Trigger("nothing"), ScriptedMode.Trigger("ATTACK"), ScriptedMode.Trigger("attack"), ScriptedMode.Trigger("Retreat")));
        Assert.Equal((1, 9), (ActorManager.AliveActorsOnTeam(0).Count, ActorManager.AliveActorsOnTeam(1).Count));
        Assert.True(soldiers.hasBeenTriggered && guard.hasBeenTriggered);
    }

    [Fact]
    public void The_fallen_come_back_before_new_ones_are_made()
    {
        Spawner(new() { triggers = ["start"], count = 4 });
        Begin();
        Kill(0, 3);
        ScriptedMode.Trigger("start");
        Assert.Equal((5, 5), (ActorManager.ActorsOnTeam(0).Count, ActorManager.AliveActorsOnTeam(0).Count));
    }

    [Fact]
    public void A_squad_gets_its_weapons_and_its_order()
    {
        var spawner = Spawner(new() { triggers = ["start", "wait"], count = 2 });
        spawner.loadout = [WeaponManager.instance.allWeapons.First(entry => entry.slot == WeaponManager.WeaponSlot.Primary && entry.prefab).name];
        Begin();
        var members = ActorManager.AliveActorsOnTeam(0);
        var squad = members[0].controller.GetSquad()!;
        Assert.Equal((2, null), (squad.members.Count, squad.order));
        Assert.All(members, actor => Assert.Equal(spawner.loadout, actor.weapons.Where(weapon => weapon).Select(weapon => weapon!.weaponEntry!.name)));
        spawner.order = new() { type = Order.OrderType.Attack, target = points[1].Name };
        ScriptedMode.Trigger("wait");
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

    private static ActorSpawner Spawner(ActorSpawner spawner) => new SceneObject("Spawner").Add(spawner);

    private void Begin() => Begin(static () => new SceneObject("Mode").Add<ScriptedMode>(), 0, 0, 1);
}
