/*
 * Writes a soldier of plain boxes as a skinned model. Make lays down feet and eyes, then passes
 * each unseen collider piece of the skeleton to Built, which colours it and sets it in the rest
 * pose. The figure therefore changes whenever the colliders do.
 */
using Forge.Models;
using static Forge.Models.Shapes;

namespace Forge.Soldiers;

/// <summary>A plain soldier made only of the boxes that bullets meet. He is pale, so that his side can colour him.</summary>
public sealed class BoxMan : Maker
{
    private const float eyes = Skeleton.HipHeight + 0.70f;

    public override string[] AlsoReads => ["tools/Forge/Models"];

    public override void Make(string folder)
    {
        var body = new Solid(
            Box(0.11f, 0.09f, 0.27f, Palette.Gray).Move(0.095f, 0.045f, 0.05f).On(Bone.RightFoot),
            Box(0.11f, 0.09f, 0.27f, Palette.Gray).Move(-0.095f, 0.045f, 0.05f).On(Bone.LeftFoot),
            Box(0.035f, 0.05f, 0.01f, Palette.Black).Move(0.05f, eyes, 0.133f).WithMirror().On(Bone.Head));
        // Each limb's name must be that of a Bone, or Enum.Parse throws.
        foreach (var limb in Skeleton.AddColliders(Skeleton.CreateNodes()).All)
            foreach (var box in limb.Pieces.Where(piece => !piece.IsSeen))
                body.Add(Built(Enum.Parse<Bone>(limb.Name), box));
        ModelWriter.Write(Path.Combine(folder, "models/box-man.glb"),
            new Piece("soldier").With(Skeleton.CreateNodes(), new Piece("body", body) { IsSkinned = true }).Shade(0.35f, 0.6f), Skeleton.BindPose);
    }

    private static Solid Built(Bone bone, Piece box)
    {
        var color = bone switch { Bone.Head => Palette.White, Bone.Hips or Bone.Chest => Palette.Bone, _ => Palette.Ash };
        // The box's position counts in the frame of its bone, so it is moved there first, then
        // turned and carried to the joint.
        return Box(box.Shape!.Bounds.Size, color).Move(box.Position).Turn(Skeleton.Rest[(int)bone]).Move(Skeleton.Joints[(int)bone]).On(bone);
    }
}
