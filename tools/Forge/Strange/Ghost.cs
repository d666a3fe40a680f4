/*
 * Builds the ghost's tree of pieces and its animation clips. Model hangs head, core, arms and
 * skirt on the body, a hand on each arm and the tail on the skirt, so a turn of the body carries
 * them all. Clips describes each motion by a few poses; Clip lays them on a course, samples it at
 * even times and spreads the samples over one track per moving piece. Tracks name their pieces, so
 * a name changed in Model or Arm must change in Clip too.
 */
using Forge.Models;
using static Forge.Models.Shapes;

namespace Forge.Strange;

/// <summary>A ghost in a torn shroud that floats over the ground, with a fire in place of its heart.</summary>
public static class Ghost
{
    private const float framesPerSecond = 20;
    /// <summary>
    /// Rest places, each measured from the parent piece: the head is at 1.45 + 0.5 = 1.95, the tail
    /// at 1.45 − 0.28 − 0.55 = 0.62.
    /// </summary>
    private static readonly Vector3 body = new(0, 1.45f, 0), head = new(0, 0.5f, 0.06f), shoulder = new(0.27f, 0.3f, 0), elbow = new(0, -0.46f, 0), skirt = new(0, -0.28f, 0), tail = new(0, -0.55f, 0);

    public static Piece Model() => new Piece("ghost").With(new Piece("body", Chest()).At(body).With(
        new Piece("head", Hood()).At(head),
        new Piece("core", Ball(0.1f, Palette.White).Material("spirit")).At(0, 0.12f, 0.2f),
        Arm("right", 1), Arm("left", -1),
        new Piece("skirt", Rags(0.31f, 0.26f, 0.62f, 9, 3)).At(skirt).With(new Piece("tail", Rags(0.24f, 0.06f, 0.85f, 7, 5)).At(tail))));

    private static Solid Chest() => new Solid(Lathe(Palette.Ash, 9, (0.05f, 0.5f), (0.24f, 0.44f), (0.36f, 0.26f), (0.27f, -0.05f), (0.31f, -0.36f), (0.2f, -0.36f)).Scale(1, 1, 0.72f),
        // Ribs around the fire.
        Box(0.24f, 0.035f, 0.06f, Palette.Bone, 0.01f).Move(0, 0.24f, 0.24f), Box(0.27f, 0.035f, 0.06f, Palette.Bone, 0.01f).Move(0, 0.02f, 0.25f), Box(0.2f, 0.035f, 0.06f, Palette.Bone, 0.01f).Move(0, -0.08f, 0.24f))
        .Material("shroud");

    private static Solid Hood() => new(Lathe(Palette.Ash, 9, (0.02f, 0.4f), (0.15f, 0.31f), (0.22f, 0.1f), (0.24f, -0.16f), (0.1f, -0.2f)).Scale(1, 1, 1.1f).Material("shroud"),
        Ball(0.17f, Palette.Black).Scale(0.86f, 1.05f, 0.6f).Move(0, 0.04f, 0.15f),
        Ball(0.032f, Palette.White, 0).Scale(1.3f, 0.8f, 0.6f).Turn(0, 0, -14).Move(0.065f, 0.07f, 0.252f).WithMirror().Material("spirit"),
        Box(0.07f, 0.05f, 0.02f, Palette.Bone, 0.01f).Move(0, -0.07f, 0.245f));

    /// <summary>
    /// Only the shoulder's place is mirrored, by an x of 1 or −1; the shapes are even about their
    /// own middle, so both sides share them.
    /// </summary>
    private static Piece Arm(string side, float x)
    {
        var hand = new Solid(Rod(Vector3.Zero, new(0, -0.3f, 0), 0.13f, Palette.Ash, 6, 0.2f).Material("shroud"), Rod(new(0, -0.25f, 0), new(0, -0.42f, 0), 0.045f, Palette.Bone, 4));
        for (var finger = -1; finger <= 1; finger++)
            hand.Add(Rod(new(finger * 0.03f, -0.4f, 0), new(finger * 0.07f, -0.62f, 0.05f), 0.028f, Palette.Bone, 4, 0.008f));
        return new Piece("arm-" + side, Rod(new(0, 0.04f, 0), elbow, 0.2f, Palette.Ash, 6, 0.13f).Material("shroud")).At(shoulder * new Vector3(x, 1, 1)).With(new Piece("hand-" + side, hand).At(elbow));
    }

    /// <summary>Cloth that ends in strips of different lengths.</summary>
    private static Solid Rags(float top, float bottom, float length, int strips, int seed)
    {
        var rags = new Solid(Lathe(Palette.Ash, strips, (top * 0.5f, 0.06f), (top, 0.04f), (Maths.Lerp(top, bottom, 0.6f), length * -0.6f), (bottom * 0.5f, length * -0.5f)));
        for (var i = 0; i < strips; i++)
        {
            // The remainder runs from 0 to 6 and gives ragged lengths that are the same each time:
            // in the skirt (seed 3), strip 1 reaches 0.975 of the length, strip 2 1.2 and strip 7
            // 0.75. A seed that is a multiple of 7 would make all strips equal.
            var (yaw, reach) = (i * 360f / strips, length * (0.75f + 0.45f * (i * seed % 7 / 6f)));
            // Each strip is built at the front, then turned to its place. It starts at 0.35 of the
            // length, above the hem at 0.6, so that it overlaps the cloth.
            rags.Add(Rod(new(0, length * -0.35f, Maths.Lerp(top, bottom, 0.35f) * 0.85f), new(0, -reach, bottom * 1.08f), 0.2f, i % 3 == 0 ? Palette.Gray : Palette.Ash, 3, 0.01f).Scale(1, 1, 0.6f).Turn(0, yaw, 0));
        }
        return rags.Material("shroud");
    }

    /// <summary>Angles of the ghost's parts; the left side mirrors the right one.</summary>
    private struct Pose
    {
        /// <summary>
        /// Place is no angle but an offset from the body's rest place. Fields left out stay zero,
        /// which means unturned.
        /// </summary>
        public Vector3 Place, Body, Head, Arm, Hand, Skirt, Tail;
    }

    public static IEnumerable<AnimationClip> Clips()
    {
        var hanging = new Pose { Arm = new(-12, 0, 10), Hand = new(-22, 0, 0), Head = new(8, 0, 0) };
        yield return Clip("hover", 4, true, (0, hanging with { Skirt = new(5, 0, 3), Tail = new(8, 0, 5) }), (2, hanging with { Skirt = new(-3, 0, -4), Tail = new(-6, 0, -7), Arm = new(-18, 0, 14) }));
        var drifting = new Pose { Body = new(16, 0, 0), Head = new(-10, 0, 0), Arm = new(14, 0, 16), Hand = new(-8, 0, 0) };
        yield return Clip("drift", 2.6f, true, (0, drifting with { Skirt = new(14, 0, 4), Tail = new(18, 0, 6) }), (1.3f, drifting with { Skirt = new(22, 0, -4), Tail = new(30, 0, -7), Arm = new(20, 0, 20) }));
        var hunting = new Pose { Body = new(10, 0, 0), Head = new(4, 0, 0), Arm = new(-62, 0, 12), Hand = new(-30, 0, 0), Skirt = new(8, 0, 0) };
        yield return Clip("combat", 1.8f, true, (0, hunting with { Tail = new(12, 0, 6) }), (0.9f, hunting with { Tail = new(20, 0, -6), Arm = new(-72, 0, 18), Hand = new(-40, 0, 0) }));
        var gathering = new Pose { Place = new(0, 0.18f, 0), Body = new(-10, 0, 0), Head = new(-14, 0, 0), Arm = new(-30, 0, 105), Hand = new(-25, 0, 30), Skirt = new(-6, 0, 0), Tail = new(-10, 0, 0) };
        yield return Clip("charge", 0.3f, true, (0, gathering), (0.15f, gathering with { Arm = new(-34, 0, 111), Body = new(-11, 1.5f, 1), Place = new(0.01f, 0.19f, 0) }));
        var struck = new Pose { Place = new(0, 0.05f, -0.25f), Body = new(-48, 0, 0), Head = new(-34, 0, 0), Arm = new(-100, 0, 60), Hand = new(-50, 0, 0), Skirt = new(30, 0, 0), Tail = new(34, 0, 0) };
        yield return Clip("pushed", 0.3f, true, (0, struck), (0.15f, struck with { Arm = new(-88, 0, 75), Head = new(-28, 8, 0) }));
        // Winds up by 0.1 s, strikes at 0.25 s and recovers in the rest. It starts and ends in the
        // first pose of combat but for the tail, so the two join with little jump.
        yield return Clip("attack", 0.9f, false, (0, hunting), (0.1f, hunting with { Body = new(-14, 0, 0), Arm = new(-130, 0, 20), Hand = new(-60, 0, 0) }),
            (0.25f, hunting with { Body = new(26, 0, 0), Arm = new(-86, 0, 6), Hand = new(0, 0, 0), Place = new(0, 0, 0.2f) }), (0.9f, hunting));
    }

    private static AnimationClip Clip(string name, float length, bool loops, params (float Time, Pose Pose)[] keys)
    {
        var course = new Course<Pose>(length, loops);
        foreach (var (time, pose) in keys)
            course.Add(time, pose);
        // The first pose comes back at the end to close the loop, so callers give a looping clip
        // no key at its full length.
        if (loops)
            course.Add(length, keys[0].Pose);
        // The steps are stretched to end exactly at the length: 4 s gives 80 steps and 81 times.
        // The length must be at least 0.05 s, or there is no step to divide by.
        var times = Enumerable.Range(0, (int)(length * framesPerSecond) + 1).Select(i => i * length / (int)(length * framesPerSecond)).ToArray();
        var poses = times.Select(course.At).ToArray();
        return new AnimationClip
        {
            Name = name, Length = length, Loops = loops,
            Tracks =
            [
                Track("body", pose => pose.Body, pose => body + pose.Place),
                Track("head", pose => pose.Head), Track("skirt", pose => pose.Skirt), Track("tail", pose => pose.Tail),
                Track("arm-right", pose => pose.Arm), Track("hand-right", pose => pose.Hand), Track("arm-left", pose => Mirrored(pose.Arm)), Track("hand-left", pose => Mirrored(pose.Hand)),
            ],
        };

        // Without a place function the track gets no position keys. The body's keys are whole
        // places, not offsets: in charge it starts at a height of 1.45 + 0.18 = 1.63.
        BoneTrack Track(string bone, Func<Pose, Vector3> turn, Func<Pose, Vector3>? place = null) => new()
        {
            Bone = bone, RotationTimes = times, Rotations = [.. poses.Select(pose => Maths.FromAngles(turn(pose)))],
            PositionTimes = place is null ? [] : times, Positions = place is null ? [] : [.. poses.Select(place)],
        };
        // A mirror between left and right keeps the turn about X and flips the other two: (−12, 0,
        // 10) becomes (−12, 0, −10).
        static Vector3 Mirrored(Vector3 angles) => new(angles.X, -angles.Y, -angles.Z);
    }
}
