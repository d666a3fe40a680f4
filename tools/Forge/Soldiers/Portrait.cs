using Forge.Models;
using static Forge.Models.Shapes;

namespace Forge.Soldiers;

/// <summary>
/// A soldier for talks, seen from near: the whole body, and a face whose eyes can be narrowed and closed (blend shapes "squint" and
/// "closed", in this order). The mouth is a card of its own, "mouth", for pictures of speech.
/// </summary>
public sealed class Portrait(Uniform uniform)
{
    // Where the finest head of a body lies, see Body.
    private static readonly Vector3 eye = new(0.041f, Skeleton.HipHeight + 0.684f, 0.120f);

    public Piece Build()
    {
        var eyes = new Solid(
            Box(0.046f, 0.026f, 0.012f, Palette.White, 0.004f).Move(eye).WithMirror(),
            Box(0.018f, 0.022f, 0.008f, Palette.LeatherDark, 0.003f).Move(eye + new Vector3(-0.002f, 0, 0.006f)).WithMirror());
        var above = Lid(0.016f, eye.Y + 0.015f);
        var below = Lid(0.012f, eye.Y - 0.015f);
        // Lids are stretched towards each other; the eyes behind them stay.
        eyes.AddShape().AddShape();
        above.AddShape(corner => Stretch(corner, eye.Y + 0.015f, 0.010f)).AddShape(corner => Stretch(corner, eye.Y + 0.015f, 0.026f));
        below.AddShape(corner => Stretch(corner, eye.Y - 0.015f, -0.007f)).AddShape(corner => Stretch(corner, eye.Y - 0.015f, -0.006f));
        var face = new Solid(eyes, above, below).On(Bone.Head);
        var mouth = Box(0.07f, 0.03f, 0.002f, Palette.LeatherDark).Scale(1, 0.35f, 1);
        var skeleton = Skeleton.CreateNodes();
        var head = skeleton.All.First(piece => piece.Name == nameof(Bone.Head));
        var place = Skeleton.Place(Bone.Head);
        Matrix4x4.Invert(place, out var toHead);
        head.With(new Piece("mouth",
            mouth.Material("mouth")) { Position = Vector3.Transform(eye with { X = 0, Y = eye.Y - 0.092f, Z = eye.Z + 0.010f }, toHead),
            Rotation = Quaternion.Inverse(Skeleton.Rest[(int)Bone.Head]) });
        return new Piece("portrait")
            .With(skeleton, new Piece("body", new Body(uniform, 0).Build()) { IsSkinned = true }, new Piece("face", face) { IsSkinned = true })
            .Shade(0.3f, 0.55f);
    }

    private Solid Lid(float height, float y) => Box(0.052f, height, 0.014f, uniform.Skin, 0.002f)
        .Move(eye.X, y + MathF.Sign(y - eye.Y) * height / 2, eye.Z + 0.007f).WithMirror();

    /// <summary>Moves the edge that borders on the eye.</summary>
    private static Vector3 Stretch(Vector3 corner, float edge, float way) => MathF.Abs(corner.Y - edge) < 0.004f ? corner - new Vector3(0, way, 0) : corner;
}
