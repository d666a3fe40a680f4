namespace Game.Tests;

/// <summary>Bots at the wheel: they follow their way, spare their friends, and free a vehicle that is stuck or leave it.</summary>
public sealed class DriverTests : DrivingGround
{
    public DriverTests() => GameManager.instance.ingame = true;

    /// <summary>Past the ends of two walls, also on slow machines.</summary>
    [Theory]
    [InlineData("jeep", 60, 25)]
    [InlineData("jeep", 15, 25)]
    [InlineData("quad", 60, 25)]
    [InlineData("carrier", 60, 30)]
    [InlineData("tank", 60, 40)]
    public void Follows_his_way(string template, float fps, float seconds)
    {
        Block(new Vector3(-35, 1, 15), new Vector3(80, 2, 2));
        Block(new Vector3(35, 1, 45), new Vector3(80, 2, 2));
        Scan();
        var (car, driver) = Drive(template, 0, -20);
        Play(2);
        driver.Goto(new Vector3(0, 0, 65));
        Play(seconds, fps);
        Assert.False(driver.HasPath());
        Assert.True(Vector3.Distance(car.Transform.Position.ToGround(), new Vector3(0, 0, 65)) < 10, $"he stands at {car.Transform.Position}");
        Assert.True(car.Velocity().Length() < 0.5f);
        Assert.Equal(car.maxHealth, car.health);
    }

    [Theory]
    [InlineData(0, 26, true)]
    [InlineData(0, 30, true)]
    [InlineData(0, 34, true)]
    [InlineData(1, 30, false)]
    public void Spares_friends_only(int team, float z, bool isSpared)
    {
        var (_, driver) = Drive("jeep");
        var man = Soldier(0, z, team: team);
        driver.GotoDirect(new Vector3(0, 0, 60));
        Play(8);
        Assert.Equal(isSpared, !man.dead && man.health > 99);
    }

    /// <summary>He runs across the road from so many metres beside it; when he is before the bumper it is too late to brake.</summary>
    [Theory]
    [InlineData(24)]
    [InlineData(32)]
    public void Brakes_for_a_friend_who_runs_across(float from)
    {
        var (_, driver) = Drive("jeep");
        var runner = Mind(Soldier(from, 40));
        driver.GotoDirect(new Vector3(0, 0, 90));
        runner.GotoDirect(new Vector3(-20, 0, 40));
        Play(13);
        Assert.Equal(100, runner.actor.health);
        Assert.True(driver.actor.Position().Z > 60);
    }

    /// <summary>Back, forward and a new way, three times; the fourth time he leaves it where it is.</summary>
    [Fact]
    public void Gives_up_a_car_that_stays_stuck()
    {
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            Block(new Vector3(0, 1, 3.2f * side), new Vector3(12, 2, 1));
            Block(new Vector3(2 * side, 1, 0), new Vector3(1, 2, 6));
        }
        Scan();
        var (car, driver) = Drive("jeep");
        _ = new Squad([driver]);
        driver.GotoDirect(new Vector3(0, 0, 60));
        Play(14);
        Assert.False(car.stuck);
        Play(10);
        Assert.True(car.stuck);
        Assert.False(driver.actor.seat);
    }

    /// <summary>The ways know nothing of a post: whoever has run into it remembers it for the next try.</summary>
    [Theory]
    [InlineData("jeep", 15, 60)]
    [InlineData("quad", 15, 60)]
    [InlineData("tank", 15, 60)]
    [InlineData("jeep", -9, -40)]
    [InlineData("quad", -9, -40)]
    public void Goes_round_what_he_ran_into(string template, float post, float goal)
    {
        Scan();
        Block(new Vector3(0.1f, 2, post), new Vector3(0.6f, 4, 0.6f));
        var (car, driver) = Drive(template);
        Play(2);
        driver.Goto(new Vector3(0, 0, goal));
        Play(28);
        Assert.False(car.stuck);
        Assert.True(MathF.Abs(car.Transform.Position.Z - goal) < 15, $"he stands at {car.Transform.Position}");
    }

    /// <summary>Where its corners touch something it first has to back out.</summary>
    [Theory]
    [InlineData("tank")]
    [InlineData("carrier")]
    public void Backs_out_where_it_cannot_turn(string template)
    {
        Scan();
        foreach (var side in (ReadOnlySpan<float>)[-2.4f, 2.4f])
            Block(new Vector3(side, 1, 2), new Vector3(0.6f, 2, 1.6f));
        var (car, driver) = Drive(template);
        Play(2);
        driver.Goto(new Vector3(-50, 0, 0));
        Play(25);
        Assert.False(car.stuck);
        Assert.True(car.Transform.Position.X < -30, $"it stands at {car.Transform.Position}");
    }

    /// <summary>
    /// Turning on the spot takes longer than a stuck vehicle is given, also when its way lies neither to the left nor to the right.
    /// </summary>
    [Theory]
    [InlineData(-2)]
    [InlineData(0)]
    public void A_tank_that_turns_round_is_not_stuck(float x)
    {
        Scan();
        var (tank, driver) = Drive("tank");
        Play(2);
        driver.GotoDirect(new Vector3(x, 0, -40));
        driver.walking.lastWaypoint = tank.Transform.Position;
        for (var time = 0f; time < 8; time += 0.1f)
        {
            Play(0.1f);
            Assert.False(driver.driving.forceAntiStuckReverse);
        }
        Assert.True(tank.Transform.Position.Z < -10);
    }

    /// <summary>A car that climbs a wall and falls back, again and again, moves all the time and still gets nowhere.</summary>
    [Fact]
    public void Gives_up_a_car_that_rocks_to_and_fro()
    {
        var (car, driver) = Drive("jeep");
        _ = new Squad([driver]);
        driver.GotoDirect(new Vector3(0, 0, 60));
        for (var time = 0f; time < 25 && !car.stuck; time += 1 / 60f)
        {
            car.rigidbody!.Velocity = new Vector3(0, car.rigidbody.Velocity.Y, 3 * MathF.Cos(3 * time));
            Play(1 / 60f);
        }
        Assert.True(car.stuck);
        Assert.False(driver.actor.seat);
    }

    /// <summary>A driver and a gunner who hunt somebody that cannot die.</summary>
    private static (Vehicle, AiActorController Driver, AiActorController Gunner, Actor Quarry) Hunt(string template, float quarryAt)
    {
        Scan();
        var (car, driver) = Drive(template, 0, -10);
        var gunner = Mind(Soldier(3, -10));
        gunner.actor.EnterSeat(car.seats[1], kickOutOccupant: false);
        var quarry = Mind(Soldier(0, quarryAt - 10, team: 1));
        quarry.actor.isInvulnerable = true;
        var hunters = new Squad([driver, gunner], squadVehicle: car) { autoAssignNewOrders = false, allowRequestNewOrders = false };
        hunters.AssignOrder(new Order(Order.OrderType.Attack, null!, null, enabled: true) { targetSquad = new Squad([quarry]) });
        return (car, driver, gunner, quarry.actor);
    }

    /// <summary>
    /// The vehicle stops where its gun reaches the quarry, but its shells would not burst among its own crew, whether it comes from afar or
    /// was surprised.
    /// </summary>
    [Theory]
    [InlineData("carrier", 90, 20)]
    [InlineData("carrier", 9, 20)]
    [InlineData("carrier", -9, 20)]
    [InlineData("jeep-gun", 90, 10)]
    public void A_hunter_stops_where_he_can_shoot(string template, float quarryAt, float least)
    {
        var (car, _, _, quarry) = Hunt(template, quarryAt);
        Play(16);
        Assert.InRange(Vector3.Distance(car.Transform.Position, quarry.Position()), least + car.avoidanceSize.Y / 2, 50);
        Assert.True(car.Velocity().Length() < 1);
    }

    /// <summary>The driver has seen the quarry; his gunner, who looked elsewhere, turns to it.</summary>
    [Fact]
    public void A_hunter_shows_his_quarry_to_the_gunner()
    {
        var (_, _, gunner, quarry) = Hunt("jeep-gun", -18);
        gunner.DisableAutoLookAround(60);
        Play(5);
        Assert.Equal(quarry, gunner.target);
    }

    /// <summary>Nobody is left at the gun: the driver does not wait before his enemy with his hand on the horn.</summary>
    [Fact]
    public void A_hunter_without_gunner_fights_on_foot()
    {
        var (car, driver, gunner, _) = Hunt("jeep-gun", 90);
        Play(3);
        Assert.True(driver.actor.seat);
        Hit(gunner.actor, 1000, 0);
        Play(6);
        Assert.Equal((false, false, true), (driver.actor.seat, car.stuck, driver.HasPath()));
    }

    /// <summary>The leader drives, the others sit behind him; whoever finds no seat goes on as a squad of his own.</summary>
    [Fact]
    public void A_squad_gets_in()
    {
        var car = Put("jeep");
        var men = Enumerable.Range(0, 5).Select(i => Mind(Soldier(i - 2, -4))).ToList();
        var squad = new Squad([.. men], squadVehicle: car);
        men.ForEach(man => man.GotoAndEnterVehicle(car));
        Play(3);
        Assert.Equal(men[0].actor, car.Driver());
        Assert.True(car.IsFull());
        var left = Assert.Single(men, man => !man.actor.seat);
        Assert.NotEqual(squad, left.squad);
        Assert.Equal(4, car.reservedSeats);
        men[0].LeaveVehicle(isMovementOverride: false);
        Assert.Equal(3, car.reservedSeats);
    }

    /// <summary>The soldier waits until the car slows down.</summary>
    [Theory]
    [InlineData(14, false)]
    [InlineData(3, true)]
    public void Into_a_car_that_drives_past(float speed, bool getsIn)
    {
        var (car, driver) = Drive("jeep");
        var passenger = Mind(Soldier(2.5f, 25));
        driver.GotoDirect(new Vector3(0, 0, 200));
        Play(1);
        passenger.GotoAndEnterVehicle(car);
        for (var i = 0; i < 600 && car.Transform.Position.Z < 35; i++)
        {
            car.rigidbody!.Velocity = new Vector3(0, car.rigidbody.Velocity.Y, speed);
            Play(1 / 60f);
        }
        Assert.Equal(getsIn, passenger.actor.seat);
    }

    /// <summary>
    /// The answer to his search for a path comes when he sits already: he must not set out on that path when he gets out again.
    /// </summary>
    [Fact]
    public void Who_gets_in_forgets_where_he_wanted_to_walk()
    {
        Scan();
        var (car, _) = Drive("jeep");
        var passenger = Mind(Soldier(2));
        passenger.Goto(new Vector3(40, 0, 40));
        passenger.actor.EnterSeat(car.seats[1], kickOutOccupant: false);
        Play(1);
        passenger.LeaveVehicle(isMovementOverride: false);
        Assert.False(passenger.HasPath());
        passenger.Goto(new Vector3(-40, 0, 40));
        Play(1);
        Assert.True(passenger.HasPath());
    }

    /// <summary>On a bridge with room for both.</summary>
    [Theory]
    [InlineData("jeep", "jeep")]
    [InlineData("tank", "jeep")]
    public void Two_who_meet_pass_each_other(string one, string other)
    {
        foreach (var side in (ReadOnlySpan<float>)[-4.8f, 4.8f])
            Block(new Vector3(side, 0.4f, 35), new Vector3(0.4f, 0.8f, 16));
        var (first, there) = Drive(one);
        var (second, back) = Drive(other, 0, 70);
        second.Transform.SetPlace(new Vector3(0, 0.3f, 70), Maths.FromAngles(0, 180, 0));
        there.GotoDirect(new Vector3(0, 0, 90));
        back.GotoDirect(new Vector3(0, 0, -20));
        Play(16);
        Assert.Equal((first.maxHealth, second.maxHealth), (first.health, second.health));
        Assert.Equal((false, false), (there.HasPath(), back.HasPath()));
    }

    /// <summary>Round it on the shorter side, or on the other one where a wall stands; it is not even touched.</summary>
    [Theory]
    [InlineData("tank", "vehicles/helicopter-transport", 0.5f, null)]
    [InlineData("tank", "vehicles/helicopter-transport", -0.5f, null)]
    [InlineData("jeep", "vehicles/helicopter-transport", 0.5f, -9f)]
    [InlineData("jeep", "turrets/anti-tank", 0.5f, null)]
    [InlineData("jeep", "turrets/anti-tank", 0.5f, -3.6f)]
    public void Passes_what_stands_in_his_way(string template, string other, float parkedAt, float? wall)
    {
        if (wall is { } x)
            Block(new Vector3(x, 0.4f, 30), new Vector3(other.StartsWith("turrets") ? 3 : 14, 0.8f, 1));
        var parked = Put(other);
        parked.Transform.SetPlace(new Vector3(parkedAt, parked.Transform.Position.Y, 30), Maths.FromAngles(0, 90, 0));
        Play(1);
        var place = parked.Transform.Position;
        var (car, driver) = Drive(template);
        Play(2);
        driver.GotoDirect(new Vector3(0, 0, 60));
        Play(16);
        Assert.False(driver.HasPath());
        Assert.Equal(car.maxHealth, car.health);
        Assert.True(Vector3.Distance(place, parked.Transform.Position) < 0.05f, $"it was pushed to {parked.Transform.Position}");
    }

    /// <summary>He knows only the point where he struck the vehicle, and must not try left and right in turn.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(-0.5f)]
    [InlineData(-1)]
    public void Goes_round_a_parked_vehicle_that_he_ran_into(float parkedAt)
    {
        Scan();
        var parked = Put("carrier");
        parked.Transform.SetPlace(new Vector3(parkedAt, parked.Transform.Position.Y, 5.5f), Maths.FromAngles(0, 90, 0));
        var (car, driver) = Drive("jeep");
        Play(2);
        driver.Goto(new Vector3(0, 0, 50));
        Play(30);
        Assert.True(car.Transform.Position.Z > 35, $"he stands at {car.Transform.Position}");
    }

    /// <summary>Nobody waits in a helicopter that has fallen over; a car is rocked back onto its wheels, and they drive on.</summary>
    [Theory]
    [InlineData("helicopter-transport", 180, false)]
    [InlineData("helicopter-transport", 80, false)]
    [InlineData("quad", 180, true)]
    [InlineData("jeep", 180, true)]
    [InlineData("tank", 180, true)]
    public void Who_has_fallen_over_rights_it_or_walks(string template, float roll, bool isRighted)
    {
        var vehicle = Put(template);
        var driver = Mind(Soldier(4));
        _ = new Squad([driver], squadVehicle: vehicle);
        driver.actor.EnterSeat(vehicle.seats[0], kickOutOccupant: false);
        Play(0.5f);
        Assert.True(driver.actor.seat);
        vehicle.Transform.SetPlace(new Vector3(0, 3, 0), Maths.FromAngles(0, 0, roll));
        Play(7);
        Assert.Equal((isRighted, !isRighted), (driver.actor.seat, vehicle.stuck));
        Assert.Equal(isRighted, vehicle.Transform.Up.Y > 0.9f);
    }
}
