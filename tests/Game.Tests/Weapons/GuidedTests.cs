/*
 * Tests the two halves of guided fire apart from each other: a TargetTracker on a mounted weapon
 * that sees and locks vehicles, and a TargetSeekingMissile that is handed its target directly.
 * Target builds the vehicle for both halves, Launcher the weapon with its tracker, and Fire a
 * missile that needs neither. Game time is advanced through Play, so the seconds given there
 * decide which stage of locking or flight the asserts see.
 */
namespace Game.Tests;

/// <summary>What guided weapons lock on to, and whether their missiles arrive.</summary>
public sealed class GuidedTests : DrivingGround
{
    /// <summary>
    /// The body is kinematic, so the hull stays at the height given and moves only when a test sets
    /// its position. A health of 5000 outlasts the strongest hit expected here, 1500, so the loss
    /// can be read off in full.
    /// </summary>
    private Vehicle Target(Vector3 place, int team = 1, bool isManned = true, bool isDirect = true)
    {
        var hull = Block(place, new Vector3(3, 2, 6));
        hull.Layer = Vehicle.LAYER;
        hull.Add(new Rigidbody { IsKinematic = true });
        var vehicle = hull.Add(new Vehicle { hasCountermeasures = true, directJavelinPath = isDirect, armorDamagedBy = Vehicle.ArmorRating.AntiTank, maxHealth = 5000 });
        vehicle.seats = [new SceneObject("Seat", hull).Add(new Seat { enclosed = true })];
        if (isManned)
            Assert.True(Soldier(place.X, place.Z, team: team).EnterVehicle(vehicle));
        Play(0.05f);
        return vehicle;
    }

    /// <summary>
    /// The holder stays inactive until the muzzle, the unholster time and the tracker are in place,
    /// so that activation finds the weapon complete.
    /// </summary>
    private (Weapon, TargetTracker) Launcher(TargetTracker tracker)
    {
        var holder = new SceneObject("Launcher");
        holder.Transform.Position = new Vector3(0, 1.5f, 0);
        holder.SetActive(false);
        var weapon = holder.Add(new MountedWeapon());
        (weapon.configuration.muzzles, weapon.configuration.unholsterTime, weapon.configuration.effUnarmored) = ([weapon.Transform], 0, Weapon.Effectiveness.Preferred);
        new SceneObject("Tracker", holder).Add(tracker);
        holder.SetActive(true);
        return (weapon, tracker);
    }

    /// <summary>The ground that it stands on must not hide it.</summary>
    [Theory]
    [InlineData("jeep")]
    [InlineData("tank")]
    [InlineData("tank-jointed")]
    public void It_sees_what_stands_on_the_ground(string template)
    {
        var vehicle = Put(template, z: 80);
        Play(2);
        var (weapon, tracker) = Launcher(new TargetTracker());
        weapon.user = Soldier();
        Play(0.3f);
        Assert.True(tracker.CanSeeVehicle(vehicle));
    }

    /// <summary>
    /// The angle turns the target about the launcher at 80 m: 4 degrees put it about 5.6 m to the
    /// side, 12 degrees about 16.6 m, so the edge of the cone lies between them.
    /// </summary>
    [Theory]
    [InlineData(0, 1, true, false, true)]
    [InlineData(4, 1, true, false, true)]
    [InlineData(12, 1, true, false, false)]     // beside the cone
    [InlineData(0, 0, true, false, false)]      // a friend
    [InlineData(0, 1, false, false, false)]     // nobody in it
    [InlineData(0, 1, true, true, false)]       // behind a house
    public void What_it_locks_on_to(int angle, int team, bool isManned, bool hasWall, bool locks)
    {
        var way = Vector3.Transform(Vector3.UnitZ * 80, Maths.FromAngles(0, angle, 0));
        var vehicle = Target(way + new Vector3(0, 1.5f, 0), team, isManned);
        if (hasWall)
            Block(way / 2, new Vector3(10, 10, 1));
        var (weapon, tracker) = Launcher(new TargetTracker { requireLockToFire = true });
        var gunner = Soldier();
        gunner.aiControlled = false;        // bots look only for what they fight
        weapon.user = gunner;
        weapon.Unholster();
        Play(1.5f);
        // After 1.5 seconds the target is found and knows that it is being locked, but the lock is
        // not complete. It must be by 2.7 seconds, and with requireLockToFire the weapon may fire
        // only then.
        Assert.Equal((locks, false), (tracker.HasVehicleTarget(), tracker.TargetIsLocked()));
        Assert.Equal(locks, vehicle.IsBeingLocked());
        Play(1.2f);
        Assert.Equal((locks, locks), (tracker.TargetIsLocked(), weapon.CanFire()));
        if (!locks)
            return;
        vehicle.PopCountermeasures();
        Play(0.3f);
        Assert.False(tracker.HasVehicleTarget());
        Play(3.5f);
        Assert.Equal((true, false), (tracker.HasVehicleTarget(), tracker.TargetIsLocked()));    // it counts anew
    }

    /// <summary>
    /// At 120 m a second the missile covers 8 m in a frame at 15 fps, more than the 6 m of the
    /// hull, so the low rate shows whether it can skip past its target.
    /// </summary>
    [Theory]
    [InlineData(15, 0, true, 800)]
    [InlineData(60, 0, true, 800)]
    [InlineData(144, 0, true, 800)]
    [InlineData(15, 25, true, 800)]
    [InlineData(60, 25, true, 800)]
    [InlineData(144, 25, true, 800)]
    [InlineData(60, 0, false, 1500)]        // from above
    public void A_missile_finds_its_target(int fps, float speed, bool isDirect, float damage)
    {
        var vehicle = Target(new Vector3(-20, isDirect ? 40 : 1, 180), isDirect: isDirect);
        vehicle.countermeasuresCooldownAction.Start();      // its driver knows what to do against missiles
        var missile = Fire(vehicle);
        // The flight gets at most 12 seconds at either rate, and ends sooner once the missile is
        // switched off.
        for (var frame = 0; frame < 12 * fps && missile.IsActiveAndEnabled; frame++)
        {
            vehicle.Transform.Position += new Vector3(speed / fps, 0, 0);
            Play(1f / fps, fps);
        }
        // Fire sets the blast to no damage, so the whole loss comes from the direct hit.
        Assert.InRange(vehicle.maxHealth - vehicle.health, damage - 1, damage + 1);
        Assert.False(vehicle.IsBeingTrackedByMissile());
    }

    /// <summary>
    /// At its launch speed the missile has flown about 36 m after 0.3 seconds and 180 m after 1.5,
    /// so flares are tried both early and shortly before the hit.
    /// </summary>
    [Theory]
    [InlineData(0.3f)]
    [InlineData(1.5f)]
    public void Flares_throw_it_off(float time)
    {
        var vehicle = Target(new Vector3(0, 40, 200));
        var missile = Fire(vehicle);
        Assert.True(vehicle.IsBeingTrackedByMissile());
        Play(time);
        vehicle.PopCountermeasures();
        Play(10);
        Assert.Equal((vehicle.maxHealth, false), (vehicle.health, vehicle.IsBeingTrackedByMissile()));
        Assert.True(missile.missing);
    }

    /// <summary>A weapon without a tracker may fire it next, and it must not turn towards the last one's target.</summary>
    [Fact]
    public void A_missile_that_was_put_away_forgets_its_target()
    {
        var missile = Fire(Target(new Vector3(0, 40, 200)));
        missile.OnReturnedToPool();
        Assert.False(missile.HasTargetPoint(out _));
    }

    /// <summary>
    /// The missile starts 20 degrees off the level while a target 40 m up and 200 m away lies about
    /// 10 degrees above it, so it has to steer. The drop-off curve is flat at 1, which keeps the
    /// damage the same at any distance. The target must be set before StartTravelling, as a tracker
    /// would do.
    /// </summary>
    private static TargetSeekingMissile Fire(Vehicle target)
    {
        var holder = new SceneObject("Missile") { Layer = 2 };
        holder.Transform.SetPlace(new Vector3(0, 3, 0), Maths.FromAngles(-20, 0, 0));
        holder.SetActive(false);
        var missile = holder.Add(new TargetSeekingMissile { configuration = new() { speed = 120, gravityMultiplier = 0, lifetime = 30, damageDropOff = Curve.Linear(new(0, 1), new(1, 1)) } });
        missile.explosionConfiguration = new() { damage = 0, balanceDamage = 0 };
        holder.SetActive(true);
        missile.SetTrackerTarget(target);
        missile.StartTravelling();
        return missile;
    }
}
