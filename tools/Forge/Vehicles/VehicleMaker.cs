/*
 * Writes a GLB file for each listed piece, named after it, then the walker with its clips and the
 * skinned tank track.
 */
using Forge.Models;

namespace Forge.Vehicles;

/// <summary>Makes vehicles, their wrecks, and fixed guns.</summary>
public sealed class VehicleMaker : Maker
{
    public override string[] AlsoReads => ["tools/Forge/Models"];

    public override void Make(string folder)
    {
        // Pieces are written in parallel, so their names must differ: equal names would mean one
        // path written twice.
        Parallel.ForEach(Cars.All.Concat(Cars.Fittings).Concat(Aircraft.All).Concat(Boats.All).Concat(Guns.All).Concat(Wrecks.All), piece => ModelWriter.Write(Path.Combine(folder, $"models/{piece.Name}.glb"), piece));
        ModelWriter.Write(Path.Combine(folder, "models/walker.glb"), Walker.Model(), clips: Walker.Clips());
        ModelWriter.Write(Path.Combine(folder, "models/tank-track.glb"), new Piece("tank-track").With(new Piece("belt"), new Piece("links", Cars.Belt.Running()) { IsSkinned = true }),
            [("belt", Matrix4x4.Identity)]);
    }
}
