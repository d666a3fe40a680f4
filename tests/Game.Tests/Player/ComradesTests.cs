namespace Game.Tests;

/// <summary>The player's men and what they ride in, whatever becomes of him and of each other.</summary>
public sealed class ComradesTests : PlayerCourse
{
    private readonly Vehicle car;

    private static Squad Own => Mind.playerSquad!;

    public ComradesTests()
    {
        GameManager.instance.ingame = true;
        new SceneObject("Orders").Add<OrderManager>().StartGame();
        Spawn();
        car = Park("jeep", new Vector3(0, 0.3f, 9));
    }

    private static AiActorController[] Soldiers(int count, int team = 0) => [.. Enumerable.Range(0, count).Select(i =>
    {
        var actor = ActorManager.CreateAIActor(team);
        actor.SpawnAt(new Vector3(i - 1, 0, 6), Quaternion.Identity);
        return (AiActorController)actor.controller;
    })];

    private static AiActorController[] Comrades(int count)
    {
        var men = Soldiers(count);
        foreach (var man in men)
            man.ChangeToSquad(Own);
        return men;
    }

    private static void Strike(Actor soldier) => soldier.Damage(null, new(5, 600, soldier.CenterPosition(), Vector3.UnitX, 300 * Vector3.UnitX));

    [Theory]
    [InlineData(false, 2)]
    [InlineData(true, 3)]
    public void A_player_whom_a_script_takes_out_of_his_squad_can_lead_others(bool withOne, int men)
    {
        var (former, comrades) = (Own, Comrades(3));
        if (withOne)
            former.SplitSquad([comrades[0].actor, Player]);
        else
            former.RemoveMember(Player);
        comrades[2].ChangeToSquad(Own);
        Assert.Equal((Mind, men), (Own.leader, Own.members.Count));
        Assert.Equal(4, Own.members.Count + former.members.Count);
    }

    /// <summary>As all other crews do. They wait for him when he sits in it himself.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Comrades_flee_from_a_burning_car_unless_the_player_is_in_it(bool withPlayer)
    {
        AiActorController.LoadParameters(2);        // of the others some hesitate for too long
        var men = Comrades(2);
        foreach (var man in men)
            man.actor.EnterVehicle(car);        // as in a mission that begins aboard
        Own.OwnVehicle(car);
        if (withPlayer)
            Assert.True(Player.EnterSeat(car.GetEmptySeat(allowDriverSeat: false)!, kickOutOccupant: false));
        car.Damage(null, car.health);
        Play(car.burnTime - 1);
        Assert.False(car.dead);
        Assert.All(men, man => Assert.Equal(withPlayer, man.actor.IsSeated()));
    }

    /// <summary>The player is thrown out, only changes his seat, or leaves men who are sent somewhere; or the comrade who drives him falls.</summary>
    [Theory]
    [InlineData("blow")]
    [InlineData("seat")]
    [InlineData("key")]
    [InlineData("death")]
    public void Somebody_takes_the_wheel_that_nobody_holds(string cause)
    {
        DrivingGround.Scan();
        var men = Comrades(2);
        if (cause == "death")
        {
            Mind.SquadOrderEnterVehicle(car);
            Play(2);
        }
        Assert.True(Player.EnterSeat(car.GetEmptySeat(allowDriverSeat: true)!, kickOutOccupant: false));
        Play(2);
        var goal = new Vector3(60, 0, 60);
        Mind.SquadOrderGoto(goal);
        switch (cause)
        {
            case "blow": Strike(Player); break;
            case "seat": Player.SwitchSeat(3, swapIfOccupied: false); break;
            case "key": Tap(KestinInput.KeyBinds.Use); break;
            default: car.Driver()!.KillSilently(); break;
        }
        Play(0.5f);
        Assert.Equal((cause == "death" ? 2 : 3, car), (Own.members.Count, Own.squadVehicle));
        var driver = Assert.IsType<AiActorController>(car.Driver()!.controller);
        Assert.Contains(driver, men);
        Assert.True(Vector3.Distance(goal, driver.PathEndPoint()) < 15, $"goes to {driver.PathEndPoint()}");
    }

    /// <summary>A car has to stop before a narrow gate, whether they come to the player or go where he has sent them; a gun does not move at all.</summary>
    [Theory]
    [InlineData("vehicles/jeep", true)]
    [InlineData("vehicles/jeep", false)]
    [InlineData("turrets/machine-gun", true)]
    [InlineData("turrets/machine-gun", false)]
    public void What_leads_no_farther_is_left(string vehicle, bool isCalled)
    {
        foreach (var side in new[] { -1, 1 })
            Box(new Vector3(side * 51, 2, 25), new Vector3(100, 4, 1));
        DrivingGround.Scan();
        car.Object.Destroy();
        var men = Comrades(1);
        Mind.SquadOrderEnterVehicle(Make(vehicle, new Vector3(0, 0.3f, 9)).Get<Vehicle>()!);
        Play(2);
        Assert.True(men[0].actor.IsSeated());
        var goal = new Vector3(0, 0, 70);
        if (isCalled)
        {
            Mind.SetPositionAndRotation(goal, Quaternion.Identity);
            Mind.SquadOrderRegroup();
        }
        else
        {
            Mind.SquadOrderGoto(goal);
        }
        Play(25);
        Assert.True(Vector3.Distance(goal, men[0].actor.Position()) < 10, $"{men[0].actor.Position()} {men[0].actor.seat}");
    }

    /// <summary>The player is far from where cars can go: they get out as near to him as they can.</summary>
    [Fact]
    public void They_drive_as_far_as_the_way_leads()
    {
        DrivingGround.Scan();
        var men = Comrades(1);
        Mind.SquadOrderEnterVehicle(car);
        Play(2);
        Mind.SetPositionAndRotation(new Vector3(0, 0, 195), Quaternion.Identity);
        Play(15);
        Assert.Equal((true, false), (car.Transform.Position.Z > 60, men[0].actor.IsSeated()));
    }

    /// <summary>Nobody climbs into a wreck again and again, and no squad claims it.</summary>
    [Fact]
    public void Out_of_a_sunk_car_all_follow_him()
    {
        var men = Comrades(3);
        Player.EnterSeat(car.seats[0], kickOutOccupant: false);
        Play(2);
        Assert.True(car.IsFull());
        var sea = new SceneObject("Sea");
        sea.Transform.Position = new Vector3(0, 20, 0);
        sea.Add<WaterLevel>();
        Play(3);
        Assert.All(men, man => Assert.Equal((Own, false, false), (man.squad, man.HasTargetVehicle(), man.actor.IsSeated())));
        Assert.Equal((null, null), (Own.squadVehicle, car.claimingSquad));
    }

    /// <summary>Missions and scripts put soldiers into vehicles. The player leads them like those who got in by themselves.</summary>
    [Fact]
    public void A_crew_that_began_in_its_car_gets_out_when_told()
    {
        var crew = Soldiers(2);
        _ = new Squad([.. crew], squadVehicle: car) { allowRequestNewOrders = false };
        foreach (var man in crew)
            man.actor.EnterVehicle(car);
        Assert.Equal(2, car.reservedSeats);
        crew[0].ChangeToSquad(Own);
        Assert.Equal((false, true), (crew[0].actor.IsSeated(), crew[1].actor.IsSeated()));
        car.CommandeerBySquad(Own);
        Own.PlayerOrderExitVehicle(car);
        Assert.Equal((false, 0), (crew[1].actor.IsSeated(), car.reservedSeats));
    }

    /// <summary>
    /// A soldier who drives the player goes on sitting there; one who drives without him gets out and comes. The other soldier stays
    /// seated, also when the player changes his seat. When he is called, too, the car belongs to the player's squad, and nobody leaves it
    /// when the player is thrown out.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_is_called_stays_beside_the_player(bool rides)
    {
        var crew = Soldiers(2);
        var theirs = new Squad([.. crew], squadVehicle: car) { allowRequestNewOrders = false };
        Play(3);
        Assert.True(theirs.EveryoneSeatedInSquadVehicle());
        if (rides)
            Player.EnterSeat(car.seats[2], kickOutOccupant: false);
        crew[0].ChangeToSquad(Own);
        Assert.Equal(rides, crew[0].actor.IsDriver());
        Player.SwitchSeat(3, swapIfOccupied: false);
        Play(0.5f);
        Assert.Equal((rides, true, theirs), (crew[0].actor.IsDriver(), crew[1].actor.IsSeated(), crew[1].squad));
        crew[1].ChangeToSquad(Own);
        Strike(Player);
        Play(1);
        Assert.Equal((rides, rides), (crew[0].actor.IsSeated(), crew[1].actor.IsSeated()));
    }

    /// <summary>While he follows, a comrade looks for his next place beside the player again and again.</summary>
    [Fact]
    public void He_obeys_also_while_he_looks_for_another_way()
    {
        DrivingGround.Scan();
        var men = Comrades(1);
        men[0].Goto(new Vector3(-30, 0, -30));
        var goal = new Vector3(30, 0, 30);
        Mind.SquadOrderGoto(goal);
        Play(1);
        Assert.True(Vector3.Distance(goal, men[0].PathEndPoint()) < 5, $"goes to {men[0].PathEndPoint()}");
    }

    [Theory]
    [InlineData("grenade")]
    [InlineData("fight")]
    [InlineData("wreck")]
    public void They_get_to_where_he_sent_them_whatever_comes_between(string what)
    {
        DrivingGround.Scan();
        var men = Comrades(2);
        foreach (var man in men)
        {
            man.actor.isInvulnerable = true;
            if (what == "wreck")
                man.actor.EnterVehicle(car);
        }
        var goal = new Vector3(0, 0, 60);
        Mind.SquadOrderGoto(goal);
        Play(2);
        if (what == "wreck")
            car.Die(null);
        foreach (var man in men)
            if (what == "grenade")
                man.FleeAndDiveFrom(man.actor.Position() + 5 * Vector3.UnitZ, diveTime: 1, diveRange: 2);
            else if (what == "fight")
                man.Goto(man.actor.Position() + 2 * Vector3.UnitX);       // as he does to be a harder target
        Play(20);
        Assert.All(men, man => Assert.True(Vector3.Distance(goal, man.actor.Position()) < 10, $"{man.actor.Position()}"));
    }

    /// <summary>
    /// When the player was alone, his last order to go somewhere does not count for the first man. Whoever joins men that hold a place
    /// holds it, too.
    /// </summary>
    [Fact]
    public void The_first_who_joins_him_follows()
    {
        Mind.SquadOrderGoto(new Vector3(30, 0, 30));
        Comrades(1);
        Assert.Equal((true, false), (Own.shouldFollow, Own.IsSentSomewhere));
        Mind.SquadOrderGoto(new Vector3(30, 0, 30));
        Comrades(1);
        Assert.Equal((false, true), (Own.shouldFollow, Own.IsSentSomewhere));
    }

    /// <summary>A stranger who has to make room for the player goes on by himself, a comrade stays with him.</summary>
    [Theory]
    [InlineData(true, 5)]
    [InlineData(false, 1)]
    public void Who_finds_no_seat_walks(bool isComrade, int following)
    {
        var men = isComrade ? Comrades(4) : Soldiers(4);
        var squad = isComrade ? Own : new Squad([.. men], squadVehicle: car) { allowRequestNewOrders = false };
        if (isComrade)
            Mind.SquadOrderEnterVehicle(car);
        Play(3);
        Assert.True(car.IsFull());
        var former = (AiActorController)car.seats[2].occupant!.controller;
        Player.EnterSeat(car.seats[2], kickOutOccupant: true);
        Assert.Equal((isComrade, false, following), (former.squad == squad, former.HasTargetVehicle(), Own.members.Count));
    }

    /// <summary>He takes the wheel of a car that others walk to: friends join him, enemies give it up.</summary>
    [Theory]
    [InlineData(0, 4)]
    [InlineData(1, 1)]
    public void Nobody_joins_an_enemy(int team, int following)
    {
        var men = Soldiers(3, team);
        var squad = new Squad([.. men], squadVehicle: car);
        Player.EnterSeat(car.seats[0], kickOutOccupant: false);
        Assert.Equal((following, Own), (Own.members.Count, car.claimingSquad));
        Assert.Equal((team == 1, null), (men[0].squad == squad, squad.squadVehicle));
        Assert.Equal(team == 0, men[0].HasTargetVehicle());
    }

    /// <summary>What the player may tell men to do at a vehicle: his own to get out, others to hand it over, and anybody to get in when it is empty.</summary>
    [Fact]
    public void The_sign_at_a_car_says_whose_it_is()
    {
        var men = Comrades(2);
        Mind.SquadOrderEnterVehicle(car);
        Play(2);
        Assert.Equal(SquadOrderPoint.ObjectiveType.Exit, car.squadOrderPoint!.type);
        Player.KillSilently();
        Assert.Equal(SquadOrderPoint.ObjectiveType.Commandeer, car.squadOrderPoint.type);
        Player.SpawnAt(Vector3.Zero, Quaternion.Identity, Mind.GetLoadout());
        men[0].ChangeToSquad(Own);
        men[1].ChangeToSquad(Own);
        Mind.SquadOrderEnterVehicle(car);
        Play(3);
        Assert.Equal(SquadOrderPoint.ObjectiveType.Exit, car.squadOrderPoint.type);
        Own.OwnVehicle(Park("jeep", new Vector3(8, 0.3f, 9)));
        Play(0.1f);
        Assert.Equal((SquadOrderPoint.ObjectiveType.Exit, car), (car.squadOrderPoint.type, Own.squadVehicle));
        foreach (var man in men)
            man.actor.KillSilently();
        Play(0.1f);
        Assert.Equal(SquadOrderPoint.ObjectiveType.Enter, car.squadOrderPoint.type);
    }

    /// <summary>His men ride in one car, and he takes over another one with its crew.</summary>
    [Fact]
    public void Both_cars_of_his_squad_keep_their_passengers()
    {
        var men = Comrades(2);
        Mind.SquadOrderEnterVehicle(car);
        Play(2);
        var crew = Soldiers(2);
        var other = Park("jeep", new Vector3(8, 0.3f, 9));
        _ = new Squad([.. crew], squadVehicle: other) { allowRequestNewOrders = false };
        foreach (var man in crew)
            man.actor.EnterVehicle(other);
        other.CommandeerBySquad(Own);
        Play(2);
        Assert.Equal((5, true), (Own.members.Count, Own.aiMembers.TrueForAll(static man => man.actor.IsSeated())));
        Assert.Equal(SquadOrderPoint.ObjectiveType.Exit, car.squadOrderPoint!.type);
        Own.PlayerOrderExitVehicle(car);
        Assert.Equal(SquadOrderPoint.ObjectiveType.Enter, car.squadOrderPoint.type);
        men[0].actor.EnterSeat(car.seats[0], kickOutOccupant: false);
        Assert.Equal(SquadOrderPoint.ObjectiveType.Exit, car.squadOrderPoint.type);
    }

    /// <summary>The helicopter that fetches a mission's squad stays with its crew. A sign on it would be an order that nobody carries out.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void No_sign_offers_what_he_cannot_take_over(bool canBeTaken)
    {
        car.canBeTakenOverByPlayerSquad = canBeTaken;
        _ = new Squad([.. Soldiers(2, team: 0)], squadVehicle: car);
        Assert.Equal(canBeTaken, car.squadOrderPoint!.Enabled);
    }

    /// <summary>A crew hands its vehicle over by getting out of it. In the air nobody could take its place.</summary>
    [Theory]
    [InlineData(1, true)]
    [InlineData(60, false)]
    public void The_map_offers_only_vehicles_that_can_be_had(float height, bool isOffered)
    {
        GameManager.instance.ingameUiPrefab!.Copy();
        var eye = new SceneObject("Eye") { Transform = { Position = new(0, 400, 0), Rotation = Maths.FromAngles(90, 0, 0) } };
        eye.Add<Camera>();
        eye.Add<MinimapCamera>();
        var helicopter = Make("vehicles/helicopter-transport", new Vector3(30, height, 30)).Get<Vehicle>()!;
        Play(0.1f);
        StrategyUi.Show();
        StrategyUi.OpenContextMenuAtWorldPoint(new Vector3(30, 0, 30));
        Play(0.1f);
        Assert.Equal(isOffered, IsOffered());
        // He thinks for too long: the enemy would be thrown out by his order.
        Assert.True(Soldiers(1, team: 1)[0].actor.EnterSeat(helicopter.seats[0], kickOutOccupant: false));
        Play(0.1f);
        Assert.False(IsOffered());

        static bool IsOffered() => StrategyUi.instance!.dropdownButtons[3].Object.IsActive;
    }

    /// <summary>They wait on the ground until he sends them away, stay aboard when he gets into a car, and land near him when he calls them back.</summary>
    [Fact]
    public void His_men_bring_their_helicopter_back()
    {
        DrivingGround.Scan();
        var men = Comrades(2);
        var helicopter = (Helicopter)Park("helicopter-transport", new Vector3(0, 0.3f, 25));
        Mind.SquadOrderEnterVehicle(helicopter);
        Play(12);
        Assert.Equal((true, false), (men[0].actor.IsSeated(), helicopter.isAirborne));
        Mind.SquadOrderGoto(new Vector3(0, 0, 90));
        Play(12);
        Assert.True(helicopter.isAirborne);
        Player.EnterSeat(car.seats[0], kickOutOccupant: false);
        Mind.SquadOrderRegroup();
        Play(30);
        Assert.All(men, man => Assert.True(helicopter.SeatsActor(man.actor)));
        Assert.Equal((false, helicopter.maxHealth), (helicopter.isAirborne, helicopter.health));
        Assert.InRange(Vector3.Distance(helicopter.Transform.Position, Player.Position()), 15, 45);
        Player.EnterSeat(helicopter.seats[3], kickOutOccupant: false);
        Play(15);
        Assert.True(helicopter.isAirborne && helicopter.Transform.Position.Z < 60, $"{helicopter.Transform.Position}");     // not back to where they were sent
    }

    /// <summary>He drives a car, and they fly above him. Without him they go on in what they sit in, instead of jumping out to fetch his car.</summary>
    [Fact]
    public void After_his_death_they_fly_on()
    {
        var men = Comrades(2);
        var helicopter = Park("helicopter-transport", new Vector3(0, 60, 0));
        foreach (var man in men)
            man.actor.EnterVehicle(helicopter);
        Play(0.5f);
        Player.EnterSeat(car.seats[0], kickOutOccupant: false);
        Player.KillSilently();
        men[0].squad!.MoveTo(new Vector3(0, 0, 90));
        Assert.Equal((men[0].squad, SquadOrderPoint.ObjectiveType.Commandeer), (helicopter.claimingSquad, helicopter.squadOrderPoint!.type));
        Assert.All(men, static man => Assert.True(man.actor.IsSeated()));
    }

    /// <summary>It has come down between rocks, and does not move at full throttle.</summary>
    [Fact]
    public void They_get_out_of_a_helicopter_that_is_wedged_in()
    {
        var man = Comrades(1)[0];
        var helicopter = Park("helicopter-transport", new Vector3(0, 0.3f, 25));
        man.actor.EnterVehicle(helicopter);
        helicopter.rigidbody!.IsKinematic = true;
        Mind.SquadOrderGoto(new Vector3(0, 0, 90));
        Play(5);
        Assert.True(man.actor.IsSeated());
        Play(10);
        Assert.False(man.actor.IsSeated());
    }

    /// <summary>It cannot land beside him. It circles over him instead, not over the place to which it was sent before.</summary>
    [Fact]
    public void A_plane_that_is_called_back_comes_over_him()
    {
        var men = Comrades(1);
        var plane = Park("plane-attack", new Vector3(0, 150, 0));
        men[0].actor.EnterSeat(plane.seats[0], kickOutOccupant: false);
        Mind.SquadOrderGoto(new Vector3(0, 0, 150));
        Play(1);
        Assert.InRange(men[0].flightTargetPosition.Z, 130, 170);
        Mind.SquadOrderRegroup();
        Play(1);
        Assert.True(Vector3.Distance(men[0].flightTargetPosition, Player.Position()) < 1);
    }

    /// <summary>A press may last just as long as a tap; then he has not chosen anything yet.</summary>
    [Fact]
    public void What_he_chose_last_is_no_choice_now()
    {
        Content.Load<Template>("screens/match/orders")!.Make();
        var chosen = 0;
        var point = new SceneObject("Point").Add(new SquadOrderPoint { OnIssue = () => chosen++ });
        point.Transform.Position = Mind.fpCamera.Transform.Position + 20 * Mind.fpCamera.Transform.Forward;
        Play(0.1f);
        Press(KestinInput.KeyBinds.Call);
        Play(0.5f);
        Release(KestinInput.KeyBinds.Call);
        Play(1);
        Assert.Equal(1, chosen);
        point.Enabled = false;
        for (var frames = 8; frames < 18; frames++)
        {
            Press(KestinInput.KeyBinds.Call);
            PlayAt(frames / 60f, 60);
            Release(KestinInput.KeyBinds.Call);
            Play(0.1f);
        }
        Assert.Equal(1, chosen);
    }
}
