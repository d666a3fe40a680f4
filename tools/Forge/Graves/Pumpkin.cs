using Forge.Models;
using Forge.Soldiers;
using static Forge.Models.Shapes;

namespace Forge.Graves;

/// <summary>A face cut into a pumpkin, with a fire behind it: a lantern on the ground, or the head of the worst of the dead.</summary>
public static class Pumpkin
{
    /// <summary>A pumpkin that covers a soldier's skull.</summary>
    public static Solid Head() => Build().Scale(0.21f, 0.20f, 0.21f).Turn(-4, 0, 5).Move(0, Skeleton.HipHeight + 0.70f, 0.01f).On(Bone.Head);

    public static Piece Lantern() => new Piece("pumpkin").With(new Piece("prop", Build().Scale(0.3f, 0.26f, 0.3f).Move(0, 0.2f, 0))).Shade(0.3f, 0.5f);

    /// <summary>A pumpkin of radius 1 that looks ahead.</summary>
    private static Solid Build()
    {
        const int ribs = 10;
        var shell = new Solid();
        (float Radius, float Y)[] profile = [(0.25f, -0.78f), (0.72f, -0.72f), (0.98f, -0.25f), (0.98f, 0.25f), (0.70f, 0.70f), (0.18f, 0.72f)];
        var rings = profile.Select(cut =>
        {
            var ring = new Vector3[2 * ribs];
            for (var i = 0; i < ring.Length; i++)
            {
                var (sin, cos) = MathF.SinCos((i + 0.5f) * MathF.PI / ribs);
                ring[i] = new Vector3(sin, 0, cos) * cut.Radius * (i % 2 == 0 ? 1 : 0.93f) + new Vector3(0, cut.Y, 0);
            }
            return ring;
        }).ToList();
        shell.Add(Loft(rings, Palette.Orange), Rod(new(0, 0.65f, 0), new(0.14f, 1.08f, -0.1f), 0.24f, Palette.OliveDark, 5, 0.16f));
        var face = new Solid(
            Cut((-0.20f, -0.13f), (0.20f, -0.13f), (0.03f, 0.22f)).Move(0.36f, 0.2f, 0).WithMirror(),
            Cut((-0.09f, -0.08f), (0.09f, -0.08f), (0, 0.10f)).Move(0, -0.08f, 0),
            Cut((-0.58f, 0.12f), (-0.30f, -0.16f), (-0.14f, -0.05f), (0, -0.18f), (0.14f, -0.05f), (0.30f, -0.16f), (0.58f, 0.12f), (0.30f, 0.02f), (0.16f, 0.08f), (0, -0.01f), (-0.16f, 0.08f), (-0.30f, 0.02f)).Move(0, -0.38f, 0));
        // The face is bent around the shell.
        return shell.Add(face.Deform(corner => corner with { Z = MathF.Sqrt(MathF.Max(1.02f - corner.X * corner.X - 0.25f * corner.Y * corner.Y, 0.1f)) + corner.Z }));
    }

    /// <summary>A hole through which the fire is seen, as an outline to the right and up.</summary>
    private static Solid Cut(params ReadOnlySpan<(float X, float Y)> outline) => Plate(0.06f, Palette.Lamp, 0, outline).Turn(0, 90, 0).Material("ember");
}
