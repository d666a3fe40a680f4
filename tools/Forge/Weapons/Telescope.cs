using Forge.Models;
using static Forge.Models.Shapes;

namespace Forge.Weapons;

/// <summary>The view through a telescope: darkness around a round picture, and fine lines that cross in its middle.</summary>
public static class Telescope
{
    private const float radius = 0.46f, darkness = 4, distance = 1;

    public static Piece Build()
    {
        var lines = new Solid(
            Box(radius * 2, 0.0022f, 0.01f, Palette.Black), Box(0.0022f, radius * 2, 0.01f, Palette.Black),
            Box(0.26f, 0.010f, 0.01f, Palette.Black).Move(0.33f, 0, 0).WithMirror(), Box(0.010f, 0.26f, 0.01f, Palette.Black).Move(0, -0.33f, 0));
        // Marks that show how far a shot falls.
        for (var mark = 1; mark <= 3; mark++)
            lines.Add(Box(0.030f - mark * 0.004f, 0.0022f, 0.01f, Palette.Black).Move(0, -0.05f * mark, 0));
        return new Piece("telescope", new Solid(Dark(1), lines.Move(0, 0, distance)));
    }

    /// <summary>The view through field glasses, with a scale to judge sizes by.</summary>
    public static Piece BuildWide()
    {
        var lines = new Solid(Box(0.30f, 0.002f, 0.01f, Palette.Black));
        for (var mark = -5; mark <= 5; mark++)
            lines.Add(Box(0.002f, mark % 5 == 0 ? 0.030f : 0.014f, 0.01f, Palette.Black).Move(mark * 0.03f, 0.007f, 0));
        return new Piece("telescope-wide", new Solid(Dark(1.55f), lines.Move(0, -0.02f, distance)));
    }

    /// <param name="width">Width of the opening as a multiple of its height; 1 is round.</param>
    private static Solid Dark(float width)
    {
        var ahead = Upright(Vector3.UnitZ);
        return Loft([Edge(radius, 0, width), Edge(darkness, 0), Edge(darkness, 0.2f), Edge(radius, 0.2f, width), Edge(radius, 0, width)], Palette.Black, closed: false);

        Vector3[] Edge(float size, float depth, float width = 1) => Ring(new(0, 0, distance + depth), size * 2 * width, size * 2, 56, ahead);
    }
}
