/*
 * Seats a soldier at a gun, turns him towards a target and fires, to prove that the gun strikes
 * where he looks. The data rows name a template, a seat and a weapon slot; Target builds what is
 * shot at, and CheckView compares the seat's camera with the muzzle once the gun has turned and
 * before it fires. The carrier test fires nothing: it sets the turret's bearing by hand and
 * measures how near the barrel comes to the driver's line of sight.
 */
namespace Game.Tests;

/// <summary>The guns that come with the game's turrets and vehicles: each can be manned, aimed, seen past and fired.</summary>
public sealed class BuiltInGunTests : Yard
{
    [Theory]
    [InlineData("turrets/machine-gun", 0, 0)]
    [InlineData("turrets/anti-tank", 0, 0)]
    [InlineData("turrets/anti-air", 0, 0)]
    [InlineData("vehicles/jeep-gun", 1, 0)]
    [InlineData("vehicles/tank", 0, 0)]
    [InlineData("vehicles/tank", 0, 1)]
    [InlineData("vehicles/tank", 1, 0)]
    [InlineData("vehicles/carrier", 1, 0)]
    [InlineData("vehicles/carrier", 1, 1)]
    [InlineData("vehicles/boat-patrol", 1, 0)]
    [InlineData("vehicles/boat-patrol", 2, 0)]
    public void It_hits_what_its_gunner_looks_at(string file, int seatNumber, int slot)
    {
        var template = Content.Load<Template>("prefabs/" + file)!;
        GameManager.SetupVehiclePrefab(template.Root);
        var made = template.Make(null, new Vector3(0, 0.02f, 0), Quaternion.Identity);
        // Neither gravity nor recoil may move the vehicle, or the angles measured below would
        // drift.
        made.Get<Rigidbody>()!.IsKinematic = true;
        var seat = made.Get<Vehicle>()!.seats[seatNumber];
        var gunner = Soldier(10);
        Assert.True(gunner.EnterSeat(seat, kickOutOccupant: false));
        // Slot 0 is active as soon as he sits down, so only other slots need the switch.
        if (slot > 0)
            gunner.SwitchWeapon(slot);
        var gun = seat.weapons[slot];
        Assert.Equal((gun, gun), (gunner.activeWeapon, seat.activeWeapon));

        // Ahead of the gun and a little aside.
        var muzzle = gun.CurrentMuzzle();
        // Flattened to the horizontal and turned by 12 degrees, so that a gun which stays in its
        // starting pose misses.
        var way = Vector3.Transform((muzzle.Forward with { Y = 0 }).Normalized(), Maths.FromAngles(0, 12, 0));
        var target = Target(muzzle.Position + way * 40);
        var mind = Mind(gunner);
        // He must not glance elsewhere while the gun turns and fires.
        mind.DisableAutoLookAround(1000);
        mind.LookDirection(way);
        Play(3);
        Assert.InRange(Maths.AngleBetween(muzzle.Forward, way), 0, 2.5f);
        CheckView(seat.camera!, muzzle, made);

        var loaded = gun.ammo;
        // One second with the trigger held, at 60 frames a second. This gives both single shots
        // and bursts time to leave the barrel.
        for (var frames = 0; frames < 60; frames++)
        {
            gun.Fire(Vector3.UnitY, useMuzzleDirection: false);
            Play(1 / 60f);
        }
        gun.StopFire();
        Play(0.5f);
        // A gun that has begun to reload has fired too, whatever its ammo reads by now.
        Assert.True(gun.ammo < loaded || gun.reloading);
        Assert.True(gun.CanBeAimed());      // he watches his shell while the next one is loaded
        Assert.True(target.hits > 0, $"{gun.Name} of {file} does no harm");
    }

    /// <summary>Wherever his gunner turns it.</summary>
    [Fact]
    public void The_gun_of_a_carrier_never_crosses_the_view_of_its_driver()
    {
        var carrier = Content.Load<Template>("prefabs/vehicles/carrier")!.Make(null, Vector3.Zero, Quaternion.Identity).Get<Vehicle>()!;
        carrier.rigidbody!.IsKinematic = true;
        var (eyes, gun) = (carrier.seats[0].camera!.Transform, (MountedStabilizedTurret)carrier.seats[1].weapons[0]);
        for (var bearing = -90; bearing <= 90; bearing += 5)
        {
            gun.bearingTransform.LocalAngles = new Vector3(0, bearing, 0);
            var (root, tip) = (gun.pitchTransform.Position, gun.CurrentMuzzle().Position);
            // Sampled in steps of a tenth from the pitch axis towards the muzzle, because the
            // middle of a barrel can cross the view while its ends are clear of it.
            for (var share = 0f; share <= 1; share += 0.1f)
                Assert.True(Maths.AngleBetween(eyes.Forward, Vector3.Lerp(root, tip, share) - eyes.Position) > 45, $"at {bearing}");
        }
    }

    /// <summary>The gunner sees where he shoots, past everything of his own vehicle.</summary>
    private static void CheckView(Camera eyes, Transform muzzle, SceneObject vehicle)
    {
        Assert.InRange(Maths.AngleBetween(eyes.Transform.Forward, muzzle.Forward), 0, 1);
        // The mask holds the vehicle layer alone, so the target cannot block the ray. On failure
        // the message names the collider that is in the way.
        Assert.False(Physics.Raycast(eyes.Transform.Position, eyes.Transform.Forward, out var hit, 8, 1 << Vehicle.LAYER), hit.Collider ? hit.Collider.ToString() : "");
    }

    private static PracticeTarget Target(Vector3 place)
    {
        var stand = new SceneObject("Target");
        // Turned along the ground direction from the origin, where the vehicle stands, so that the
        // broad 6 by 6 face of the box meets the shots and not its thin edge.
        stand.Transform.SetPlace(place, Maths.Look(place with { Y = 0 }));
        var part = new SceneObject("Part", stand) { Layer = Hitbox.LAYER };
        part.Add(new BoxCollider { Size = new Vector3(6, 6, 0.2f) });
        part.Add<Hitbox>();
        return stand.Add(new PracticeTarget { team = 1 });
    }
}
