/*
 * Builds a kinematic hull carrying a bearing, and on that a barrel, so that turning the bearing
 * carries the barrel round with it. A derived test first calls Gun, which adds the weapon and its
 * seat, then Gunner, which needs that seat to put a soldier in. Look changes his aim later, and
 * Angles reads back where the mount points.
 */
namespace Game.Tests;

/// <summary>Base of tests with guns on mounts: a body that can be driven about, with one seat and one gun.</summary>
public abstract class Mount : Yard
{
    protected readonly SceneObject hull, bearing, barrel;
    protected readonly Vehicle vehicle;

    protected Mount()
    {
        hull = new SceneObject("Hull");
        hull.Transform.Position = new Vector3(0, 1, 0);
        hull.Add(new Rigidbody { IsKinematic = true });
        bearing = new SceneObject("bearing", hull);
        barrel = new SceneObject("barrel", bearing);
        vehicle = hull.Add<Vehicle>();
    }

    protected T Gun<T>(T gun) where T : TurretWeapon
    {
        var holder = new SceneObject("gun", barrel);
        // Kept inactive until muzzles, transforms and seat are all set, so the gun does not wake
        // half wired.
        holder.SetActive(false);
        (gun.bearingTransform, gun.pitchTransform) = (bearing.Transform, barrel.Transform);
        (gun.configuration.muzzles, gun.configuration.unholsterTime) = ([barrel.Transform], 0);
        holder.Add(gun);
        vehicle.seats.Add(new SceneObject("seat", hull).Add(new Seat { weapons = [gun] }));
        // Seat and gun refer to each other; this half must wait until the seat exists.
        gun.seat = vehicle.seats[^1];
        holder.SetActive(true);
        return gun;
    }

    protected static TurretWeapon.Clamp Between(float min, float max) => new() { enabled = true, min = min, max = max };

    /// <summary>Bearing and pitch in whole degrees, right and down.</summary>
    protected (int, int) Angles => (Whole(bearing.Transform.LocalAngles.Y), Whole(barrel.Transform.LocalAngles.X));

    private static int Whole(float angle) => (int)MathF.Round(Maths.WrapAngle(angle));

    /// <summary>Somebody in the seat who looks that way.</summary>
    protected Actor Gunner(float yaw, float pitch)
    {
        var gunner = Soldier(5);
        Assert.True(gunner.EnterVehicle(vehicle));
        Look(gunner, yaw, pitch);
        return gunner;
    }

    protected static void Look(Actor gunner, float yaw, float pitch)
    {
        var mind = Mind(gunner);
        // Otherwise his own looking around could replace the direction given next.
        mind.DisableAutoLookAround(1000);
        // Turns straight ahead by the angles: yaw 90 with pitch 0 looks along the X axis.
        mind.LookDirection(Vector3.Transform(Vector3.UnitZ, Maths.FromAngles(pitch, yaw, 0)));
    }
}
