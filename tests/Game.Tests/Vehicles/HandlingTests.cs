namespace Game.Tests;

/// <summary>How the game's own vehicles drive: figures that players get used to.</summary>
public sealed class HandlingTests : DrivingGround
{
    /// <summary>Kilometres an hour at full throttle, ahead and backwards.</summary>
    [Theory]
    [InlineData("jeep", 70, 35)]
    [InlineData("quad", 75, 30)]
    [InlineData("tank", 40, 20)]
    [InlineData("carrier", 54, 28)]
    public void Top_speed(string template, float ahead, float backwards)
    {
        var (car, driver) = Drive(template);
        driver.steering = new Vector2(0, 1);
        Play(15);
        Assert.Equal(ahead, car.LocalVelocity().Z * 3.6f, 2f);
        driver.steering = new Vector2(0, -1);
        Play(20);
        Assert.Equal(-backwards, car.LocalVelocity().Z * 3.6f, 2f);
        Assert.True(car.Transform.Up.Y > 0.99f);
    }

    /// <summary>Scripts may make it steadier while somebody drives it.</summary>
    [Theory]
    [InlineData("jeep")]
    [InlineData("boat-rubber")]
    public void Its_weight_can_be_shifted_at_any_time(string template)
    {
        var (vehicle, _) = Drive(template);
        Play(0.5f);
        var before = vehicle.rigidbody!.CenterOfMass.Y;
        if (vehicle is ArcadeCar car)
            car.extraStability += 0.5f;
        else
            ((Boat)vehicle).stability += 0.5f;
        Play(0.1f);
        Assert.Equal(before - 0.5f, vehicle.rigidbody.CenterOfMass.Y, 0.01f);
    }

    /// <summary>True wheels: they pull, turn and stop it, and what hangs on joints stays with it until the end.</summary>
    [Theory]
    [InlineData("jeep-wheeled", 61)]
    [InlineData("tank-jointed", 42)]
    public void On_true_wheels(string template, float ahead)
    {
        var (vehicle, driver) = Drive(template);
        driver.steering = new Vector2(0, 1);
        Play(20);
        Assert.Equal(ahead, vehicle.LocalVelocity().Z * 3.6f, 5f);
        var heading = vehicle.Transform.Forward;
        driver.steering = new Vector2(1, 0);
        Play(1);
        Assert.InRange(Maths.AngleBetween(heading, vehicle.Transform.Forward), 8, 170);
        driver.steering = new Vector2(0, -1);
        Play(1);
        driver.steering = Vector2.Zero;
        driver.actor.LeaveSeat(forcedByFallingOver: false);
        Play(12);
        Assert.True(vehicle.Velocity().Length() < 0.1f);
        Assert.True(vehicle.Transform.Up.Y > 0.98f);
    }

    /// <summary>A steering wheel or lever that an animation turns goes back to the middle.</summary>
    [Theory]
    [InlineData("jeep")]
    [InlineData("jeep-wheeled")]
    [InlineData("tank-jointed")]
    [InlineData("boat-rubber")]
    [InlineData("walker")]
    public void Nobody_steers_when_the_driver_has_got_out(string template)
    {
        var (vehicle, driver) = Drive(template);
        vehicle.driverInput = new Vector4(-1, 1, 0, 0);
        driver.actor.LeaveSeat(forcedByFallingOver: false);
        Play(0.5f);
        Assert.Equal(Vector4.Zero, vehicle.driverInput);
    }

    /// <summary>Its engine has failed, and its driver can do nothing but get out.</summary>
    [Theory]
    [InlineData("jeep-wheeled")]
    [InlineData("tank-jointed")]
    public void What_burns_on_true_wheels_rolls_out(string template)
    {
        var (vehicle, driver) = Drive(template);
        driver.steering = new Vector2(0, 1);
        Play(3);
        vehicle.burnTime = 60;
        vehicle.Damage(null, vehicle.maxHealth);
        var speed = vehicle.LocalVelocity().Z;
        Play(4);
        Assert.True(vehicle.burning && driver.actor.seat);
        Assert.InRange(vehicle.LocalVelocity().Z, -0.1f, 0.9f * speed);
    }

    /// <summary>The tower of the jointed tank is a body of its own: it stays on while the tank lives, and flies off when it bursts.</summary>
    [Fact]
    public void The_tower_flies_off()
    {
        var tank = (Tank)Put("tank-jointed");
        var tower = tank.towerRigidbody!;
        Play(3);
        Assert.Equal(1.42f, tank.Transform.ToLocalPoint(tower.Position).Y, 0.05f);
        tank.Die(null);
        Play(1.2f);
        Assert.True(tower.Position.Y > tank.Transform.Position.Y + 8);
    }

    /// <summary>As scripts do it.</summary>
    [Theory]
    [InlineData("jeep")]
    [InlineData("tank")]
    public void A_car_set_down_far_away_lands_on_its_wheels(string template)
    {
        var car = Put(template);
        Play(2);
        car.Transform.Position += new Vector3(0, 2, 400);
        Play(0.1f);
        Assert.True(car.rigidbody!.AngularVelocity.Length() < 1);
        Play(3);
        Assert.True(car.Transform.Up.Y > 0.99f);
    }

    /// <summary>Metres across at full throttle and lock.</summary>
    [Theory]
    [InlineData("jeep", 17)]
    [InlineData("quad", 14)]
    [InlineData("tank", 17)]
    [InlineData("carrier", 19)]
    public void Turning_circle(string template, float across)
    {
        var (car, driver) = Drive(template);
        driver.steering = new Vector2(1, 1);
        Play(10);
        var (min, max) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        for (var i = 0; i < 80; i++)
        {
            Play(0.1f);
            (min, max) = (Vector3.Min(min, car.Transform.Position), Vector3.Max(max, car.Transform.Position));
        }
        Assert.Equal(across, (max - min).X, 2f);
        Assert.True(car.Transform.Up.Y > 0.97f);
    }

    /// <summary>Whoever holds the wheel of what lies on its roof brings it back onto its wheels.</summary>
    [Theory]
    [InlineData("jeep")]
    [InlineData("jeep-gun")]
    [InlineData("jeep-wheeled")]
    [InlineData("quad")]
    [InlineData("tank")]
    [InlineData("tank-jointed")]
    [InlineData("carrier")]
    public void From_its_roof_its_driver_rolls_it_back(string template)
    {
        var (vehicle, driver) = Drive(template);
        driver.steering = Vector2.Zero;
        vehicle.Transform.Position += new Vector3(0, 2.2f, 0);
        vehicle.Transform.Rotation = Maths.FromAngles(0, 0, 180);
        Play(4);
        Assert.True(vehicle.Transform.Up.Y < 0.5f, $"{vehicle.Transform.Up}");
        driver.steering = new Vector2(1, 0);
        Play(6);
        Assert.True(vehicle.Transform.Up.Y > 0.98f, $"{vehicle.Transform.Up}");
    }

    /// <summary>A wall under its belly leaves its wheels in the air: it crawls off, ahead or back.</summary>
    [Theory]
    [InlineData("jeep", 1)]
    [InlineData("jeep", -1)]
    [InlineData("jeep-wheeled", -1)]
    [InlineData("tank", 1)]
    public void Whoever_hangs_on_his_belly_crawls_off(string template, float throttle)
    {
        Block(new Vector3(0, 0.5f, 0), new Vector3(0.8f, 1, 3));
        var (vehicle, driver) = Drive(template);
        vehicle.Transform.Position += new Vector3(0, 1, 0);
        Play(2);
        driver.steering = new Vector2(0, throttle);
        Play(8);
        Assert.True(vehicle.Transform.Position.Z * throttle > 4, $"{vehicle.Transform.Position}");
        Assert.True(vehicle.Transform.Up.Y > 0.9f);
    }

    /// <summary>Whoever has driven down somewhere gets out again without turning round.</summary>
    [Theory]
    [InlineData("jeep")]
    [InlineData("quad")]
    [InlineData("carrier")]
    public void Backwards_up_a_slope(string template)
    {
        Block(new Vector3(0, 0, 0), new Vector3(20, 1, 400)).Transform.Rotation = Maths.FromAngles(26, 0, 0);
        var (car, driver) = Drive(template);
        car.Transform.SetPlace(new Vector3(0, 1, 0), Maths.FromAngles(26, 0, 0));
        driver.steering = new Vector2(0, -1);
        Play(6);
        Assert.InRange(car.LocalVelocity().Z, -12, -2.5f);
    }

    /// <summary>It rolls on when its driver jumps off, but not for ever.</summary>
    [Fact]
    public void An_empty_car_stops_on_a_slope()
    {
        var slope = Block(new Vector3(0, 0, 0), new Vector3(20, 1, 400));
        slope.Transform.Rotation = Maths.FromAngles(8, 0, 0);
        var (car, driver) = Drive("jeep");
        car.Transform.SetPlace(new Vector3(0, 1, 0), Maths.FromAngles(8, 0, 0));
        driver.steering = new Vector2(0, 1);
        Play(3);
        Assert.True(car.LocalVelocity().Z > 8);
        driver.actor.LeaveSeat(forcedByFallingOver: false);
        Play(6);
        Assert.True(car.Velocity().Length() < 0.05f, $"{car.Velocity()}");
    }

    /// <summary>Along a steep hillside, but not along a wall.</summary>
    [Theory]
    [InlineData("quad", 40, true)]
    [InlineData("quad", 70, false)]
    [InlineData("jeep", 70, false)]
    public void Across_a_slope(string template, float degrees, bool holds)
    {
        var tilt = Maths.FromAngles(0, 0, degrees);
        Block(new Vector3(0, 60, 0), new Vector3(400, 1, 400)).Transform.Rotation = tilt;
        var (car, driver) = Drive(template);
        car.Transform.SetPlace(new Vector3(0, 60, 0) + Vector3.Transform(Vector3.UnitY, tilt), tilt);
        car.rigidbody!.Velocity = new Vector3(0, 0, 12);
        driver.steering = new Vector2(0, 1);
        Play(2);
        Assert.Equal(holds, car.Transform.Position.Y > 54);
    }

    /// <summary>Through a ford at a trot; where it nearly closes over the car, at a walk.</summary>
    [Theory]
    [InlineData("jeep", 0.5f, 22, 32)]
    [InlineData("jeep", 1.2f, 9, 18)]
    [InlineData("tank", 0.5f, 16, 26)]
    public void Water_slows_it(string template, float depth, float slowest, float fastest)
    {
        var sea = new SceneObject("Sea") { Transform = { Position = new Vector3(0, depth, 0) } };
        sea.Add<WaterLevel>();
        var (car, driver) = Drive(template);
        driver.steering = new Vector2(0, 1);
        Play(12);
        Assert.InRange(car.LocalVelocity().Z * 3.6f, slowest, fastest);
        foreach (var wheel in car.Object.GetAllInChildren<WheelDust>())
            Assert.True(wheel.foam!.Emits && !wheel.Get<ParticleSystem>()!.Emits);
    }

    /// <summary>A fence holds up nobody who comes fast or heavy, and costs him nothing.</summary>
    [Theory]
    [InlineData("jeep", 8, true)]
    [InlineData("quad", 2, false)]
    [InlineData("tank", 1, true)]
    public void Through_a_fence(string template, float speed, bool breaks)
    {
        var fence = Content.Load<Template>("prefabs/map/fence")!.Make(null, new Vector3(0, 0, 8), Maths.FromAngles(0, 90, 0));
        var (vehicle, driver) = Drive(template);
        Play(1);
        for (var i = 0; i < 60 * (2 + 8 / speed); i++)
        {
            driver.steering = new Vector2(0, vehicle.LocalVelocity().Z < speed ? 1 : 0);
            Play(1 / 60f);
        }
        Assert.Equal(breaks, fence.GetInChildren<Destructible>(includeInactive: true)!.isDead);
        Assert.Equal(breaks, vehicle.Transform.Position.Z > 8);
        Assert.Equal(vehicle.maxHealth, vehicle.health);
    }

    /// <summary>Who is much heavier pushes it aside or over, and drives on; for others it stands fast.</summary>
    [Theory]
    [InlineData("jeep", "Goods/crate", true)]
    [InlineData("jeep", "Plants/tree-oak", false)]
    [InlineData("quad", "Walls/fence-wire", false)]
    [InlineData("tank", "Plants/tree-oak", true)]
    [InlineData("carrier", "Walls/wall-low", false)]
    public void Into_a_thing(string vehicle, string name, bool givesWay)
    {
        var thing = PutThing(name).Object;
        var (car, driver) = Drive(vehicle);
        driver.steering = new Vector2(0, 1);
        Play(6);
        Assert.Equal(givesWay, car.Transform.Position.Z > 16);
        Assert.Equal(givesWay, Vector3.Distance(thing.Transform.Position, new Vector3(0, 0, 10)) > 0.5f);
    }

    /// <summary>What is run over lies flat where it stood, soon after; it is not pushed through half the battle.</summary>
    [Theory]
    [InlineData("tank", "Walls/fence-wire", 90)]
    [InlineData("jeep", "Walls/fence-wire", 60)]
    [InlineData("tank", "Walls/fence-wire", 0)]
    [InlineData("jeep", "Structures/signpost", 0)]
    [InlineData("tank", "Walls/sandbags", 0)]
    [InlineData("tank", "Walls/sandbags-bent", 30)]
    [InlineData("tank", "Walls/barrier", 0)]
    [InlineData("tank", "Walls/wall-middle", 90)]
    public void Run_over(string vehicle, string name, float yaw)
    {
        var thing = PutThing(name).Object;
        thing.Transform.Rotation = Maths.FromAngles(0, yaw, 0);
        var (car, driver) = Drive(vehicle);
        driver.steering = new Vector2(0, 1);
        while (car.Transform.Position.Z < 10)
            Play(1 / 60f);
        Play(1);
        Assert.InRange(thing.GetInChildren<ModelRenderer>()!.Bounds.Max.Y, 0.02f, 0.5f);
        Assert.True(Vector3.Distance(thing.Transform.Position, new Vector3(0, 0, 10)) < 0.5f);
        Assert.True(car.Transform.Position.Z > 15 && car.Transform.Up.Y > 0.97f);
    }

    /// <summary>However many give way in one moment, none of them makes it faster.</summary>
    [Fact]
    public void Into_a_row_of_things()
    {
        foreach (var x in new[] { -0.8f, 0, 0.8f })
            PutThing("Goods/crate").Transform.Position = new Vector3(x, 0, 10);
        var (car, driver) = Drive("jeep");
        driver.steering = new Vector2(0, 1);
        while (car.Transform.Position.Z < 7)
            Play(1 / 60f);
        var before = car.LocalVelocity().Z;
        for (var i = 0; i < 30; i++)
        {
            Play(1 / 60f);
            Assert.InRange(car.LocalVelocity().Z, before * 0.6f, before + 3);
        }
    }

    /// <summary>Who is rammed from the side is shoved aside; he does not land on his roof.</summary>
    [Theory]
    [InlineData(13, false)]
    [InlineData(13, true)]
    [InlineData(18, false)]
    public void Rammed(float speed, bool isDriven)
    {
        var (car, driver) = Drive("jeep");
        var rammed = isDriven ? Drive("jeep", 0, 20).Item1 : Put("jeep", 0, 20);
        rammed.Transform.Rotation = Maths.FromAngles(0, 90, 0);
        Play(2.5f);
        car.Transform.SetPlace(new Vector3(0, car.Transform.Position.Y, 12), Quaternion.Identity);
        car.rigidbody!.Velocity = new Vector3(0, 0, speed);
        driver.steering = new Vector2(0, 1);
        for (var i = 0; i < 180; i++)
        {
            Play(1 / 60f);
            Assert.True(rammed.Transform.Up.Y > 0.7f, $"{rammed.Transform.Angles}");
        }
        Assert.True(rammed.Transform.Position.Z > 23 && rammed.health < rammed.maxHealth);
    }

    /// <summary>It does not roll on through the battle.</summary>
    [Fact]
    public void A_felled_tree_comes_to_rest()
    {
        var tree = PutThing("Plants/tree-oak");
        tree.TearLoose(new Vector3(0, 0, 6));
        Play(4);
        Assert.InRange(tree.Transform.Up.Y, -0.2f, 0.2f);
        var trunk = tree.Object.Get<Rigidbody>()!;
        trunk.AddForce(new Vector3(3, 0, 0), ForceMode.VelocityChange);
        Play(8);
        Assert.True(trunk.Velocity.Length() < 0.1f, $"{trunk.Velocity}");
    }

    private static LooseThing PutThing(string name)
    {
        var asset = AssetTable.GetAllPrefabs().First(asset => asset.path == "Content/MapEditor/" + name);
        var thing = asset.sceneObject!.Copy();
        thing.Transform.Position = new Vector3(0, 0, 10);
        return thing.Add(new LooseThing { mass = asset.mass, isFlattened = asset.isFlattened });
    }

    /// <summary>Its lamps burn while somebody drives, and only by night.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Headlights(bool isNight)
    {
        new SceneObject("Game").Add<GameManager>();
        GameManager.GameParameters().nightMode = isNight;
        var (car, driver) = Drive("jeep");
        var headlight = car.GetInChildren<Headlight>(includeInactive: true)!;
        var lamp = headlight.Get<Light>()!;
        Play(0.2f);
        Assert.Equal(isNight, lamp.Enabled);
        Assert.Equal(isNight, headlight.glow!.Enabled);
        driver.actor.LeaveSeat(forcedByFallingOver: false);
        Play(0.2f);
        Assert.False(lamp.Enabled);
    }

    /// <summary>With its driver or without, it ends up on its wheels again.</summary>
    [Theory]
    [InlineData("jeep")]
    [InlineData("quad")]
    [InlineData("carrier")]
    public void From_its_side_it_rolls_back_onto_its_wheels(string template)
    {
        var vehicle = Put(template, height: 3);
        vehicle.Transform.Rotation = Maths.FromAngles(0, 0, 85);
        Play(8);
        Assert.True(vehicle.Transform.Up.Y > 0.98f, $"{vehicle.Transform.Up}");
    }
}
