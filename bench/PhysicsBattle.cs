/*
 * Measures physics steps in one world that is built up in stages: cars, then buildings and crates,
 * then ragdolls and soldiers. The order matters, because each figure includes all that is active
 * at that moment; cars are switched off and crates destroyed to keep them out of figures that
 * aren't theirs. StepTime runs a callback before each frame and times the frame alone. One seeded
 * dice places everything, so a draw added early on moves all that comes later.
 */
using System.Diagnostics;

namespace Bench;

/// <summary>One step of all that a battle throws about: 40 cars, 30 bodies in the air, 200 soldiers and 300 buildings.</summary>
public sealed class PhysicsBattle : Benchmark
{
    private readonly Dice dice = new(2);

    public override void Run()
    {
        var terrain = PhysicsWorlds.Hills();
        var cars = new List<(Rigidbody Body, WheelCollider[] Wheels)>();
        for (var i = 0; i < 40; i++)
            cars.Add(Car(PhysicsWorlds.Ground(terrain, dice)));
        // Sets torque and steering on every wheel anew for each frame; wheels 0 and 1 are the
        // front ones, as Car places them.
        void Drive()
        {
            foreach (var (_, wheels) in cars)
                for (var i = 0; i < 4; i++)
                    (wheels[i].MotorTorque, wheels[i].SteerAngle) = (200, i < 2 ? 5 : 0);
        }
        void SwitchCars(bool on)
        {
            foreach (var (body, _) in cars)
                body.Object.SetActive(on);
        }
        // Cars are measured before there are houses: pressed against one they would cost something else.
        StepTime(1500, Drive);
        Report("cars40", StepTime(300, Drive), "us");
        SwitchCars(false);

        for (var i = 0; i < 300; i++)
            PhysicsWorlds.Building(terrain, dice, new Vector3(12, 8, 10));
        var crates = Crates(terrain);
        // Wakes the crates before each frame, so that none that has come to rest drops out of the
        // cost.
        void Shake()
        {
            foreach (var crate in crates)
                crate.WakeUp();
        }
        Report("crates500Awake", StepTime(400, Shake), "us");
        // Ten seconds without a wake-up, so that the crates can settle before they are measured at
        // rest.
        Play(600);
        Report("crates500Asleep", StepTime(300, () => { }), "us");
        Remove(crates);
        var removals = new double[100];
        for (var round = 0; round < removals.Length; round++)
        {
            crates = Crates(terrain);
            // Lets the new crates enter the simulation and fall for a moment, so that Remove takes
            // out bodies that are in use. Neither this nor the building of them is timed.
            Play(10);
            removals[round] = Remove(crates);
        }
        Report("remove500", Usual(removals), "us");

        SwitchCars(true);
        var ragdolls = new List<Rigidbody>();
        for (var i = 0; i < 30; i++)
            ragdolls.AddRange(PhysicsWorlds.Ragdoll(PhysicsWorlds.Ground(terrain, dice, 60) + Vector3.UnitY * 2));
        var tick = 0;
        void Throw()
        {
            Drive();
            // Throws the limbs up on the first call and then on every 120th, which is every two
            // seconds, so that they don't come to rest. Throw and Fight share the tick, so the
            // throws keep their rhythm across the figures.
            if (tick++ % 120 == 0)
                foreach (var limb in ragdolls)
                    limb.AddForce(new Vector3(2, 7, 1), ForceMode.VelocityChange);
        }
        var soldiers = PhysicsWorlds.Soldiers(dice);
        void Fight()
        {
            Throw();
            PhysicsWorlds.Pose(soldiers, tick);
        }
        Play(60);
        // The ragdolls are measured without cars, though Throw still sets the wheels. The soldiers
        // are in the world already but aren't posed here.
        SwitchCars(false);
        Report("ragdolls30", StepTime(600, Throw), "us");
        SwitchCars(true);
        Report("battleStep", StepTime(600, Fight), "us");
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 600; i++)
        {
            Fight();
            Loop.Frame(1 / 60.0);
        }
        Report("battleStepGarbage", (GC.GetAllocatedBytesForCurrentThread() - before) / 600.0, "bytes");
    }

    /// <summary>
    /// Times the destruction of all crates together with the frame after it, so that work put off
    /// until the next frame is counted too.
    /// </summary>
    private static double Remove(List<Rigidbody> crates)
    {
        var start = Stopwatch.GetTimestamp();
        foreach (var crate in crates)
            crate.Object.DestroyNow();
        Loop.Frame(1 / 60.0);
        return Stopwatch.GetElapsedTime(start).TotalMicroseconds;
    }

    private static void Play(int steps)
    {
        for (var i = 0; i < steps; i++)
            Loop.Frame(1 / 60.0);
    }

    /// <summary>
    /// Microseconds of a whole frame with one step: the middle of many. What <paramref name="before"/> does isn't counted.
    /// </summary>
    private static double StepTime(int steps, Action before)
    {
        // As many frames again run untimed first, with the same callback, so that the state has
        // settled when the timing begins.
        for (var i = 0; i < steps; i++)
        {
            before();
            Loop.Frame(1 / 60.0);
        }
        var times = new double[steps];
        for (var i = 0; i < steps; i++)
        {
            before();
            var start = Stopwatch.GetTimestamp();
            Loop.Frame(1 / 60.0);
            times[i] = Stopwatch.GetElapsedTime(start).TotalMicroseconds;
        }
        Array.Sort(times);
        // The middle isn't moved by a few slow frames, as a mean would be. For 300 steps it is
        // entry 150 of the sorted times.
        return times[steps / 2];
    }

    private List<Rigidbody> Crates(Terrain terrain)
    {
        var crates = new List<Rigidbody>();
        for (var i = 0; i < 500; i++)
        {
            var crate = new SceneObject("Crate");
            crate.Transform.Position = PhysicsWorlds.Ground(terrain, dice, 100) + Vector3.UnitY * dice.Range(1f, 4);
            crate.Add<BoxCollider>();
            crates.Add(crate.Add<Rigidbody>());
        }
        return crates;
    }

    private (Rigidbody, WheelCollider[]) Car(Vector3 place)
    {
        var car = new SceneObject("Car") { Layer = 12 };
        car.Transform.Position = place + Vector3.UnitY;
        var hull = car.Add<BoxCollider>();
        hull.Size = new Vector3(1.7f, 0.6f, 3.8f);
        var body = car.Add<Rigidbody>();
        body.Mass = 900;
        body.CenterOfMass = new Vector3(0, -0.25f, 0);
        var wheels = new WheelCollider[4];
        for (var i = 0; i < 4; i++)
        {
            var wheel = new SceneObject("Wheel", car) { Layer = 12 };
            // Even wheels get x = -0.8 and odd ones 0.8; the first two are in front at z = 1.25,
            // the others behind at -1.25.
            wheel.Transform.LocalPosition = new Vector3(i % 2 * 1.6f - 0.8f, -0.25f, i < 2 ? 1.25f : -1.25f);
            wheels[i] = wheel.Add<WheelCollider>();
            wheels[i].Radius = 0.38f;
        }
        return (body, wheels);
    }
}
