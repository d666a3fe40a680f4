/*
 * Builds a radio set and its aerial in the soldier's model space, binds the whole to the chest
 * bone and writes it skinned, with the skeleton and bind pose that the bodies use too.
 */
using Forge.Models;
using static Forge.Models.Shapes;

namespace Forge.Soldiers;

/// <summary>A radio on the back with a long aerial, by which an officer is known from any distance.</summary>
public sealed class OfficerRadio : Maker
{
    /// <summary>
    /// The set's centre, measured from the ground: 0.96 + 0.30 = 1.26 m up, 2 cm above the chest
    /// joint and 0.20 m behind it.
    /// </summary>
    private const float height = Skeleton.HipHeight + 0.30f, back = -0.20f;

    public override string[] AlsoReads => ["tools/Forge/Models"];

    public override void Make(string folder)
    {
        var radio = new Solid(
            Box(0.27f, 0.36f, 0.13f, Palette.Olive, 0.015f).Move(0, height, back),
            Box(0.22f, 0.07f, 0.02f, Palette.Black, 0.005f).Move(0, height + 0.12f, back - 0.07f),
            Box(0.05f, 0.03f, 0.02f, Palette.Yellow, 0.004f).Move(-0.06f, height + 0.12f, back - 0.078f),
            Rod(new Vector3(0.11f, height + 0.17f, back), new Vector3(0.15f, height + 1.25f, back - 0.10f), 0.012f, Palette.Black, 5),
            Box(0.045f, 0.045f, 0.045f, Palette.RedLight, 0.01f).Move(0.15f, height + 1.25f, back - 0.10f)).On(Bone.Chest);
        ModelWriter.Write(Path.Combine(folder, "models/officer-radio.glb"),
            new Piece("soldier").With(Skeleton.CreateNodes(), new Piece("radio", radio) { IsSkinned = true }).Shade(0.35f, 0.6f), Skeleton.BindPose);
    }
}
