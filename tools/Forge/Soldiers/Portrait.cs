using Forge.Models;
using static Forge.Models.Shapes;

namespace Forge.Soldiers;

/// <summary>
/// A soldier for conversations, seen from near: the whole body, and a mouth on a card of its own, "mouth", for pictures of speech.
/// </summary>
public sealed class Portrait(Uniform uniform)
{
    public Piece Build()
    {
        var mouth = Box(0.07f, 0.03f, 0.002f, Palette.LeatherDark).Scale(1, 0.35f, 1);
        var skeleton = Skeleton.CreateNodes();
        var head = skeleton.All.First(piece => piece.Name == nameof(Bone.Head));
        Matrix4x4.Invert(Skeleton.Place(Bone.Head), out var toHead);
        head.With(new Piece("mouth", mouth.Material("mouth"))
        {
            Position = Vector3.Transform(Eyelids.Eye with { X = 0, Y = Eyelids.Eye.Y - 0.092f, Z = Eyelids.Eye.Z + 0.010f }, toHead),
            Rotation = Quaternion.Inverse(Skeleton.Rest[(int)Bone.Head]),
        });
        return new Piece("portrait").With(skeleton, new Piece("body", new Body(uniform, 0).Build()) { IsSkinned = true }).Shade(0.3f, 0.55f);
    }
}
