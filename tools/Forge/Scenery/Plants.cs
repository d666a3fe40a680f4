/*
 * Generates plant models from code, each as one piece holding the same plant at falling levels of
 * detail. The list of plants pairs a name with a builder that takes a level, 0 being the finest.
 * Grown calls that builder once per level, and Tree and Bush decide how many levels there are and
 * add shading, Tree also a collider. The builders compose trunks, crowns and blades around the
 * origin with y up. Irregularity comes from fixed seeds and from arithmetic on loop indices, not
 * from shared state, so levels of one plant stay alike.
 */
using Forge.Models;
using static Forge.Models.Shapes;

namespace Forge.Scenery;

/// <summary>Trees, bushes and what else grows. Crowns are lit by their own colours: light above, dark below, so that they look round from afar.</summary>
public static class Plants
{
    private readonly record struct Leaves(Swatch Light, Swatch Middle, Swatch Dark);

    private static readonly Leaves
        oak = new(Palette.LeafLight, Palette.Leaf, Palette.LeafDark), pine = new(Palette.PineLight, Palette.Pine, Palette.LeafDark),
        poplar = new(Palette.Leaf, Palette.LeafDark, Palette.Pine), birch = new(Palette.LeafLight, Palette.Grass, Palette.Leaf), autumn = new(Palette.Dry, Palette.Autumn, Palette.AutumnRed);

    /// <summary>
    /// Each read builds every plant again, so a caller that needs the list twice should keep it.
    /// </summary>
    public static IEnumerable<Piece> All =>
    [
        Tree("tree-oak", detail => Oak(detail, 1, oak)),
        Tree("tree-maple", detail => Oak(detail, 5, autumn).Scale(0.85f, 0.95f, 0.85f)),
        Tree("tree-pine", Pine),
        Tree("tree-birch", Birch),
        Tree("tree-poplar", Poplar),
        Tree("tree-dead", Dead),
        Bush("bush-round", detail => Crown(oak, detail, 11, (0, 0.55f, 0, 0.75f), (0.5f, 0.42f, 0.2f, 0.55f), (-0.42f, 0.40f, -0.25f, 0.5f))),
        Bush("bush-wide",
            detail => Crown(birch, detail, 23, (0, 0.40f, 0, 0.55f), (0.75f, 0.34f, 0.1f, 0.45f), (-0.7f, 0.36f, 0.15f, 0.5f), (0.1f, 0.3f, 0.6f, 0.42f))),
        Bush("bush-juniper", detail => Cone(pine.Middle, pine.Dark, 0, 0.55f, 1.5f, 7, 3)),
        Bush("bush-fern", Fern),
        Bush("reed", Reed),
        new Piece("flowers").With(new Piece("flower", Flowers(0)), new Piece("flower-lod1", Flowers(1))),
    ];

    /// <summary>
    /// The collider is 3.2 high and centred at 1.6, so it stands on the ground. Three levels mean
    /// that a tree builder must handle detail 0, 1 and 2.
    /// </summary>
    private static Piece Tree(string name, Func<int, Solid> make) => Grown(name, make, 3)
        .With(new Piece("collider-capsule", Box(0.5f, 3.2f, 0.5f, Palette.Bark)).At(0, 1.6f, 0)).Shade(2.2f, 0.55f);

    /// <summary>
    /// Two levels, so these builders only get detail 0 and 1.
    /// </summary>
    private static Piece Bush(string name, Func<int, Solid> make) => Grown(name, make, 2).Shade(0.8f, 0.5f);

    private static Piece Grown(string name, Func<int, Solid> make, int levels) => new Piece(name)
        .With(Enumerable.Range(0, levels).Select(detail => new Piece(detail == 0 ? "plant" : $"plant-lod{detail}", make(detail).Material("plant"))));

    /// <summary>A crown of leaves: balls at these places, each with its radius, flat below and roughened.</summary>
    private static Solid Crown(Leaves leaves, int detail, int seed, params ReadOnlySpan<(float X, float Y, float Z, float Radius)> balls)
    {
        var crown = new Solid();
        var number = seed;
        foreach (var (x, y, z, radius) in balls)
        {
            // Each ball gets its own number, so no two in a crown are turned and roughened alike:
            // seed 11 with three balls uses 12, 13 and 14.
            number++;
            // The order matters. Flattening comes after the turn, so that it acts along the true
            // vertical, and before the move, because it takes y = 0 for the ball's middle. A
            // radius of 1.75 reaches about 1.54 up and 1.09 down, apart from the roughening.
            crown.Add(Ball(radius, leaves.Middle, detail == 0 ? 1 : 0).Turn(number * 31, number * 57, 0).Roughen(radius * (detail == 0 ? 0.16f : 0.08f), number)
                .Deform(c => c with { Y = c.Y < 0 ? c.Y * 0.62f : c.Y * 0.88f }).Move(x, y, z));
        }
        foreach (var face in crown.Faces)
        {
            // The dice are seeded by the face's place, so its tone does not depend on the order of
            // faces. The shift blurs the borders between tones: a normal of 0.3 is middle by
            // itself, but with a roll of 0.9 it becomes 0.44 and turns light.
            var up = face.Normal.Y + (new Dice((int)(face.Center.X * 977 + face.Center.Z * 331 + face.Center.Y * 53)).Value - 0.5f) * 0.35f;
            face.Color = up > 0.35f ? leaves.Light : up > -0.25f ? leaves.Middle : leaves.Dark;
        }
        return crown;
    }

    private static Solid Oak(int detail, int seed, Leaves leaves)
    {
        if (detail == 2)
            return new Solid(Rod(Vector3.Zero, new(0, 2.4f, 0), 0.45f, Palette.Bark, 4), Crown(leaves, 2, seed, (0, 4.5f, 0, 2.4f)));
        var sides = detail == 0 ? 7 : 5;
        // The square root thins the trunk quickly above the root: 0.62 at the foot, 0.41 a quarter
        // of the way up, 0.20 at the top.
        var tree = new Solid(
            Pipe([new(0, -0.2f, 0), new(0.02f, 0.35f, 0), new(0.06f, 1.3f, 0.04f), new(0, 2.5f, 0.1f), new(0.1f, 3.8f, 0)],
                t => 0.62f - 0.42f * MathF.Sqrt(t), Palette.Bark, sides),
            Pipe([new(0.03f, 1.9f, 0.05f), new(0.7f, 2.8f, 0.3f), new(1.3f, 3.5f, 0.5f)], t => 0.24f - 0.12f * t, Palette.Bark, 5),
            Pipe([new(0.0f, 2.2f, 0.05f), new(-0.6f, 3.0f, -0.4f), new(-1.1f, 3.8f, -0.6f)], t => 0.22f - 0.12f * t, Palette.Bark, 5));
        // The second and third balls enclose the ends of the two branches; move them together or
        // bare tips will show.
        return tree.Add(Crown(leaves, detail, seed, (0, 4.9f, 0, 1.75f), (1.35f, 4.0f, 0.55f, 1.25f), (-1.25f, 4.2f, -0.65f, 1.3f),
            (0.25f, 4.1f, -1.35f, 1.1f), (-0.45f, 3.9f, 1.25f, 1.15f), (0.4f, 5.9f, 0.25f, 1.05f)));
    }

    /// <summary>One tier of needles: a cone with a ragged edge.</summary>
    private static Solid Cone(Swatch top, Swatch below, float bottom, float radius, float height, int sides, int seed)
    {
        var dice = new Dice(seed);
        // Even points are the tips, odd ones the notches between them. With radius 1.75 a tip lies
        // 1.75 out and 0.175 down, a notch 1.295 out and 0.105 up, each give or take 0.0875. The
        // scaling works only because the ring is centred on the y axis, so a cone must be moved
        // after it is built. ToArray settles the dice rolls once.
        var rim = Ring(new(0, bottom, 0), radius * 2, radius * 2, sides * 2)
            .Select((point, i) => point * new Vector3(i % 2 == 0 ? 1 : 0.74f, 1, i % 2 == 0 ? 1 : 0.74f) + new Vector3(0,
                (i % 2 == 0 ? -0.10f : 0.06f) * radius + dice.Range(-0.05f, 0.05f) * radius, 0))
            .ToArray();
        // This ring lies above the rim, which hollows the underside. All three rings need the same
        // number of points to be joined.
        var inner = Ring(new(0, bottom + radius * 0.22f, 0), radius * 0.5f, radius * 0.5f, sides * 2);
        var tip = Ring(new(0, bottom + height, 0), 0.02f, 0.02f, sides * 2);
        return Loft([inner, rim, tip], top, closed: false).Paint(below, face => face.Normal.Y < 0);
    }

    private static Solid Pine(int detail)
    {
        if (detail == 2)
            return new Solid(Rod(Vector3.Zero, new(0, 1.5f, 0), 0.35f, Palette.BarkDark, 4),
                Loft([Ring(new(0, 1.1f, 0), 3.2f, 3.2f, 5), Ring(new(0, 8.4f, 0), 0.05f, 0.05f, 5)], pine.Middle));
        var tree = new Solid(Rod(new(0, -0.2f, 0), new(0, 7.6f, 0), 0.42f, Palette.BarkDark, detail == 0 ? 6 : 4, 0.06f));
        var tiers = detail == 0 ? 6 : 4;
        for (var i = 0; i < tiers; i++)
        {
            // Runs from 0 at the lowest tier to 1 at the highest: the base rises from 1.3 to 6.7
            // while the radius shrinks from 1.75 to 0.49.
            var t = i / (tiers - 1f);
            // The tilts stay within 2 degrees either way. They turn about the foot of the tree, so
            // they also shift high tiers sideways, by some 0.23 at a height of 6.7.
            tree.Add(Cone(i % 2 == 0 ? pine.Middle : pine.Light, pine.Dark, 1.3f + 5.4f * t, 1.75f * (1 - t * 0.72f), 1.9f - t * 0.3f,
                detail == 0 ? 7 : 4, i * 5 + 1)
                .Turn(i * 3 % 5 - 2, i * 47, i * 2 % 5 - 2));
        }
        return tree;
    }

    private static Solid Birch(int detail)
    {
        // Stretching also lifts the crown, as it works from the ground: 4.9 becomes 6.125, and the
        // move brings it back to 4.925. The trunk is not affected.
        if (detail == 2)
            return new Solid(Rod(Vector3.Zero, new(0.1f, 3.2f, 0), 0.2f, Palette.Birch, 4),
                Crown(birch, 2, 3, (0.1f, 4.9f, 0, 1.5f)).Scale(1, 1.25f, 1).Move(0, -1.2f, 0));
        var tree = new Solid(Pipe([new(0, -0.2f, 0), new(0.05f, 1.4f, 0), new(0.22f, 3.0f, 0.08f), new(0.2f, 5.2f, 0)], t => 0.26f - 0.17f * t,
            Palette.Birch, detail == 0 ? 6 : 4));
        // Marks on the bark. Each is pushed out to the surface, turned around the axis, and only
        // then moved along the leaning trunk; turned last, it would swing around the origin
        // instead.
        if (detail == 0)
            for (var i = 0; i < 9; i++)
                tree.Add(Box(0.11f, 0.035f + i % 3 * 0.02f, 0.03f, Palette.Coal).Move(0, 0, 0.115f - i * 0.006f).Turn(0, i * 137, 0)
                    .Move(0.02f + i * 0.022f, 0.5f + i * 0.3f, 0.01f * i));
        return tree.Add(Crown(birch, detail, 7, (0.2f, 5.9f, 0, 0.95f), (0.65f, 4.9f, 0.25f, 0.9f), (-0.35f, 4.7f, -0.25f, 0.95f),
            (0.2f, 4.1f, 0.6f, 0.8f), (0.3f, 3.8f, -0.55f, 0.75f)));
    }

    private static Solid Poplar(int detail)
    {
        var tree = new Solid(Rod(new(0, -0.2f, 0), new(0, 2, 0), 0.34f, Palette.Bark, detail == 0 ? 6 : 4));
        var sides = detail switch { 0 => 9, 1 => 6, _ => 4 };
        var crown = Loft([Ring(new(0, 1.0f, 0), 0.5f, 0.5f, sides), Ring(new(0, 2.2f, 0), 1.5f, 1.5f, sides),
            Ring(new(0, 4.6f, 0), 1.75f, 1.75f, sides), Ring(new(0, 7.2f, 0), 1.25f, 1.25f, sides), Ring(new(0, 9.2f, 0), 0.1f, 0.1f, sides)],
            poplar.Middle);
        if (detail == 0)
            crown.Subdivide().Roughen(0.16f, 4);
        // Painted after the roughening, since the light tone goes by the normals. Dark comes
        // second and so wins below 2.4, even on faces that look up.
        return tree.Add(crown.Paint(poplar.Light, face => face.Normal.Y > 0.12f).Paint(poplar.Dark, face => face.Center.Y < 2.4f));
    }

    private static Solid Dead(int detail)
    {
        var sides = detail == 0 ? 6 : 4;
        var tree = new Solid(Pipe([new(0, -0.2f, 0), new(0.1f, 1.2f, 0.05f), new(-0.1f, 2.8f, 0.1f), new(0.15f, 4.4f, 0), new(0.05f, 5.6f, 0.1f)],
            t => 0.5f * (1 - t) + 0.05f, Palette.WoodGray, sides));
        if (detail < 2)
            for (var i = 0; i < 7; i++)
            {
                // Higher branches are shorter, with a factor of 1.5 at the lowest and 0.72 at the
                // highest. The extra lift at the end bends them upwards.
                var from = new Vector3(0, 1.7f + i * 0.5f, 0.05f);
                var way = Vector3.Transform(new Vector3(0, 0.55f, 1), Maths.FromAngles(0, i * 137, 0)) * (1.5f - i * 0.13f);
                tree.Add(Pipe([from, from + way * 0.55f + new Vector3(0, 0.05f, 0), from + way + new Vector3(0, 0.35f, 0)],
                    t => 0.16f * (1 - t) + 0.02f, Palette.WoodGray, 4));
            }
        return tree;
    }

    private static Solid Fern(int detail)
    {
        var fern = new Solid();
        var leaves = detail == 0 ? 9 : 5;
        for (var i = 0; i < leaves; i++)
        {
            // The remainder gives 0, 3, 2, 1 in turn, so lengths lie between 0.6 and 0.81.
            var length = 0.6f + i * 7 % 4 * 0.07f;
            var blade = new Solid();
            // Two triangles share the middle rib, and their outer corners lie higher than the rib
            // beside them, which folds the blade into a trough.
            blade.Faces.Add(new Face([new(0, 0, 0.02f), new(-0.12f, length * 0.55f, length * 0.45f), new(0, length * 0.50f, length)], Palette.Leaf));
            blade.Faces.Add(new Face([new(0, 0, 0.02f), new(0, length * 0.50f, length), new(0.12f, length * 0.55f, length * 0.45f)], Palette.LeafLight));
            fern.Add(TwoSided(blade).Turn(0, i * 360f / leaves + i * 13 % 9, 0));
        }
        return fern;
    }

    private static Solid Reed(int detail)
    {
        var reed = new Solid();
        for (var i = 0; i < (detail == 0 ? 14 : 6); i++)
        {
            // Place and height depend on the index alone, so the six stalks of the coarse level
            // coincide with the first six of the fine one.
            var at = Vector3.Transform(new Vector3(0, 0, 0.06f + i * 0.03f), Maths.FromAngles(0, i * 137, 0));
            var height = 1.1f + i * 5 % 7 * 0.12f;
            var tip = at * 1.7f + new Vector3(0, height, 0);
            reed.Add(Rod(at, tip, 0.022f, i % 3 == 0 ? Palette.Dry : Palette.Grass, 3, 0.008f));
            if (i % 3 == 0)
                reed.Add(Rod(Vector3.Lerp(at, tip, 0.82f), Vector3.Lerp(at, tip, 0.97f), 0.045f, Palette.Leather, 5));
        }
        return reed;
    }

    /// <summary>
    /// Three flowers, which get their colours from the ground that they grow on. From some ten metres only their heads are drawn.
    /// </summary>
    private static Solid Flowers(int detail)
    {
        var flowers = new Solid();
        for (var i = 0; i < 3; i++)
        {
            var foot = Vector3.Transform(new Vector3(0, 0, 0.10f + i * 0.07f), Maths.FromAngles(0, i * 137, 0));
            var head = foot * 1.25f + new Vector3(0, 0.30f + i * 0.06f, 0);
            if (detail > 0)
            {
                flowers.Add(Loft([Ring(head + new Vector3(0, -0.022f, 0), 0, 0, 5), Ring(head + new Vector3(0, 0.02f, 0), 0.1f, 0.1f, 5)], Palette.White));
                continue;
            }
            flowers.Add(Rod(foot, head, 0.012f, Palette.LeafLight, 3, 0.008f));
            // The last ring lies lower than the rim, so the petals dip inwards. Only the flat cap
            // in the middle passes 0.99 and turns yellow; the dipping petals have a normal of
            // about 0.89.
            flowers.Add(Loft([Ring(head + new Vector3(0, -0.022f, 0), 0.02f, 0.02f, 5), Ring(head + new Vector3(0, 0.02f, 0), 0.09f, 0.09f, 5), Ring(head + new Vector3(0, 0.006f, 0), 0.035f, 0.035f, 5)], Palette.White)
                .Paint(Palette.Yellow, face => face.Normal.Y > 0.99f));
        }
        return flowers;
    }

    /// <summary>
    /// Adds reversed copies of the faces, so that thin blades show from behind too. The given solid
    /// itself is changed; the copy is taken before anything is added.
    /// </summary>
    private static Solid TwoSided(Solid solid) => solid.Add(solid.Copy().TurnInsideOut());
}
