namespace Game.Tests;

/// <summary>How the game's own aircraft fly: figures that players get used to, the same at every rate of pictures.</summary>
public sealed class FlightTests : DrivingGround
{
    /// <summary>Metres of runway until it is 15 m high at full throttle, and metres a second in level flight at each throttle.</summary>
    [Theory]
    [InlineData("plane-attack", 15, 175, 26.6f, 50, 60)]
    [InlineData("plane-attack", 60, 175, 26.6f, 50, 60)]
    [InlineData("plane-attack", 144, 175, 26.6f, 50, 60)]
    [InlineData("plane-bomber", 60, 175, 26.6f, 50, 60)]
    public void Take_off_and_cruise(string template, float fps, float way, float slow, float cruise, float fast)
    {
        var (plane, pilot) = Board<Plane>(template, fps);
        Assert.InRange(Nose(plane), 4, 7);
        var start = plane.Transform.Position.Z;
        Assert.Equal(0, start, 0.3f);
        Hold(10, fps, () => pilot.stick = new Vector4(0, 1, 0, plane.LocalVelocity().Z > 30 ? (Nose(plane) - 10) / 10 : 0), until: () => plane.Transform.Position.Y > 15);
        Assert.Equal(way, plane.Transform.Position.Z - start, 15f);
        Assert.False(plane.gearsRetracted);
        // Nearer to the ground the brakes would hold it as for a landing.
        Throw(plane, height: 300, cruise);
        foreach (var (throttle, speed) in new[] { (0f, cruise), (1, fast), (-1, slow) })
        {
            Hold(10, fps, () => pilot.stick = new Vector4(0, throttle, 0, plane.Velocity().Y * 0.1f - plane.LocalAngularVelocity().X));
            Assert.Equal(speed, plane.LocalVelocity().Z, 1.5f);
        }
    }

    /// <summary>Who comes back to it after a while finds it where he left it.</summary>
    [Theory]
    [InlineData("plane-attack")]
    [InlineData("plane-bomber")]
    [InlineData("helicopter-attack")]
    public void Parked_it_stays(string template)
    {
        var aircraft = Put(template);
        Play(3);
        var place = aircraft.Transform.Position;
        Play(40);
        Assert.True(Vector3.Distance(place, aircraft.Transform.Position) < 0.05f, $"{place} {aircraft.Transform.Position}");
    }

    /// <summary>Its gear goes in when it has left the ground behind, and comes out for a landing or when nobody is left to ask.</summary>
    [Fact]
    public void A_plane_draws_in_its_gear()
    {
        var (plane, pilot) = Board<Plane>("plane-attack", 60);
        Throw(plane, height: 60, speed: 50);
        Play(3);
        Assert.True(plane.gearsRetracted && !plane.landingGearActivationObjects[0].IsActive);
        Throw(plane, height: 40, speed: 50);
        pilot.stick = new Vector4(0, -1, 0, 0);
        Play(1.5f);
        Assert.True(plane.gearsRetracted && plane.airbrake);
        Play(1);
        Assert.True(!plane.gearsRetracted && plane.landingGearActivationObjects[0].IsActive);
    }

    [Fact]
    public void A_plane_without_a_thruster_is_driven_along_its_nose()
    {
        var (plane, pilot) = Board<Plane>("plane-attack", 60);
        plane.thruster = null;
        pilot.stick = new Vector4(0, 1, 0, 0);
        Play(3);
        Assert.InRange(plane.LocalVelocity().Z, 5, 50);
    }

    [Theory]
    [InlineData("helicopter-attack")]
    [InlineData("helicopter-transport")]
    public void A_helicopter_blows_dust_off_the_ground_and_spins_down_when_it_burns(string template)
    {
        var (helicopter, _) = Board<Helicopter>(template, 60);
        var dust = helicopter.GetInChildren<RotorWash>()!.Get<ParticleSystem>()!;
        Play(3);
        Assert.True(dust.Emits);
        Throw(helicopter, height: 200, speed: 0);
        Play(1);
        Assert.False(dust.Emits);
        Assert.Equal(0, helicopter.LocalAngularVelocity().Y, 0.1f);
        helicopter.Damage(null, helicopter.maxHealth);
        Play(2);
        Assert.True(MathF.Abs(helicopter.LocalAngularVelocity().Y) > 1, $"{helicopter.LocalAngularVelocity()}");
    }

    /// <summary>Wings need wind: none below 10 m/s, and all from 30 on.</summary>
    [Fact]
    public void Lift_grows_with_speed()
    {
        var (plane, _) = Board<Plane>("plane-attack", 60);
        Play(8);
        var lifts = new[] { 9f, 20, 30, 45 }.Select(speed =>
        {
            Throw(plane, height: 200, speed);
            Play(0.05f);
            return (((Vehicle)plane).acceleration.Y - Physics.Gravity.Y) / speed;
        }).ToArray();
        Assert.Equal(0, lifts[0], 0.05f);
        Assert.Equal(lifts[2] / 2, lifts[1], 0.03f);
        Assert.Equal(lifts[2], lifts[3], 0.03f);
    }

    /// <summary>Metres from side to side in the tightest turn at each throttle.</summary>
    [Theory]
    [InlineData(15, 0, 104)]
    [InlineData(60, 0, 104)]
    [InlineData(144, 0, 104)]
    [InlineData(60, 1, 130)]
    [InlineData(60, -1, 63)]
    public void A_plane_turns_on_its_wing(float fps, float throttle, float across)
    {
        var (plane, pilot) = Board<Plane>("plane-attack", fps);
        Play(8, fps);
        Throw(plane, height: 300, speed: 45);
        var (least, most) = (float.MaxValue, float.MinValue);
        void Turn() => pilot.stick = new Vector4(0, throttle, (Math.Clamp(75 + 5 * plane.Velocity().Y, 30, 120) - Bank(plane)) / 20 + plane.LocalAngularVelocity().Z, -1);
        Hold(6, fps, Turn);
        Hold(15, fps, () =>
        {
            Turn();
            (least, most) = (MathF.Min(least, plane.Transform.Position.X), MathF.Max(most, plane.Transform.Position.X));
        });
        Assert.Equal(across, most - least, 6f);
    }

    /// <summary>The stick to the right turns and banks to the right, and ahead lowers the nose.</summary>
    [Theory]
    [InlineData("plane-attack", 29, 57, 43)]
    [InlineData("plane-bomber", 20, 34, 31)]
    [InlineData("helicopter-attack", 40, 40, 40)]
    [InlineData("helicopter-transport", 32, 32, 32)]
    public void Stick(string template, float yaw, float roll, float pitch)
    {
        var (aircraft, pilot) = Board<Aircraft>(template, 60);
        Play(8);
        foreach (var (stick, degrees) in new[]
        {
            (new Vector4(1, 0, 0, 0), new Vector3(0, yaw, 0)), (new(0, 0, 1, 0), new(0, 0, -roll)), (new(0, 0, 0, 1), new(pitch, 0, 0)),
        })
        {
            Throw(aircraft, height: 300, speed: aircraft is Plane ? 50 : 0);
            pilot.stick = stick;
            Play(1.5f);
            var spin = aircraft.LocalAngularVelocity() * Maths.RadiansToDegrees;
            Assert.True(Vector3.Distance(degrees, spin) < 8, $"{stick}: {spin}");
        }
    }

    /// <summary>Stands while its pilot waits, climbs at full throttle, stays where it is at a tenth, and flies as fast as its nose is low.</summary>
    [Theory]
    [InlineData(15)]
    [InlineData(60)]
    [InlineData(144)]
    public void A_helicopter_hangs_on_its_rotor(float fps)
    {
        var (helicopter, pilot) = Board<Helicopter>("helicopter-attack", fps);
        Play(10, fps);
        Assert.Equal(0, helicopter.Transform.Position.Z, 0.1f);
        pilot.stick = new Vector4(0, 1, 0, 0);
        Play(10, fps);
        Assert.Equal(20, helicopter.Velocity().Y, 2f);
        Assert.True(helicopter.isAirborne && !helicopter.ShouldBeAvoided());
        Throw(helicopter, height: 300, speed: 0);
        pilot.stick = new Vector4(0, 0.1f, 0, 0);
        Play(10, fps);
        Assert.Equal(300, helicopter.Transform.Position.Y, 5f);
        foreach (var (nose, speed) in new[] { (10, 22), (20, 28), (30, 32) })
        {
            Hold(20, fps, () => pilot.stick = new Vector4(0, 0.1f - helicopter.Velocity().Y * 0.3f, 0, (Nose(helicopter) + nose) / 10 - helicopter.LocalAngularVelocity().X));
            Assert.Equal(speed, helicopter.Velocity().ToGround().Length(), 2f);
        }
    }

    /// <summary>Who comes down softly drives on; who does not is dead.</summary>
    [Theory]
    [InlineData("plane-attack", 3, 30, true)]
    [InlineData("plane-attack", 25, 50, false)]
    [InlineData("plane-bomber", 25, 50, false)]
    [InlineData("helicopter-attack", 4, 0, true)]
    [InlineData("helicopter-attack", 25, 10, false)]
    [InlineData("helicopter-transport", 4, 0, true)]
    [InlineData("helicopter-transport", 25, 10, false)]
    public void Touching_down(string template, float sinking, float speed, bool survives)
    {
        var aircraft = (Aircraft)Put(template);
        Throw(aircraft, height: 1.5f, speed);
        aircraft.rigidbody!.Velocity = new Vector3(0, -sinking, speed);
        Play(2);
        Assert.Equal(survives, !aircraft.dead && !aircraft.burning && aircraft.Transform.Up.Y > 0.9f);
    }

    /// <summary>A lake is no runway: a helicopter that is set down on it sinks, a plane breaks.</summary>
    [Theory]
    [InlineData("plane-attack", 3, 45, false)]
    [InlineData("helicopter-attack", 3, 0, true)]
    [InlineData("helicopter-attack", 25, 0, false)]
    public void Coming_down_on_water(string template, float sinking, float speed, bool survives)
    {
        var sea = new SceneObject("Sea");
        sea.Transform.Position = new Vector3(0, 40, 0);
        sea.Add<WaterLevel>();
        var aircraft = (Aircraft)Put(template);
        Throw(aircraft, height: 40.5f, speed);
        aircraft.rigidbody!.Velocity = new Vector3(0, -sinking, speed);
        Play(1.5f);
        Assert.Equal(survives, aircraft.health == aircraft.maxHealth);
    }

    /// <summary>A box that is thrown out of the door and caught by the hull breaks nothing; a barrel full of oil does.</summary>
    [Theory]
    [InlineData(10, true)]
    [InlineData(900, false)]
    public void Light_things_bounce_off(float mass, bool isWhole)
    {
        var helicopter = Put("helicopter-transport");
        Play(1);
        var box = new SceneObject("Box");
        box.Add(new BoxCollider());
        box.Transform.Position = helicopter.Transform.Position + new Vector3(0, 8, 0);
        box.Add(new Rigidbody { Mass = mass }).Velocity = new Vector3(0, -25, 0);
        Play(1);
        Assert.Equal(isWhole, helicopter.health == helicopter.maxHealth);
    }

    /// <summary>A bomb flies on with the plane that drops it.</summary>
    [Fact]
    public void Bombs_keep_the_speed_of_their_plane()
    {
        var (plane, pilot) = Board<Plane>("plane-bomber", 60);
        Play(2);
        Throw(plane, height: 100, speed: 50);
        Play(0.1f);
        Assert.True(Load(plane).Shoot(-Vector3.UnitY, useMuzzleDirection: true));
        Play(1);
        var bomb = Scenes.FindAll<Projectile>().Single(shot => shot.source == pilot.actor);
        Assert.InRange(bomb.velocity.Z, 40, 52);
        Assert.InRange(bomb.Transform.Position.Y, 85, 97);
    }

    /// <summary>The player aims by the mark: shells, rockets and bombs strike where it lies.</summary>
    [Theory]
    [InlineData("plane-bomber", 0, 100, false)]
    [InlineData("plane-bomber", 0, 100, true)]
    [InlineData("plane-attack", 20, 60, false)]
    [InlineData("helicopter-attack", 20, 60, false)]
    public void Shots_strike_where_the_mark_lies(string template, float dive, float height, bool isOverWater)
    {
        if (isOverWater)
        {
            var sea = new SceneObject("Sea");
            sea.Transform.Position = new Vector3(0, 40, 0);
            sea.Add<WaterLevel>();
        }
        var (aircraft, pilot) = Board<Aircraft>(template, 60);
        Play(2);
        aircraft.Transform.SetPlace(new Vector3(0, height, 0), Maths.FromAngles(dive, 0, 0));
        aircraft.rigidbody!.Velocity = aircraft.Transform.Forward * 40;
        Play(0.05f);
        var strikes = new List<Vector3>();
        MatchEvents.Listen<Explosion>(Audience.Watchers, blast => strikes.Add(blast.Point));
        var gun = Load(aircraft);
        var mark = GunMark.WhereItStrikes(gun, pilot.actor.Velocity());
        Assert.True(gun.Shoot(aircraft.Transform.Forward, useMuzzleDirection: true));
        aircraft.rigidbody.IsKinematic = true;
        Play(6);
        Assert.True(Vector3.Distance(mark, strikes[0]) < 0.05f * mark.Length(), $"{mark} {strikes[0]}");
    }

    /// <summary>The weapon that an aircraft is built for: its bombs, or else its first weapon.</summary>
    private static MountedWeapon Load(Vehicle aircraft) => Array.Find(aircraft.seats[0].weapons, weapon => weapon.Name == "bomb-bay") ?? aircraft.seats[0].weapons[0];

    private static (T Aircraft, AiActorController Pilot) Board<T>(string template, float fps) where T : Aircraft
    {
        var aircraft = (T)Put(template);
        Play(3, fps);
        var pilot = Soldier(0, -12);
        Assert.True(pilot.EnterSeat(aircraft.seats[0], kickOutOccupant: false));
        Mind(pilot).stick = default(Vector4);
        return (aircraft, Mind(pilot));
    }

    private static void Hold(float seconds, float fps, Action steer, Func<bool>? until = null)
    {
        for (var end = Clock.Time + seconds; Clock.Time < end && !(until is not null && until());)
        {
            steer();
            Loop.Frame(1 / fps);
        }
    }

    private static void Throw(Vehicle aircraft, float height, float speed)
    {
        aircraft.Transform.SetPlace(new Vector3(0, height, 0), Quaternion.Identity);
        (aircraft.rigidbody!.Velocity, aircraft.rigidbody.AngularVelocity) = (new Vector3(0, 0, speed), Vector3.Zero);
    }

    private static float Nose(Vehicle aircraft) => -Maths.WrapAngle(aircraft.Transform.Angles.X);
    private static float Bank(Vehicle aircraft) => -Maths.WrapAngle(aircraft.Transform.Angles.Z);
}
