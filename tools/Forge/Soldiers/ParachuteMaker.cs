/*
 * Turns a canopy profile around the upright axis, hangs one line on it for each gore and writes
 * the whole as a single model.
 */
using Forge.Models;
using static Forge.Models.Shapes;

namespace Forge.Soldiers;

/// <summary>A parachute's canopy. Its origin is where the lines meet, over the soldier's head.</summary>
public sealed class ParachuteMaker : Maker
{
    private const int gores = 14;
    private const float radius = 2.7f, height = 4.2f;

    public override string[] AlsoReads => ["tools/Forge/Models"];

    public override void Make(string folder)
    {
        // The profile climbs the outside from the rim to a vent of 0.25 m radius, then returns
        // inside it, which gives the cloth a thickness.
        var canopy = new Piece("parachute", Lathe(Palette.Canvas, gores,
            (radius, height), (2.5f, 4.8f), (1.8f, 5.4f), (0.9f, 5.75f), (0.25f, 5.82f), (0.25f, 5.78f), (0.88f, 5.7f), (1.76f, 5.34f), (2.44f, 4.75f), (radius - 0.04f, height)));
        for (var i = 0; i < gores; i++)
        {
            // Lines are spread evenly around the rim but meet at two points, 0.22 m left and
            // right, seven at each.
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / gores);
            canopy.With(new Piece($"line-{i}", Rod(new Vector3(0.22f * MathF.Sign(cos), 0, 0), new Vector3(radius * cos, height, radius * sin), 0.025f, Palette.Bone, 3)));
        }
        ModelWriter.Write(Path.Combine(folder, "models/parachute.glb"), canopy);
    }
}
