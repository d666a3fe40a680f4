/*
 * Plays squads with cars, aircraft and mounted guns through whole orders: getting in, fighting,
 * losing men or the vehicle, and going on. Flag makes the points between which orders lead,
 * Prepare starts the order manager and the navigation, and Crew adds a vehicle and a squad that is
 * founded with its order. Flags must exist before Prepare, which ties the spawn points of that
 * moment to their navmeshes. After that the tests change one thing, let time run and read the
 * state of squad and vehicle.
 */
namespace Game.Tests;

/// <summary>Squads and the vehicles that carry them.</summary>
public sealed class SquadVehicleTests : DrivingGround
{
    public SquadVehicleTests() => GameManager.instance.ingame = true;

    /// <summary>
    /// Appends itself to the spawn points by building a new array, so flags of one test add up. As
    /// canCapture is off, the test that needs another owner sets it by hand.
    /// </summary>
    private static CapturePoint Flag(float z, int owner)
    {
        var flag = new SceneObject("Flag").Add(new CapturePoint { owner = owner, canCapture = false });
        flag.Transform.Position = new Vector3(0, 0, z);
        ActorManager.instance.spawnPoints = [.. ActorManager.instance.spawnPoints, flag];
        return flag;
    }

    private static void Prepare()
    {
        new SceneObject("Orders").Add<OrderManager>().StartGame();
        Scan();
        PathfindingManager.instance!.FindClosestNavmeshesToSpawnPoints();
    }

    /// <summary>
    /// The ground is scanned before the vehicle is put on it. The men stand 4 m behind its place,
    /// side by side from x = -1, and still have to get in: founding the squad seats nobody.
    /// </summary>
    private static (Squad, Vehicle) Crew(string template, int men, Order order)
    {
        Prepare();
        var vehicle = Put(template);
        var squad = new Squad([.. Enumerable.Range(0, men).Select(i => Soldier(i - 1, -4).controller)], order.source, order, vehicle);
        return (squad, vehicle);
    }

    /// <summary>The driver stays at the wheel meanwhile.</summary>
    [Fact]
    public void Passengers_fight_on_foot_and_are_fetched()
    {
        var (home, flag) = (Flag(-20, 0), Flag(0, 1));
        var (squad, car) = Crew("jeep", 3, new Order(Order.OrderType.Attack, home, flag, enabled: true));
        Play(6);
        // The car starts right at the enemy flag, so the men are out within six seconds. One man
        // seated, and the leader as driver, means that the two others are on foot.
        Assert.Equal((true, car.Driver(), 1), (squad.outsideTransportVehicle, squad.leader!.actor, squad.members.Count(man => man.actor.seat)));
        Assert.False(squad.OrderIsDone());
        // Must come before the flag changes hands: the order is then done, and a new one would
        // send the squad away before the passengers are fetched.
        squad.allowRequestNewOrders = false;
        flag.owner = 0;
        Play(8);
        Assert.Equal((false, false, true), (squad.outsideTransportVehicle, squad.pickingUpPassengers, squad.EveryoneSeatedInSquadVehicle()));
        Assert.True(squad.OrderIsDone());
    }

    /// <summary>The leader sits behind and falls. A comrade lets the next one drive; the player or a stranger, with whom they only ride, keeps the wheel.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_new_leader_takes_the_wheel_from_a_comrade_only(bool isComrade)
    {
        var (home, flag) = (Flag(-20, 0), Flag(75, 1));
        Prepare();
        var car = Put("jeep");
        var men = Enumerable.Range(0, 3).Select(i => Soldier(i - 1, -4)).ToArray();
        for (var i = 0; i < men.Length; i++)
            men[i].EnterSeat(car.seats[i], kickOutOccupant: false);
        // The second man is named first and so leads, though the first has seat 0 and with it the
        // wheel. In the other case the driver is left out and belongs to no squad of theirs.
        var squad = new Squad(isComrade ? [men[1], men[2], men[0]] : [men[1], men[2]]);
        squad.OwnVehicle(car);
        Hit(men[1], 1000, 0);
        squad.AssignOrder(new Order(Order.OrderType.Attack, home, flag, enabled: true));
        Play(8);
        Assert.Equal(isComrade ? men[2] : men[0], car.Driver());
        // With a comrade at the wheel the new leader takes over and the car gets on its way to the
        // flag at 75. With a stranger it stays short of 20, and the new leader keeps a seat in it.
        Assert.Equal((isComrade, true), (car.Transform.Position.Z > 20, men[2].seat));
    }

    /// <summary>A script makes a squad of them while they are on their way to the car of the old one.</summary>
    [Fact]
    public void Who_joins_another_squad_no_longer_gets_into_the_car_of_the_last_one()
    {
        var (home, flag) = (Flag(-20, 0), Flag(75, 1));
        var (squad, car) = Crew("jeep", 3, new Order(Order.OrderType.Attack, home, flag, enabled: true));
        var leaving = squad.aiMembers[2];
        squad.EnterVehicle(car);
        Assert.Equal(car, leaving.targetVehicle);
        _ = SquadProxy.Create([leaving.actor]);
        // Of three men bound for the car two remain, so the seat of the one who left must be given
        // free along with his target.
        Assert.Equal((false, 2), (leaving.HasTargetVehicle(), car.reservedSeats));
    }

    /// <summary>He lives, and runs about below; the others are wanted elsewhere.</summary>
    [Fact]
    public void Nobody_in_the_air_waits_for_a_man_who_fell_out()
    {
        var (home, flag, other) = (Flag(-20, 0), Flag(400, 1), Flag(-400, 1));
        var (squad, _) = Crew("helicopter-transport", 4, new Order(Order.OrderType.Attack, home, flag, enabled: true));
        Play(6);
        Assert.True(squad.EveryoneSeatedInSquadVehicle());
        var fallen = squad.aiMembers[3];
        fallen.actor.LeaveSeat(forcedByFallingOver: false);
        // Puts him alive on the ground beside the start. The new order then leads the opposite
        // way, and the squad has to drop him to carry it out with three.
        fallen.actor.SpawnAt(new Vector3(10, 0, 0), Quaternion.Identity);
        squad.AssignOrder(new Order(Order.OrderType.Attack, home, other, enabled: true));
        Play(2);
        Assert.Equal((3, true), (squad.members.Count, squad.isCarryingOutOrder));
        Assert.NotEqual(squad, fallen.squad);
    }

    /// <summary>A vehicle that only roams takes no points, and its squad must not try to.</summary>
    [Fact]
    public void A_roaming_vehicle_hunts_from_point_to_point()
    {
        var (home, flag) = (Flag(-20, 0), Flag(80, 1));
        var (squad, car) = Crew("jeep", 2, new Order(Order.OrderType.Attack, home, flag, enabled: true));
        // Changed after the order to attack was given, so the squad itself has to turn that order
        // into one to roam.
        car.aiType = Vehicle.AiType.Roam;
        Play(6);
        Assert.Equal(Order.OrderType.Roam, squad.order!.type);
        Assert.Contains(new[] { home, flag }, point => Vector3.Distance(squad.leader!.PathEndPoint(), point.Transform.Position) <= 25);
        car.Die(null);
        Play(1);
        Assert.False(squad.HasSquadVehicle());
    }

    /// <summary>Each order to defend lasts some seconds only.</summary>
    [Theory]
    [InlineData(Order.OrderType.Defend, true)]
    [InlineData(Order.OrderType.Attack, false)]
    [InlineData(Order.OrderType.Repair, false)]
    public void A_gunner_keeps_his_gun_while_his_squad_defends(Order.OrderType next, bool stays)
    {
        var (home, flag) = (Flag(0, 0), Flag(75, 1));
        Prepare();
        foreach (var x in new[] { 0, 4 })
        {
            var spawner = new SceneObject("Gun").Add(new TurretSpawner { prefab = Content.Load<Template>("prefabs/turrets/machine-gun")!.Root });
            spawner.Transform.Position = new Vector3(x, 0, 0);
            home.turretSpawners.Add(spawner);
            spawner.SpawnTurrets();
            spawner.ActivateTurret(0);
        }
        var gunner = Soldier(0, -2);
        var squad = new Squad([gunner.controller], home, new Order(Order.OrderType.Defend, home, home, enabled: true)) { allowRequestNewOrders = false };
        Play(3);
        Assert.True(gunner.seat);
        // Damages the other gun, the one at x = 4, so that there is something to repair at this
        // point when that order comes.
        home.turretSpawners[1].GetActiveTurret()!.Damage(null, 200);
        squad.AssignOrder(new Order(next, home, next == Order.OrderType.Attack ? flag : home, enabled: true));
        Play(0.5f);
        Assert.Equal(stays, gunner.IsSeated());
    }

    /// <summary>Scripts send squads to places where there is no point. A gunship hunts there, and does not roam about elsewhere.</summary>
    [Theory]
    [InlineData(null)]
    [InlineData("helicopter-attack")]
    public void An_attack_on_a_place_lasts_until_the_squad_is_there(string? template)
    {
        Prepare();
        var order = new Order(Order.OrderType.Attack, null!, null, enabled: true);
        order.SetOverrideTargetPosition(new Vector3(0, 0, 30));
        var squad = new Squad([Soldier(0, -4).controller], null, order, template is null ? null : Put(template));
        Play(2);
        // After two seconds the order must still be the same one with its place: neither taken as
        // done for want of a target point nor replaced by another.
        Assert.Equal((true, order.overrideTargetPosition), (squad.order?.hasOverrideTargetPosition, squad.order?.overrideTargetPosition));
        Play(12);
        Assert.True(squad.leader!.actor.Position().Z > 15);
    }

    /// <summary>Scripts give such orders.</summary>
    [Fact]
    public void Who_is_sent_about_from_nowhere_finds_no_vehicle_there()
    {
        var squad = new Squad([Soldier(0).controller], null, new Order(Order.OrderType.Roam, null!, null, enabled: true));
        Assert.Equal((Order.OrderType.Roam, false), (squad.order!.type, squad.HasSquadVehicle()));
    }

    /// <summary>Their side holds no place any more, so there is nothing to attack or defend from.</summary>
    [Fact]
    public void A_crew_without_an_order_leaves_its_burning_car()
    {
        Prepare();
        var car = Put("jeep");
        var squad = new Squad([Soldier(0, -4).controller, Soldier(1, -4).controller], squadVehicle: car);
        squad.EnterVehicle(car);
        Play(3);
        Assert.Equal((true, null), (squad.EveryoneSeatedInSquadVehicle(), squad.order));
        AiActorController.LoadParameters(2);        // of the others some hesitate for too long
        car.Damage(null, car.health);
        // Losing all its health sets the car on fire and does not destroy it at once. One second
        // before the fire has run its time the car must still exist, and both men must be out.
        Play(car.burnTime - 1);
        Assert.Equal((false, true), (car.dead, car.IsEmpty()));
    }

    [Fact]
    public void A_car_that_was_locked_meanwhile_is_given_up()
    {
        var (home, flag) = (Flag(-20, 0), Flag(80, 1));
        var (squad, car) = Crew("jeep", 2, new Order(Order.OrderType.Attack, home, flag, enabled: true));
        // Locked only after the squad has claimed it and before anyone sits in it. The claim must
        // be dropped on both sides, and the leader goes on by a path of his own.
        car.isLocked = true;
        Play(3);
        Assert.Equal((false, null), (squad.HasSquadVehicle(), car.claimingSquad));
        Assert.True(squad.leader!.HasPath());
    }
}
