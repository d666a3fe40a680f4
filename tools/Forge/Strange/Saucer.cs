using Forge.Models;
using static Forge.Models.Shapes;

namespace Forge.Strange;

/// <summary>A flying saucer. It is made of four parts around a fire, into which it breaks in the end.</summary>
public static class Saucer
{
    private const int sides = 24, parts = 4;
    private const float endSeconds = 6, framesPerSecond = 12;
    private static readonly (float Radius, float Y)[] outline = [(2.6f, 1.15f), (4.6f, 0.75f), (6.6f, 0.12f), (6.9f, -0.05f), (6.5f, -0.25f), (4.2f, -0.75f), (2, -1)];

    public static Piece Model()
    {
        var ufo = new Piece("ufo").With(
            new Piece("dome", new Solid(Lathe(Palette.Glass, 12, (0.02f, 2.5f), (1.1f, 2.25f), (1.9f, 1.6f), (2.3f, 1)), Lathe(Palette.Slate, 16, (2.25f, 1.05f), (2.7f, 1.25f), (2.75f, 1.05f))).Material("palette")),
            new Piece("core", new Solid(Lathe(Palette.White, 14, (0.02f, 0.7f), (2.1f, 0.6f), (2.1f, -0.9f), (0.02f, -1.05f))).Material("visitor")),
            new Piece("turret", new Solid(Ball(0.65f, Palette.GunMetal), Rod(new(0, 0, 0.3f), new(0, 0, 1.5f), 0.28f, Palette.Steel, 7), Ball(0.19f, Palette.White, 0).Move(0, 0, 1.5f).Material("visitor"))).At(0, -1.35f, 0).With(new Piece("muzzle").At(0, 0, 1.75f)));
        for (var part = 0; part < parts; part++)
            ufo.Pieces.Add(new Piece("part-" + (part + 1), Part(part)));
        return ufo.WithBox(new(0, 0.3f, 0), new(9.6f, 2.2f, 9.6f)).WithBox(new(0, 0, 0), new(13.2f, 0.7f, 5.4f)).WithBox(new(0, 0, 0), new(5.4f, 0.7f, 13.2f));
    }

    private static Solid Part(int part)
    {
        var hull = new Solid();
        for (var side = part * sides / parts; side < (part + 1) * sides / parts; side++)
        {
            for (var ring = 1; ring < outline.Length; ring++)
                hull.Faces.Add(new Face([At(side, ring), At(side + 1, ring), At(side + 1, ring - 1), At(side, ring - 1)], ring == 3 ? Palette.Slate : ring < 3 ? side % 6 == 0 ? Palette.Steel : Palette.Ash : Palette.GunMetal));
            if (side % 2 == 0)
                hull.Add(Ball(0.2f, Palette.White, 0).Move(At(side, 4) * 0.97f).Material("visitor"));
        }
        return hull;

        static Vector3 At(int side, int ring)
        {
            var (sin, cos) = MathF.SinCos(side * MathF.Tau / sides);
            return new(sin * outline[ring].Radius, outline[ring].Y, cos * outline[ring].Radius);
        }
    }

    public static IEnumerable<AnimationClip> Clips()
    {
        var times = Enumerable.Range(0, (int)(endSeconds * framesPerSecond) + 1).Select(i => i / framesPerSecond).ToArray();
        yield return new AnimationClip
        {
            Name = "Ufo Explosion", Length = endSeconds,
            Tracks = [.. Enumerable.Range(0, parts).Select(part => Track("part-" + (part + 1), Site(part * 90 + 45), part * 37 - 50)), Track("dome", Vector3.UnitY * 1.4f, 25)],
        };

        // The parts drift away slowly at first.
        BoneTrack Track(string bone, Vector3 way, float turn) => new()
        {
            Bone = bone, PositionTimes = times, Positions = [.. times.Select(time => way * (0.12f * time * time * time))],
            RotationTimes = times, Rotations = [.. times.Select(time => Maths.FromAngles(turn * time * time / 8, turn * time / 5, -turn * time * time / 10))],
        };

        static Vector3 Site(float yaw) => Vector3.Transform(Vector3.UnitZ, Maths.FromAngles(0, yaw, 0));
    }

    /// <summary>A beam of light from the saucer down to the ground.</summary>
    public static Piece Beam() => new("tractor-beam", new Solid(Lathe(Palette.White, 20, (2, 0), (15, -260)), Lathe(Palette.White, 14, (1.2f, 0), (8, -260))).Material("tractor-beam"));
}
