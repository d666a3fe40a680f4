/*
 * Makes the things that several physics benchmarks put into their worlds: hills, buildings,
 * soldiers and ragdolls. Hills comes first, since Ground and Building read heights from the
 * terrain it returns. Soldiers makes the bones that Pose then moves, once per tick. Random places
 * come from the caller's dice, so the order of calls decides where things stand.
 */
namespace Bench;

/// <summary>The landscape that the physics benchmarks share.</summary>
internal static class PhysicsWorlds
{
    public static Terrain Hills()
    {
        const int resolution = 257;
        var data = new TerrainData(resolution) { Size = new Vector3(1024, 40, 1024) };
        var heights = new float[resolution, resolution];
        for (var row = 0; row < resolution; row++)
        {
            for (var column = 0; column < resolution; column++)
            {
                float x = column * 4 - 512, z = row * 4 - 512;
                // Heights are stored as shares of the 40 m: the waves add up to at most 15, so
                // values stay between 0.125 and 0.875. The terrain lies 20 m lower, which cancels
                // the 20 here: at x = 0 and z = 0 the share is 0.5 and the ground is at 0.
                heights[row, column] = (20 + 12 * MathF.Sin(x * 0.011f) * MathF.Cos(z * 0.013f) + 3 * MathF.Sin(x * 0.05f)) / 40;
            }
        }
        data.SetHeights(0, 0, heights);
        var terrain = new SceneObject("Hills").Add<Terrain>();
        terrain.Data = data;
        terrain.Transform.Position = new Vector3(-512, -20, -512);
        terrain.Object.Add<TerrainCollider>();
        return terrain;
    }

    /// <summary>
    /// The default spread stays 62 m inside the edge of the hills, which is at 512.
    /// </summary>
    public static Vector3 Ground(Terrain terrain, Dice dice, float spread = 450)
    {
        var point = new Vector3(dice.Range(-spread, spread), 0, dice.Range(-spread, spread));
        return point with { Y = terrain.HeightAt(point) };
    }

    public static BoxCollider Building(Terrain terrain, Dice dice, Vector3 size)
    {
        var building = new SceneObject("Building");
        // The middle is 3 m above the ground, so a box 8 m high starts 1 m below it and leaves no
        // gap on a slope, while a slab of 0.3 m hangs in the air.
        building.Transform.Position = Ground(terrain, dice) + Vector3.UnitY * 3;
        var box = building.Add<BoxCollider>();
        box.Size = size;
        return box;
    }

    /// <summary>200 soldiers of eight capsules each, hung on bones.</summary>
    public static List<(Transform Root, Transform[] Bones)> Soldiers(Dice dice)
    {
        // Takes layer 8 out of contact with all 32 layers, itself included, so that the capsules
        // don't push anything. The setting is global and stays after the call.
        for (var layer = 0; layer < 32; layer++)
            Physics.SetLayersMeet(8, layer, false);
        var soldiers = new List<(Transform, Transform[])>();
        for (var i = 0; i < 200; i++)
        {
            var root = new SceneObject("Soldier");
            root.Transform.Position = new Vector3(dice.Range(-400f, 400), 0, dice.Range(-400f, 400));
            root.Add<Rigidbody>().IsKinematic = true;
            var bones = new Transform[8];
            for (var bone = 0; bone < bones.Length; bone++)
            {
                // Bones 0 and 4 hang on the root and the others on the bone before, which makes
                // two chains of four. Parents must exist first, so the bones are made in order.
                var part = new SceneObject("Bone", bone is 0 or 4 ? root : bones[bone - 1].Object) { Layer = 8 };
                part.Transform.LocalPosition = new Vector3(0, 0.3f, 0);
                var capsule = part.Add<CapsuleCollider>();
                (capsule.Radius, capsule.Height) = (0.08f, 0.35f);
                bones[bone] = part.Transform;
            }
            soldiers.Add((root.Transform, bones));
        }
        return soldiers;
    }

    public static void Pose(List<(Transform Root, Transform[] Bones)> soldiers, int tick)
    {
        // The swing reaches about 11.5 degrees, twice the arcsine of 0.1. It adds up along a
        // chain, so the fourth bone turns by four times as much.
        var swing = new Quaternion(0, MathF.Sin(tick * 0.1f) * 0.1f, 0, 0.995f);
        foreach (var (root, bones) in soldiers)
        {
            // Steps of 0.05 whose direction turns by 0.01 radians per tick make a circle with a
            // radius of 5 m, closed after about 628 ticks. So the soldiers stay near their places
            // however long a benchmark runs.
            root.LocalPosition += new Vector3(0.05f * MathF.Sin(tick * 0.01f), 0, 0.05f * MathF.Cos(tick * 0.01f));
            foreach (var bone in bones)
                bone.LocalRotation = swing;
        }
    }

    /// <summary>A body that falls: eleven limbs on ten joints.</summary>
    public static List<Rigidbody> Ragdoll(Vector3 hips)
    {
        var limbs = new List<Rigidbody>();
        var pelvis = Limb(null, Vector3.Zero, 0.25f, 0.14f);
        var chest = Limb(pelvis, new Vector3(0, 0.35f, 0), 0.4f, 0.15f);
        Limb(chest, new Vector3(0, 0.72f, 0), 0.24f, 0.1f);
        for (var side = -1; side <= 1; side += 2)
        {
            // The inner call makes the upper limb first, and the outer one hangs the lower limb on
            // it.
            Limb(Limb(chest, new Vector3(side * 0.28f, 0.35f, 0), 0.3f, 0.05f), new Vector3(side * 0.28f, 0.05f, 0), 0.3f, 0.05f);
            Limb(Limb(pelvis, new Vector3(side * 0.1f, -0.3f, 0), 0.45f, 0.08f), new Vector3(side * 0.1f, -0.75f, 0), 0.45f, 0.06f);
        }
        return limbs;

        Rigidbody Limb(Rigidbody? parent, Vector3 place, float height, float radius)
        {
            var limb = new SceneObject("Limb", parent ? parent.Object : null) { Layer = 10 };
            // Places are measured from the hips, not from the parent, so this sets the world
            // position.
            limb.Transform.Position = hips + place;
            var capsule = limb.Add<CapsuleCollider>();
            (capsule.Height, capsule.Radius) = (height, radius);
            var body = limb.Add<Rigidbody>();
            (body.Mass, body.MaxAngularVelocity) = (6, 200);
            limbs.Add(body);
            if (parent)
            {
                var joint = limb.Add<BallJoint>();
                // Only a limb above the hips and shorter than 0.3 is held at its lower end: the
                // head, at -0.12. The others are held at the upper end. The comparison must stay
                // strict, because the arm limbs are exactly 0.3 high and lie above the hips too.
                joint.Anchor = new Vector3(0, place.Y > 0 && height < 0.3f ? -height / 2 : height / 2, 0);
                joint.ConnectedBody = parent;
                (joint.SwingLimit, joint.TwistLimit, joint.Spring, joint.Damping) = (70, 40, 50, 1);
            }
            return body;
        }
    }
}
