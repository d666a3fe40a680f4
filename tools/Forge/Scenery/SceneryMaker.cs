/*
 * Gathers the pieces of six catalogues and writes them in parallel, each to a file named after it,
 * so names must differ across all.
 */
using Forge.Models;

namespace Forge.Scenery;

/// <summary>Makes what stands in the landscape.</summary>
public sealed class SceneryMaker : Maker
{
    public override string[] AlsoReads => ["tools/Forge/Models"];

    public override void Make(string folder) => Parallel.ForEach(Plants.All.Concat(Rocks.All).Concat(Props.All).Concat(Houses.All).Concat(Doorsteps.All).Concat(Gadgets.All), piece =>
        ModelWriter.Write(Path.Combine(folder, $"models/{piece.Name}.glb"), piece));
}
