using Forge.Models;

namespace Forge.Strange;

/// <summary>Makes ghosts, flying saucers and other things that belong to no army.</summary>
public sealed class StrangeMaker : Maker
{
    public override string[] AlsoReads => ["tools/Forge/Models"];

    public override void Make(string folder)
    {
        ModelWriter.Write(Path.Combine(folder, "models/ghost.glb"), Ghost.Model(), clips: Ghost.Clips());
        ModelWriter.Write(Path.Combine(folder, "models/ufo.glb"), Saucer.Model(), clips: Saucer.Clips());
        ModelWriter.Write(Path.Combine(folder, "models/tractor-beam.glb"), Saucer.Beam());
        Parallel.ForEach(Relics.All, piece => ModelWriter.Write(Path.Combine(folder, $"models/{piece.Name}.glb"), piece));
    }
}
