/*
 * Writes headphones and a tape player as one skinned model, built in the space of the skeleton at
 * rest. Make ties the first to the head bone and the second to the hips, then writes both with the
 * skeleton's nodes and bind pose.
 */
using Forge.Models;
using static Forge.Models.Shapes;

namespace Forge.Soldiers;

/// <summary>Headphones over the helmet and a tape player on the belt, for a soldier who fights to music.</summary>
public sealed class Walkman : Maker
{
    private const float ears = Skeleton.HipHeight + 0.705f, belt = Skeleton.HipHeight + 0.03f;

    public override string[] AlsoReads => ["tools/Forge/Models"];

    public override void Make(string folder)
    {
        // Thirteen points, 15 degrees apart, form half an arch: from x = 0.155 at ear height over
        // a top 0.2 higher to x = −0.155.
        var band = Enumerable.Range(0, 13).Select(i => i * MathF.PI / 12).Select(angle => new Vector3(0.155f * MathF.Cos(angle), ears + 0.2f * MathF.Sin(angle), 0));
        var headphones = new Solid(
            Pipe([.. band], _ => 0.016f, Palette.Steel),
            Box(0.065f, 0.095f, 0.085f, Palette.Orange, 0.016f).Move(0.153f, ears, 0).WithMirror()).On(Bone.Head);
        var player = new Solid(
            Box(0.045f, 0.12f, 0.085f, Palette.Blue, 0.008f).Move(0.175f, belt, 0.03f),
            Box(0.008f, 0.045f, 0.055f, Palette.GlassDark, 0.003f).Move(0.198f, belt + 0.012f, 0.03f),
            Box(0.030f, 0.012f, 0.055f, Palette.Orange, 0.003f).Move(0.175f, belt + 0.063f, 0.03f)).On(Bone.Hips);
        ModelWriter.Write(Path.Combine(folder, "models/walkman.glb"),
            new Piece("soldier").With(Skeleton.CreateNodes(), new Piece("walkman", new Solid(headphones, player)) { IsSkinned = true }).Shade(0.35f, 0.6f), Skeleton.BindPose);
    }
}
