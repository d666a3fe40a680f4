namespace Bench;

/// <summary>200 soldiers of eight capsules each, on bones that move in every frame.</summary>
public sealed class PhysicsHitboxes : Benchmark
{
    public override void Run()
    {
        var dice = new Dice(1);
        var soldiers = new List<(Transform Root, Transform[] Bones)>();
        for (var i = 0; i < 200; i++)
        {
            var root = new SceneObject("Soldier");
            root.Transform.Position = new Vector3(dice.Range(-400f, 400), 0, dice.Range(-400f, 400));
            root.Add<Rigidbody>().IsKinematic = true;
            var bones = new Transform[8];
            for (var bone = 0; bone < bones.Length; bone++)
            {
                var part = new SceneObject("Bone", bone is 0 or 4 ? root : bones[bone - 1].Object) { Layer = 8 };
                part.Transform.LocalPosition = new Vector3(0, 0.3f, 0);
                var capsule = part.Add<CapsuleCollider>();
                (capsule.Radius, capsule.Height) = (0.08f, 0.35f);
                bones[bone] = part.Transform;
            }
            soldiers.Add((root.Transform, bones));
        }
        Physics.Refresh();
        var tick = 0;
        void Pose()
        {
            tick++;
            foreach (var (root, bones) in soldiers)
            {
                root.LocalPosition += new Vector3(0.05f * MathF.Sin(tick * 0.01f), 0, 0.05f);
                foreach (var bone in bones)
                    bone.LocalRotation = new Quaternion(0, MathF.Sin(tick * 0.1f) * 0.1f, 0, 0.995f);
            }
        }
        var pose = Measure(1, _ => { Pose(); foreach (var (_, bones) in soldiers) foreach (var bone in bones) _ = bone.Version; }, 300);
        Report("hitboxMove", (Measure(1, _ => { Pose(); Physics.Refresh(); }, 300) - pose) / 1000, "us");
        Report("hitboxMoveWithPose", Measure(1, _ => { Pose(); Physics.Refresh(); }, 300) / 1000, "us");

        var rays = new Ray[100_000];
        for (var i = 0; i < rays.Length; i++)
        {
            var from = new Vector3(dice.Range(-400f, 400), 1, dice.Range(-400f, 400));
            rays[i] = new Ray(from, (dice.Pick(soldiers).Root.Position + Vector3.UnitY - from).Normalized());
        }
        Report("hitboxRay", Measure(rays.Length, i => Physics.Raycast(rays[i], out _, 300, 1 << 8)), "ns");
    }
}
