using System.Diagnostics;

namespace Bench;

/// <summary>200 soldiers of eight capsules each, on bones that move in every frame.</summary>
public sealed class PhysicsHitboxes : Benchmark
{
    public override void Run()
    {
        var dice = new Dice(1);
        var soldiers = PhysicsWorlds.Soldiers(dice);
        var (poses, moves) = (new double[9000], new double[9000]);
        for (var tick = 0; tick < poses.Length; tick++)
        {
            var start = Stopwatch.GetTimestamp();
            PhysicsWorlds.Pose(soldiers, tick);
            foreach (var (_, bones) in soldiers)
                foreach (var bone in bones)
                    _ = bone.Version;
            poses[tick] = Stopwatch.GetElapsedTime(start).TotalMicroseconds;
            // The places of the bones are computed before: drawing needs them anyway. Only the rest is the cost of the hitboxes.
            start = Stopwatch.GetTimestamp();
            Physics.Refresh();
            moves[tick] = Stopwatch.GetElapsedTime(start).TotalMicroseconds;
        }
        Report("hitboxPose", Usual(poses), "us");
        Report("hitboxMove", Usual(moves), "us");

        var rays = new Ray[100_000];
        for (var i = 0; i < rays.Length; i++)
        {
            var from = new Vector3(dice.Range(-400f, 400), 1, dice.Range(-400f, 400));
            rays[i] = new Ray(from, (dice.Pick(soldiers).Root.Position + Vector3.UnitY - from).Normalized());
        }
        Report("hitboxRay", Measure(rays.Length, i => Physics.Raycast(rays[i], out _, 300, 1 << 8)), "ns");
    }
}
