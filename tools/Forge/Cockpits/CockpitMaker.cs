using Forge.Models;

namespace Forge.Cockpits;

/// <summary>Makes what is seen from the seats of vehicles and guns.</summary>
public sealed class CockpitMaker : Maker
{
    public override string[] AlsoReads => ["tools/Forge/Models"];

    public override void Make(string folder) => Parallel.ForEach([.. Driving.All, .. Riding.All, .. Flying.All, .. Gunnery.All], piece =>
    {
        var file = Path.Combine(folder, $"models/{piece.Name}.glb");
        piece.Name = "shell";       // all have one name, so that a template may replace one by another
        ModelWriter.Write(file, piece);
    });
}
