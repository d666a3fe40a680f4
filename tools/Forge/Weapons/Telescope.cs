using Forge.Models;
using static Forge.Models.Shapes;

namespace Forge.Weapons;

/// <summary>What the eye sees in a telescope: darkness around a round picture, and fine lines that cross in its middle.</summary>
public static class Telescope
{
    private const float radius = 0.46f, darkness = 4, distance = 1;

    public static Piece Build()
    {
        var ahead = Upright(Vector3.UnitZ);
        var tube = Loft([Edge(radius, 0), Edge(darkness, 0), Edge(darkness, 0.2f), Edge(radius, 0.2f), Edge(radius, 0)], Palette.Black, closed: false);
        var lines = new Solid(
            Box(radius * 2, 0.0022f, 0.01f, Palette.Black), Box(0.0022f, radius * 2, 0.01f, Palette.Black),
            Box(0.26f, 0.010f, 0.01f, Palette.Black).Move(0.33f, 0, 0).WithMirror(), Box(0.010f, 0.26f, 0.01f, Palette.Black).Move(0, -0.33f, 0));
        // Marks for the fall of the shot.
        for (var mark = 1; mark <= 3; mark++)
            lines.Add(Box(0.030f - mark * 0.004f, 0.0022f, 0.01f, Palette.Black).Move(0, -0.05f * mark, 0));
        return new Piece("telescope", new Solid(tube, lines.Move(0, 0, distance)));

        Vector3[] Edge(float size, float depth) => Ring(new(0, 0, distance + depth), size * 2, size * 2, 56, ahead);
    }
}
