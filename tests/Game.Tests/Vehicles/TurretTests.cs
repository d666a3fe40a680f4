/*
 * Tests plain and stabilised gun mounts: their limits, their aim while the hull turns, what they
 * claim to reach, and how fire, recoil and reloading behave. Gun puts a weapon on the mount,
 * Gunner then seats somebody who looks along a yaw and a pitch, and Angles gives bearing and
 * elevation relative to the hull. Tests that use both call Gun before Gunner and let time pass
 * with Play before they read the angles.
 */
namespace Game.Tests;

/// <summary>How far guns on mounts turn and rise, and where they point while the ground moves under them.</summary>
public sealed class TurretTests : Mount
{
    /// <summary>Limits −60 to 40 and −30 to 10, with the engine deck behind the left shoulder.</summary>
    private static T Limited<T>(T gun) where T : TurretWeapon
    {
        (gun.clampX, gun.clampY) = (Between(-60, 40), Between(-30, 10));
        // Returned in its own type, so that the call can be nested in Gun and the result still has
        // its special members.
        return gun;
    }

    [Theory]
    [InlineData(20, -10, 20, -10)]
    [InlineData(90, -80, 40, -30)]
    [InlineData(-100, 50, -60, 10)]
    public void A_gunner_turns_the_gun_up_to_its_limits(int yaw, int pitch, int bearing, int elevation)
    {
        Gun(Limited(new MountedStabilizedTurret()));
        // The middle of -60 to 40 is -10, and so is that of -30 to 10.
        Assert.Equal((-10, -10), Angles);       // at rest in the middle
        Gunner(yaw, pitch);
        Play(3);
        Assert.Equal((bearing, elevation), Angles);
    }

    /// <summary>
    /// After 0.6 s the gun must be well on its way to 90 but not there, at 15 frames a second as at
    /// 144; a step of fixed size per frame would fail at one end.
    /// </summary>
    [Theory]
    [InlineData(15)]
    [InlineData(60)]
    [InlineData(144)]
    public void Every_frame_rate_turns_alike(int fps)
    {
        Gun(new MountedStabilizedTurret());
        var gunner = Gunner(0, 0);
        Play(1, fps);
        Look(gunner, 90, 0);
        Play(0.6f, fps);
        Assert.InRange(Angles.Item1, 50, 80);
        Play(2, fps);
        Assert.InRange(Angles.Item1, 88, 92);
    }

    [Fact]
    public void Only_a_stabilised_gun_keeps_its_aim_while_the_vehicle_turns()
    {
        var steady = Gun(new MountedStabilizedTurret { clampX = Between(-90, 90) });
        Gunner(0, 0);
        Play(1);
        // The hull turns 50 degrees, one in each frame, while the gunner looks straight on in the
        // world, so the bearing must run to about -50.
        for (var turn = 1; turn <= 50; turn++)
        {
            hull.Transform.LocalAngles = new Vector3(0, turn, 0);
            Play(1 / 60f);
        }
        Assert.InRange(Angles.Item1, -52, -48);
        // To keep its aim now the gun would need a bearing of -120, so it stops at its limit of
        // -90.
        hull.Transform.LocalAngles = new Vector3(0, 120, 0);
        Play(1 / 60f);
        Assert.Equal((-90, 0), Angles);
        steady.seat!.occupant!.LeaveSeat(forcedByFallingOver: false);
        Play(0.1f);
        // With a gunner the bearing would go back to 0 as the hull does; staying at -90 shows that
        // the empty gun merely rides along.
        hull.Transform.LocalAngles = new Vector3(0, 0, 0);
        Play(0.1f);
        Assert.Equal((-90, 0), Angles);         // nobody holds it
    }

    [Theory]
    [InlineData(0, -30, 10)]
    [InlineData(180, -30, -5)]      // over the engine
    [InlineData(-165, -30, -5)]
    [InlineData(150, -30, 2.5f)]    // half up the slope
    [InlineData(-140, -30, 10)]
    [InlineData(90, -10, 10)]       // below the antenna
    public void Notches(float bearing, float min, float max)
    {
        // The notches narrow the limits of -30 to 10. The one at 180 takes 15 off the maximum up
        // to 20 degrees to either side, giving -5, and fades over the next 20: at 150, 30 degrees
        // away, half of it is left, so 10 - 7.5 = 2.5. At -140, 40 degrees away, nothing is left.
        // At 90 the minimum rises by 20 to -10. The one at 0 has no slope and changes nothing, so
        // the minimum there stays -30.
        var gun = Limited(new MountedStabilizedTurret());
        gun.clampNotch =
        [
            new() { type = MountedStabilizedTurret.ClampYNotch.Type.AffectMax, bearingAngle = 180, notchWidth = 20, notchSlopeWidth = 20, notchHeight = 15 },
            new() { type = MountedStabilizedTurret.ClampYNotch.Type.AffectMin, bearingAngle = 90, notchWidth = 5, notchSlopeWidth = 1, notchHeight = 20 },
            new() { type = MountedStabilizedTurret.ClampYNotch.Type.AffectMin, bearingAngle = 0, notchWidth = 90, notchSlopeWidth = 0, notchHeight = 20 },     // no slope: none
        ];
        gun.GetNotchedClampYValues(bearing, out var low, out var high);
        Assert.Equal((min, max), (low, high));
    }

    /// <summary>The plain mount counts from its middle, both sides alike, and by the limits' own signs.</summary>
    [Theory]
    [InlineData(30, 0, true, true)]
    [InlineData(50, 0, false, false)]
    [InlineData(-50, 0, true, false)]
    [InlineData(0, -25, true, false)]
    [InlineData(0, 15, false, false)]
    public void What_can_be_aimed_at(float yaw, float pitch, bool stabilised, bool plain)
    {
        // A point 50 units from the hull in the given direction. Yaw -50 lies within -60 to 40 but
        // outside -40 to 40, which is why the two mounts disagree there.
        var place = hull.Transform.Position + Vector3.Transform(new Vector3(0, 0, 50), Maths.FromAngles(pitch, yaw, 0));
        Assert.Equal(stabilised, Gun(Limited(new MountedStabilizedTurret())).CanAimAt(place));
        var simple = Gun(new MountedTurret { clampX = Between(-40, 40), clampY = Between(-10, 10) });
        Assert.Equal(plain, simple.CanAimAt(place));
        Assert.Equal((false, true), (new MountedTurret().IsClampedTurret(), simple.IsClampedTurret()));
    }

    [Fact]
    public void A_gun_that_has_lost_its_parts_still_knows_where_it_stands()
    {
        var gun = Gun(Limited(new MountedStabilizedTurret()));
        // Without the parts that turn, the gun must still tell ahead from behind; behind is a
        // bearing of 180, far outside -60 to 40.
        gun.bearingTransform = gun.pitchTransform = null!;
        Assert.True(gun.CanAimAt(gun.Transform.Position + gun.Transform.Forward * 50));
        Assert.False(gun.CanAimAt(gun.Transform.Position - gun.Transform.Forward * 50));
    }

    [Fact]
    public void A_plain_mount_swings_with_the_vehicle_and_jumps_by_ten_degrees_at_most()
    {
        Gun(new MountedTurret());
        Gunner(20, -10);
        Play(3);
        Assert.Equal((20, -10), Angles);
        hull.Transform.LocalAngles = new Vector3(0, -175, 0);
        var before = Angles.Item1;
        // 0.2 s at 10 frames a second are two frames, so at ten degrees each the swing is 20 at
        // most; the lower bound of 1 shows that it moves at all.
        Play(0.2f, 10);
        Assert.InRange(Math.Abs(Angles.Item1 - before), 1, 20);
    }

    [Fact]
    public void A_burning_vehicle_holds_its_fire_and_the_hull_takes_the_recoil()
    {
        var gun = Gun(new MountedStabilizedTurret { vehicleRigidbodyRecoilForce = 2 });
        // A kinematic body would not react to the recoil, and with gravity off the recoil is all
        // that moves it.
        var body = vehicle.rigidbody!;
        (body.IsKinematic, body.UseGravity) = (false, false);
        Gunner(0, 0);
        Play(0.3f);
        vehicle.burning = true;
        gun.Fire(Vector3.UnitX, false);
        Assert.Equal(gun.configuration.ammo, gun.ammo);
        vehicle.burning = false;
        // The direction handed over is X, but the barrel points along Z: the push must come as
        // about -2 on Z and almost nothing on X.
        gun.Fire(Vector3.UnitX, false);         // along the barrel all the same
        Play(1 / 60f);
        Assert.Equal(gun.configuration.ammo - 1, gun.ammo);
        Assert.InRange(body.Velocity.Z, -2.1f, -1.5f);
        Assert.InRange(body.Velocity.X, -0.1f, 0.1f);
    }

    [Fact]
    public void An_empty_gun_loads_when_somebody_sits_down_and_goes_on_without_him()
    {
        var gun = Gun(new MountedStabilizedTurret());
        gun.configuration.reloadTime = 1;
        gun.ammo = 0;
        var gunner = Gunner(0, 0);
        // Halfway through the reload of 1 s he leaves; the second after that is more than the
        // remaining half.
        Play(0.5f);
        Assert.True(gun.reloading);
        gunner.LeaveSeat(forcedByFallingOver: false);
        Play(1);
        // The magazine is full, yet the gun is not drawn and the seat has no active weapon, since
        // nobody sits there.
        Assert.Equal((gun.configuration.ammo, false, false), (gun.ammo, gun.unholstered, gun.seat!.HasActiveWeapon()));
    }
}
