/*
 * Follows vehicles through damage, fire, death and decay until the wreck is gone, and checks what
 * happens to crew, kill credit and loose parts on the way. Hut builds a bare vehicle with a single
 * seat for tests of health and timing; Put and Drive bring complete ones where shape or motion
 * matters. The tests advance time with Play, so the sums of its arguments are the clock by which
 * burning and decay are judged.
 */
namespace Game.Tests;

/// <summary>From the first flame to the last of the wreck.</summary>
public sealed class VehicleLifeTests : DrivingGround
{
    /// <summary>
    /// The object stays inactive until the vehicle knows its seat, then gets 0.1 s to start. With a
    /// burn time of 0, deadly damage kills without a fire first, and only a turret can be repaired
    /// after its death.
    /// </summary>
    private static Vehicle Hut(float burnTime = 0, bool isTurret = false, bool isClosed = false)
    {
        var body = new SceneObject("Hut");
        body.SetActive(false);
        var vehicle = body.Add(new Vehicle { burnTime = burnTime, isTurret = isTurret, canBeRepairedAfterDeath = isTurret });
        vehicle.seats = [new SceneObject("Seat", body).Add(new Seat { enclosed = isClosed, exitOffset = new Vector3(2, 0, 0) })];
        body.SetActive(true);
        Play(0.1f);
        return vehicle;
    }

    [Fact]
    public void Fire_is_put_out_but_its_time_is_used_up()
    {
        var vehicle = Hut(burnTime: 4);
        vehicle.Damage(null, 5000);
        Assert.True(vehicle is { burning: true, dead: false });
        // Three of the four seconds are used up here. After the rekindling below, one is left:
        // alive after 0.8 s, dead after 1.3 s.
        Play(3);
        vehicle.Damage(null, 100);                      // neither kills at once nor kindles it anew
        // The flames are checked before each repair, so two of them must be too little and the
        // third enough.
        for (var repair = 1; repair <= 3; repair++)
        {
            Assert.True(vehicle.burning);
            vehicle.Repair(200);
        }
        Assert.False(vehicle.burning);
        Play(5);
        Assert.False(vehicle.dead);
        vehicle.Damage(null, 5000);
        Play(0.8f);
        Assert.False(vehicle.dead);
        Play(0.5f);
        Assert.True(vehicle.dead);
    }

    [Theory]
    [InlineData(false, 100)]        // knocked over, but alive
    [InlineData(true, 0)]
    public void Its_death_throws_people_out(bool isClosed, float health)
    {
        var vehicle = Hut(isClosed: isClosed);
        var soldier = Soldier(3);
        soldier.EnterVehicle(vehicle);
        vehicle.Damage(Soldier(9, team: 1), 5000);
        Play(0.1f);
        Assert.False(soldier.IsSeated());
        // Health may drop below zero, so it is cut off at 0 before the comparison.
        Assert.Equal((health, true), (MathF.Max(soldier.health, 0), soldier.fallenOver || soldier.dead));
        // The seat is switched off with the vehicle's death, so nobody can use it in the wreck.
        Assert.False(vehicle.seats[0].Object.IsActive);
    }

    [Fact]
    public void A_tank_on_its_side_bursts_upwards()
    {
        var tank = Put("tank", height: 3);
        // Rolled by 90 degrees, the tank's own up points sideways, so particles that merely kept
        // their place on it would not burst upwards.
        tank.Transform.Rotation = Maths.FromAngles(0, 30, 90);
        tank.Die(null);
        Play(0.35f);
        Assert.True(tank.deathParticles!.Transform.Forward.Y > 0.99f);
    }

    /// <summary>The crew of what falls from the sky lies on the ground, not below it.</summary>
    [Fact]
    public void The_ground_holds_who_is_thrown_out_in_a_crash()
    {
        var helicopter = Put("helicopter-transport", height: 8);
        var soldier = Soldier(3);
        soldier.EnterVehicle(helicopter);
        // At 35 downwards from a height of 8 it reaches the ground in about a quarter of a second,
        // well within the 60 frames checked one by one below.
        helicopter.rigidbody!.Velocity = new Vector3(0, -35, 0);
        Play(0.1f);
        helicopter.Die(null);
        for (var i = 0; i < 60; i++)
        {
            Play(1 / 60f);
            Assert.True(soldier.CenterPosition().Y > -0.2f, $"{soldier.CenterPosition()}");
        }
    }

    [Fact]
    public void What_is_left_behind_falls_to_pieces()
    {
        var (used, unused) = (Hut(), Hut());
        var soldier = Soldier(3);
        soldier.EnterVehicle(used);
        // A minute with somebody aboard must cost nothing; the decay counts only from his leaving.
        Play(60);
        soldier.LeaveSeat(forcedByFallingOver: false);
        Play(77);
        // Counted from the exit: 20 health left after 77 s, dead by 79 s, the wreck still there at
        // 101 s and gone at 103 s.
        Assert.Equal((false, 20f), (used.dead, MathF.Round(used.health)));
        Play(2);
        Assert.True(used.dead);
        Assert.Equal(unused.maxHealth, unused.health);
        Play(22);
        Assert.True(used);
        Play(2);
        Assert.False(used);
    }

    /// <summary>A vehicle falls to pieces when its crew has left it, not while it still waits for the first one.</summary>
    [Theory]
    [InlineData(false, false)]
    [InlineData(true, true)]
    public void What_was_repaired_decays_only_after_use(bool wasUsed, bool isLost)
    {
        var vehicle = Hut();
        if (wasUsed)
        {
            var driver = Soldier(3);
            driver.EnterVehicle(vehicle);
            driver.LeaveSeat(forcedByFallingOver: false);
        }
        vehicle.Damage(null, 300);
        // The repair gives back just what the damage took, so the two cases differ only in whether
        // somebody has been aboard; 80 s is just past the time at which an abandoned one dies.
        vehicle.Repair(300);
        Play(80);
        Assert.Equal(isLost, vehicle.dead);
    }

    [Fact]
    public void A_turret_is_mended_after_its_death_and_counts_again()
    {
        var turret = Hut(isTurret: true);
        turret.Damage(null, 5000);
        // Longer than the wreck of an ordinary abandoned vehicle lasts, yet the turret must still
        // exist, though it is off the list of vehicles.
        Play(30);
        Assert.True(turret && turret.dead);
        Assert.DoesNotContain(turret, ActorManager.instance.vehicles);
        // 500 points bring it back: 499 must leave it dead, and the last one revives it.
        turret.Repair(499);
        Assert.True(turret.dead);
        turret.Repair(1);
        Assert.False(turret.dead);
        Assert.Contains(turret, ActorManager.instance.vehicles);
        Assert.True(Soldier(3).EnterVehicle(turret));
    }

    [Theory]
    [InlineData(4, true)]
    [InlineData(6, false)]
    public void Who_hit_it_last_has_the_credit_for_its_crash(float seconds, bool isCredited)
    {
        var vehicle = Hut(burnTime: 4);
        var shooter = Soldier(9, team: 1);
        Actor? killer = null;
        MatchEvents.Listen<VehicleDestroyed>(Audience.Watchers, it => killer = it.Killer);
        vehicle.Damage(shooter, 100);
        // The time from the shooter's hit to the deadly damage decides. After 4 s he gets the
        // credit even though the fire delays the death by four more seconds; after 6 s he does
        // not, and the killer is somebody else or null.
        Play(seconds);
        vehicle.Damage(null, 5000);
        Play(5);
        Assert.True(vehicle.dead);
        Assert.Equal(isCredited, killer == shooter);
    }

    /// <summary>Limbs and blades would hurl each other into the sky.</summary>
    [Theory]
    [InlineData("helicopter-transport", 2)]
    [InlineData("helicopter-attack", 2)]
    [InlineData("plane-bomber", 2)]
    [InlineData("plane-attack", 1)]
    public void The_fallen_pass_through_its_loose_blades(string template, int count)
    {
        // The table of which layers meet has to be set before it is asked about below.
        CollisionLayers.Set();
        Put(template).Die(null);
        Play(0.1f);
        var blades = Scenes.FindAll<Rigidbody>().Where(body => body.Name.EndsWith("rotor", StringComparison.Ordinal) || body.Name.Contains("propeller")).ToArray();
        // Assert.All passes on an empty list, so the number of blades is checked first.
        Assert.Equal(count, blades.Length);
        // The shift binds tighter than the mask: what is left is the ragdoll layer's bit alone,
        // and it must be unset.
        Assert.All(blades, blade => Assert.Equal(0, Physics.LayersMeeting(blade.Object.Layer) & 1 << Hitbox.RAGDOLL_LAYER));
    }

    [Fact]
    public void Lost_in_space_it_dies_where_it_was()
    {
        var (jeep, driver) = Drive("jeep");
        Play(1);
        var place = jeep.Transform.Position;
        // A position that is not a number cannot be moved back by physics. The jeep has to die,
        // return to within 0.5 of its last good X and let its driver out.
        jeep.rigidbody!.Transform.Position = new Vector3(float.NaN, 0, 0);
        Play(0.1f);
        Assert.True(jeep.dead);
        Assert.Equal(place.X, jeep.Transform.Position.X, 0.5f);
        Assert.False(driver.actor.IsSeated());
    }
}
