using Forge.Models;
using static Forge.Models.Shapes;

namespace Forge.Soldiers;

/// <summary>A small arrow in the colour of a side that floats over its soldiers and points down at them.</summary>
public sealed class MarkMaker : Maker
{
    public override string[] AlsoReads => ["tools/Forge/Models"];

    public override void Make(string folder)
    {
        foreach (var side in (ReadOnlySpan<string>)["blue", "red"])
            ModelWriter.Write(Path.Combine(folder, $"models/mark-{side}.glb"),
                new Piece($"mark-{side}", Lathe(Palette.White, 4, (0, 0), (0.085f, 0.14f), (0, 0.17f)).Material($"mark-{side}")));
    }
}
