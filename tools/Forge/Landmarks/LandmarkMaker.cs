using Forge.Models;

namespace Forge.Landmarks;

/// <summary>Makes the buildings that tell places apart: the harbour's crane, the church, the hangar, the chimney.</summary>
public sealed class LandmarkMaker : Maker
{
    public override string[] AlsoReads => ["tools/Forge/Models", "tools/Forge/Scenery"];

    public override void Make(string folder) => Parallel.ForEach(Harbour.All.Concat(Works.All), piece =>
        ModelWriter.Write(Path.Combine(folder, $"models/{piece.Name}.glb"), piece));
}
