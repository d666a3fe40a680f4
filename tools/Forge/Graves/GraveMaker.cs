/*
 * Builds the models of the graves and writes each to its own glb file under models. Make sends
 * worn bodies through WriteWorn and the rest through Write, where only the coffin brings a clip.
 */
using Forge.Models;
using Forge.Soldiers;

namespace Forge.Graves;

/// <summary>Makes the walking dead, their coffins and the altar that calls them.</summary>
public sealed class GraveMaker : Maker
{
    public override string[] AlsoReads => ["tools/Forge/Models", "tools/Forge/Soldiers"];

    public override void Make(string folder)
    {
        WriteWorn("skeleton", new BoneMan().Build());
        WriteWorn("pumpkin-head", Pumpkin.Head());
        Write(Coffin.Build(), [Coffin.Rise()]);
        foreach (var piece in Altar.All.Append(Pumpkin.Lantern()))
            Write(piece);

        // A worn body is a skinned piece beside the soldier's bones, so its file needs the bind
        // pose too.
        void WriteWorn(string name, Solid body) => ModelWriter.Write(Path.Combine(folder, $"models/{name}.glb"),
            new Piece("soldier").With(Skeleton.CreateNodes(), new Piece("body", body) { IsSkinned = true }), Skeleton.BindPose);

        void Write(Piece piece, IEnumerable<AnimationClip>? clips = null) => ModelWriter.Write(Path.Combine(folder, $"models/{piece.Name}.glb"), piece, clips: clips);
    }
}
