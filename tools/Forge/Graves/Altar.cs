/*
 * Builds the models of the altar and its magic out of simple shapes, in metres, with y upwards.
 * All gathers the pieces, each made by a method of its own that joins Solids, places them and
 * wraps them in a named Piece. Glowing parts get a material name such as "rune" or "ember" on
 * their own Solid before they are joined to the rest, so that plain stone or wax beside them keeps
 * its own. Shapes are turned about their own middle first and moved afterwards, and a second turn
 * then carries them round the centre.
 */
using Forge.Models;
using static Forge.Models.Shapes;

namespace Forge.Graves;

/// <summary>The old altar, and the things that it has called.</summary>
public static class Altar
{
    /// <summary>
    /// Builds every piece anew at each read, so keep the result if it is needed more than once.
    /// </summary>
    public static IEnumerable<Piece> All => [Table(), Circle(), Orb(), ForceField(), Beam()];

    /// <summary>An altar of stones, with a slab for gifts. Its foot reaches deep into the ground, for slopes.</summary>
    private static Piece Table()
    {
        // Roughen comes at the end of this statement, before candles, skulls and signs are added,
        // so only the stones become uneven.
        var stones = new Solid(
            Box(2.6f, 1.6f, 1.5f, Palette.StoneDark, 0.05f).Move(0, -0.63f, -0.1f), Box(2.1f, 0.2f, 1.1f, Palette.Stone, 0.04f).Move(0, 0.25f, -0.2f),
            Box(0.34f, 0.55f, 0.6f, Palette.StoneDark, 0.05f).Turn(0, 6, 0).Move(0.6f, 0.6f, -0.2f), Box(0.34f, 0.55f, 0.6f, Palette.StoneDark, 0.05f).Turn(0, -4, 0).Move(-0.62f, 0.6f, -0.2f),
            Box(1.9f, 0.16f, 0.86f, Palette.Stone, 0.04f).Turn(0, 1, 1).Move(0, 0.95f, -0.2f),
            Box(0.62f, 2.5f, 0.34f, Palette.StoneDark, 0.07f).Turn(-4, 4, 3).Move(0.05f, 1.2f, -1.0f), Box(0.4f, 1.6f, 0.3f, Palette.Stone, 0.06f).Turn(-3, -14, 8).Move(-0.95f, 0.8f, -0.95f), Box(0.42f, 1.9f, 0.3f, Palette.Stone, 0.06f).Turn(-3, 16, -7).Move(1.02f, 0.9f, -0.92f)).Roughen(0.018f, 3);
        // These stand on the slab, whose top is at about 0.95 + 0.16 / 2 = 1.03.
        foreach (var (x, z, height) in new[] { (-0.78f, 0.02f, 0.26f), (-0.66f, -0.2f, 0.16f), (0.80f, -0.02f, 0.20f), (0.68f, -0.32f, 0.30f), (0.52f, 0.06f, 0.10f) })
            stones.Add(Candle(height).Move(x, 1.02f, z));
        // These stand on the foot, whose top is at -0.63 + 1.6 / 2 = 0.17. If a stone changes its
        // height, its candles and skull have to follow.
        foreach (var (x, z, height) in new[] { (-1.12f, 0.42f, 0.3f), (-0.95f, 0.5f, 0.18f), (1.1f, 0.44f, 0.24f), (1.18f, 0.22f, 0.34f) })
            stones.Add(Candle(height).Move(x, 0.16f, z));
        stones.Add(Skull().Turn(0, 24, 0).Move(-0.4f, 1.12f, 0.02f), Skull().Turn(8, -30, 0).Move(0.9f, 0.26f, 0.3f));
        // A sign on the stone that shines by itself.
        stones.Add(new Solid(Rune((0.1f, 1.95f), (0.1f, 1.35f)), Rune((-0.06f, 1.8f), (0.1f, 1.62f)), Rune((0.26f, 1.8f), (0.1f, 1.62f)), Rune((-0.06f, 1.38f), (0.26f, 1.38f))));
        return new Piece("altar").With(new Piece("prop", stones)).WithBox(new(0, 0.55f, -0.2f), new(2, 1.1f, 0.9f)).WithBox(new(0, 1.1f, -1), new(0.7f, 2.4f, 0.4f)).Shade(0.8f);
    }

    /// <summary>
    /// The depth of -0.80 lies just before the front of the tall stone, at about -1.0 + 0.34 / 2 =
    /// -0.83. Further back, the sign would sink into it.
    /// </summary>
    private static Solid Rune((float X, float Y) from, (float X, float Y) to) => Rod(new(from.X, from.Y, -0.80f), new(to.X, to.Y, -0.80f), 0.045f, Palette.White, 4).Material("rune");

    private static Solid Candle(float height) => new(Lathe(Palette.Bone, 6, (0.05f, 0), (0.042f, height)), Lathe(Palette.Lamp, 5, (0.008f, height), (0.026f, height + 0.035f), (0.002f, height + 0.10f)).Material("ember"));

    /// <summary>
    /// Only the last box, an eye, is mirrored, and only after its Move, so that its twin lands at x
    /// -0.04.
    /// </summary>
    private static Solid Skull() => new(Box(0.17f, 0.15f, 0.2f, Palette.Bone, 0.045f), Box(0.11f, 0.07f, 0.08f, Palette.Bone, 0.015f).Move(0, -0.08f, 0.07f), Box(0.05f, 0.045f, 0.03f, Palette.Black, 0.01f).Move(0.04f, -0.005f, 0.092f).WithMirror());

    /// <summary>The circle before the altar in which one has to stand: two rings with signs between them, flat on the ground.</summary>
    private static Piece Circle()
    {
        var circle = new Solid(FlatRing(1.42f, 0.05f), FlatRing(1.02f, 0.035f));
        // Nine marks, 40 degrees apart, at radius 1.22 between the rings. Each third is longer,
        // and odd ones are slanted by 50 degrees before they move out: mark 3 is long, slanted and
        // stands at 120 degrees.
        for (var i = 0; i < 9; i++)
            circle.Add(Box(0.05f, 0.02f, i % 3 == 0 ? 0.28f : 0.16f, Palette.White).Turn(0, i % 2 * 50, 0).Move(0, 0, 1.22f).Turn(0, i * 40, 0));
        // Three bars form a triangle within the inner ring: at 0.505 from the centre and with half
        // a length of 0.88, their ends lie at about 1.015, on the ring's 1.02.
        for (var i = 0; i < 3; i++)
            circle.Add(Box(0.035f, 0.02f, 1.76f, Palette.White).Move(0.505f, 0, 0).Turn(0, i * 120, 0));
        return new Piece("altar-circle").With(new Piece("prop", circle.Material("rune")));
    }

    private static Solid FlatRing(float radius, float width)
    {
        var ring = new Solid();
        // Thirty straight pieces of 12 degrees each. The extra 0.01 of length closes the gaps that
        // would open between them at the outer edge.
        for (var i = 0; i < 30; i++)
            ring.Add(Box(MathF.Tau * radius / 30 + 0.01f, 0.02f, width, Palette.White).Move(0, 0, radius).Turn(0, i * 12, 0));
        return ring;
    }

    /// <summary>A ball of almost half a metre's radius, between two rings that turn.</summary>
    private static Piece Orb()
    {
        return new Piece("anomaly").With(new Piece("core", Ball(0.42f, Palette.White).Roughen(0.03f, 5).Material("anomaly")),
            new Piece("ring-1", Hoop(0.78f)), new Piece("ring-2", Hoop(0.98f)).Turned(62, 30, 0));

        static Solid Hoop(float radius)
        {
            var hoop = new Solid();
            // Twenty places of 18 degrees, of which 4, 9, 14 and 19 stay empty, so the hoop has
            // four gaps and its turning can be seen.
            for (var i = 0; i < 20; i++)
                if (i % 5 != 4)
                    hoop.Add(Box(MathF.Tau * radius / 20 + 0.02f, 0.05f, 0.05f, Palette.Coal, 0.01f).Move(0, 0, radius).Turn(0, i * 18, 0));
            return hoop;
        }
    }

    /// <summary>A net of light with radius 1, seen from both sides.</summary>
    private static Piece ForceField()
    {
        var (net, skin) = (new Solid(), new Solid());
        foreach (var face in Ball(1, Palette.White, 2).Faces)
        {
            var (corners, middle) = (face.Corners, face.Center);
            Add(skin, corners);
            // Lays a thin strip along each edge of the face, reaching 2.2 % of the way to its
            // middle. The neighbour adds its own strip on the other side. This counts on faces
            // with three corners.
            for (var i = 0; i < 3; i++)
            {
                var (from, to) = (corners[i], corners[(i + 1) % 3]);
                Add(net, from, to, to + (middle - to) * 0.022f, from + (middle - from) * 0.022f);
            }
        }
        return new Piece("force-field").With(new Piece("net", net), new Piece("skin", skin));

        static void Add(Solid solid, params Vector3[] corners)
        {
            // The same corners in reverse order make a second face that looks the other way.
            solid.Faces.Add(new Face(corners, Palette.White));
            solid.Faces.Add(new Face([.. corners.Reverse()], Palette.White));
        }
    }

    /// <summary>A beam of light that is seen over all woods. It is 1 m wide and high; the game stretches it.</summary>
    private static Piece Beam() => new Piece("beam").With(new Piece("prop", Lathe(Palette.White, 9, (0.5f, 0), (0.02f, 1)).Remove(face => face.Normal.Y < -0.5f)));
}
