/*
 * Builds a tank from plain boxes and checks that tower and cannon follow the look of the gunner
 * through two sprung hinges. The hull is kinematic and holds still, the tower turns on it about
 * the vertical axis, and the cannon hangs on the tower between -20 and 8 degrees. The aims are
 * tried one after another, each from where the last one left the tower.
 */
namespace Game.Tests;

/// <summary>A tower that hangs in joints: it turns all the way round, the cannon stays within its hinge.</summary>
public sealed class TankTurretTests : Yard
{
    [Fact]
    public void It_follows_its_gunner()
    {
        var hull = new SceneObject("Hull");
        hull.Transform.Position = new Vector3(0, 3, 0);
        var body = hull.Add(new Rigidbody { IsKinematic = true });
        hull.Add(new BoxCollider { Size = new Vector3(3, 1, 5) });
        var tower = Part("Tower", new Vector3(0, 4, 0), 500);
        var turn = tower.Add(new HingeJoint { ConnectedBody = body, Axis = Vector3.UnitY, Spring = 60000, Damping = 12000, MaxTorque = 60000 });
        var cannon = Part("Cannon", new Vector3(0, 4, 1), 50);
        var rise = cannon.Add(new HingeJoint { ConnectedBody = tower.Get<Rigidbody>(), Min = -20, Max = 8, Spring = 20000, Damping = 4000, MaxTorque = 40000 });

        var seat = new SceneObject("Seat", hull);
        var vehicle = hull.Add<Vehicle>();
        var holder = new SceneObject("Gun", cannon);
        // The gun stays inactive until joints, muzzle and seat are all linked, so that it does not
        // start half wired.
        holder.SetActive(false);
        var gun = holder.Add(new TankTurret { towerJoint = turn, cannonJoint = rise });
        gun.configuration.muzzles = [cannon.Transform];
        vehicle.seats = [seat.Add(new Seat { weapons = [gun] })];
        gun.seat = vehicle.seats[0];
        holder.SetActive(true);

        var gunner = Soldier(10);
        Assert.True(gunner.EnterVehicle(vehicle));
        // Keeps the bot from looking about by himself and spoiling the directions set below.
        Mind(gunner).DisableAutoLookAround(1000);
        // Pitches of -60 and 40 lie outside the hinge and must end at -20 and 8; from yaw 120 to
        // -120 the short way leads through 180.
        foreach (var (yaw, pitch, expected) in new[] { (120, -10, -10), (-120, -60, -20), (0, 40, 8) })
        {
            Mind(gunner).LookDirection(Vector3.Transform(Vector3.UnitZ, Maths.FromAngles(pitch, yaw, 0)));
            Play(6);
            // Wrapped, because a tower at 240 stands right for a yaw of -120, though the plain
            // difference is 360.
            Assert.InRange(Maths.WrapAngle(tower.Transform.Angles.Y - yaw), -4, 4);
            Assert.InRange(rise.Angle, expected - 4, expected + 4);
        }
    }

    private static SceneObject Part(string name, Vector3 place, float mass)
    {
        var part = new SceneObject(name);
        part.Transform.Position = place;
        part.Add(new BoxCollider { Size = new Vector3(1, 0.5f, 1) });
        // Without gravity the parts do not sag, and the hinges' springs alone decide the angles.
        part.Add(new Rigidbody { Mass = mass, UseGravity = false });
        return part;
    }
}
