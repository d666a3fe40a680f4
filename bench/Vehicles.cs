/*
 * Seats forty drivers in vehicles of mixed kinds on hilly ground and times frames while they
 * drive. Run builds the scene, and its local function Drive sets the steering of all drivers.
 * FrameTime calls Drive before each frame, outside the measured time. A first run of 1200 frames
 * is thrown away, and the 900 after it give the time and the garbage.
 */
using System.Diagnostics;
using Game;

namespace Bench;

/// <summary>Forty vehicles cross rolling ground on fixed inputs: whole frames, with their drivers.</summary>
public sealed class Vehicles : Benchmark
{
    private const int count = 40;
    private static readonly string[] kinds = ["jeep", "quad", "tank", "carrier"];

    public override void Run()
    {
        Content.AddGameFolders();
        Startup.MakeServices();
        Loop.Frame(1 / 60.0);
        ActorManager.instance.StartGame();
        GameManager.instance.ingame = true;
        var terrain = PhysicsWorlds.Hills();
        var dice = new Dice(4);
        var drivers = Enumerable.Range(0, count).Select(i => ActorManager.CreateAIActor(0)).ToArray();
        foreach (var driver in drivers)
            driver.SpawnAt(PhysicsWorlds.Ground(terrain, dice, 200), Quaternion.Identity);
        foreach (var driver in drivers)
        {
            var template = Content.Load<Template>("prefabs/vehicles/" + dice.Pick(kinds))!;
            // The template is prepared before Make, so that the vehicle is made from the finished
            // one.
            GameManager.SetupVehiclePrefab(template.Root!);
            var vehicle = template.Make(null, PhysicsWorlds.Ground(terrain, dice, 200) + Vector3.UnitY, Maths.FromAngles(0, dice.Range(0f, 360f), 0)).Get<Vehicle>()!;
            // A vehicle without its driver would make the result too good, so the run stops here.
            if (!driver.EnterVehicle(vehicle))
                throw new InvalidOperationException("nobody drives");
        }
        void Drive()
        {
            // Full value forward, and sideways a sine between -1 and 1. Adding i sets the drivers
            // one radian apart, so they do not all turn alike: at time 0, driver 0 gets 0 and
            // driver 1 about 0.84.
            for (var i = 0; i < count; i++)
                ((AiActorController)drivers[i].controller).steering = new Vector2(MathF.Sin(Clock.Time + i), 1);
        }
        FrameTime(1200, Drive);
        var before = GC.GetTotalAllocatedBytes();
        Report("vehicles40", FrameTime(900, Drive), "ms");
        Report("vehicles40Garbage", (GC.GetTotalAllocatedBytes() - before) / 900.0, "bytes");
    }

    private static double FrameTime(int frames, Action before)
    {
        var times = new double[frames];
        for (var i = 0; i < frames; i++)
        {
            before();
            var start = Stopwatch.GetTimestamp();
            Loop.Frame(1 / 60.0);
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        return Usual(times);
    }
}
