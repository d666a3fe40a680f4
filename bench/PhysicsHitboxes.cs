namespace Bench;

/// <summary>200 soldiers of eight capsules each, on bones that move in every frame.</summary>
public sealed class PhysicsHitboxes : Benchmark
{
    public override void Run()
    {
        var dice = new Dice(1);
        var soldiers = PhysicsWorlds.Soldiers(dice);
        var tick = 0;
        void PoseAndLook()
        {
            PhysicsWorlds.Pose(soldiers, tick++);
            foreach (var (_, bones) in soldiers)
                foreach (var bone in bones)
                    _ = bone.Version;
        }
        // Whoever draws a soldier needs the places of his bones anyway, so only what comes on top belongs to the hitboxes.
        Measure(1, _ => PoseAndLook(), 1000);
        var pose = Measure(1, _ => PoseAndLook(), 1000);
        Measure(1, _ => { PoseAndLook(); Physics.Refresh(); }, 1000);
        var all = Measure(1, _ => { PoseAndLook(); Physics.Refresh(); }, 1000);
        Report("hitboxPose", pose / 1000, "us");
        Report("hitboxMove", (all - pose) / 1000, "us");

        var rays = new Ray[100_000];
        for (var i = 0; i < rays.Length; i++)
        {
            var from = new Vector3(dice.Range(-400f, 400), 1, dice.Range(-400f, 400));
            rays[i] = new Ray(from, (dice.Pick(soldiers).Root.Position + Vector3.UnitY - from).Normalized());
        }
        Report("hitboxRay", Measure(rays.Length, i => Physics.Raycast(rays[i], out _, 300, 1 << 8)), "ns");
    }
}
