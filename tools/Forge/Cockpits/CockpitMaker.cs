using Forge.Models;

namespace Forge.Cockpits;

/// <summary>Makes what one sees from the seats of vehicles and guns.</summary>
public sealed class CockpitMaker : Maker
{
    public override string[] AlsoReads => ["tools/Forge/Models"];

    public override void Make(string folder) => Parallel.ForEach([.. Driving.All, .. Riding.All, .. Flying.All, .. Gunnery.All], piece =>
    {
        var file = Path.Combine(folder, $"models/{piece.Name}.glb");
        piece.Name = "shell";       // one name for all, so that a template may put one in another's place
        ModelWriter.Write(file, piece);
    });
}
