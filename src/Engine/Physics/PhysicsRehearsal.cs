using Jitter2;
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.Dynamics.Constraints;
using Jitter2.LinearMath;

namespace Engine;

/// <summary>
/// Gets the solver's long loops compiled before a battle needs them, by letting chains of boxes fall in a world of their own. Otherwise the
/// first fallen soldiers and wrecks would make the game stutter.
/// </summary>
public static class PhysicsRehearsal
{
    private const int chains = 20, links = 6;
    /// <summary>
    /// How often and for how many steps the boxes fall, with pauses in milliseconds. .NET compiles a loop three times, each time after thirty
    /// calls and a pause: to run, to learn from it, and for good.
    /// </summary>
    private const int rounds = 4, stepsInRound = 40, pause = 150;

    /// <summary>Runs the rehearsal. It touches nothing of the game, which may go on meanwhile.</summary>
    public static async Task Run()
    {
        using var world = new World { SolveMode = SolveMode.Deterministic };
        var floor = world.CreateRigidBody();
        floor.AddShape(new BoxShape(100, 2, 100));
        floor.MotionType = MotionType.Static;
        for (var chain = 0; chain < chains; chain++)
            Hang(world, new JVector(chain % 5, 1.5f, chain / 5));
        MeetAll();
        for (var round = 0; round < rounds; round++)
        {
            for (var step = 0; step < stepsInRound; step++)
                world.Step(1 / 60f, multiThread: false);
            await Task.Delay(pause);
        }
    }

    private static void Hang(World world, JVector place)
    {
        RigidBody? above = null;
        for (var link = 0; link < links; link++, place.Y += 0.5f)
        {
            var body = world.CreateRigidBody();
            body.AddShape(new BoxShape(0.3f, 0.5f, 0.3f));
            body.Position = place;
            if (above is not null)
            {
                world.CreateConstraint<BallSocket>(above, body).Initialize(place - new JVector(0, 0.25f, 0));
                world.CreateConstraint<ConeLimit>(above, body).Initialize(JVector.UnitY, AngularLimit.FromDegree(0, 40));
                world.CreateConstraint<TwistAngle>(above, body).Initialize(JVector.UnitY, JVector.UnitY, AngularLimit.FromDegree(-20, 20));
                world.CreateConstraint<AngularServo>(above, body).Initialize();
            }
            above = body;
        }
    }

    /// <summary>Tests every pair of kinds of shapes once: .NET compiles the library's tests anew for each pair.</summary>
    private static void MeetAll()
    {
        var box = SolidShape.Box(Vector3.Zero, Vector3.One, Quaternion.Identity);
        var triangle = new TriangleSupport(new Vector3(0, 0, 3), new Vector3(3, 0, 0));
        var body = new BoxShape(1);
        Meet(box, body);
        Meet(triangle, body);
        var pole = SolidShape.Capsule(new Vector3(0.5f, 0, 0), new Vector3(1, 1, 0), 0.5f);
        ShapeOverlaps.Test(pole, box);
        ShapeOverlaps.Test(pole, Vector3.Zero, Vector3.UnitZ, Vector3.UnitX);
        ShapeOverlaps.WayOut(pole, box);
        ShapeOverlaps.WayOut(pole, Vector3.Zero, Vector3.UnitZ, Vector3.UnitX);
        var high = pole.MovedBy(new Vector3(0, 4, 0));
        ShapeSweeps.Cast(high, -Vector3.UnitY, 9, box, out _, out _, out _);
        ShapeSweeps.CastTriangle(high, -Vector3.UnitY, 9, Vector3.Zero, Vector3.UnitZ, Vector3.UnitX, out _, out _, out _);
    }

    private static void Meet<T>(in T still, RigidBodyShape shape) where T : struct, ISupportMappable
    {
        var place = new JVector(0.2f, 0.4f, 0.2f);
        if (!NarrowPhase.MprEpa(still, shape, JQuaternion.Identity, JQuaternion.Identity, JVector.Zero, place, out var onStill, out var onShape, out var normal, out _))
            return;
        CollisionManifold manifold = default;
        manifold.BuildManifold(still, shape, JQuaternion.Identity, JQuaternion.Identity, JVector.Zero, place, onStill, onShape, normal);
    }
}
