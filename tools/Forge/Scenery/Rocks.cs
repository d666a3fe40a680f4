using Forge.Models;
using static Forge.Models.Shapes;

namespace Forge.Scenery;

/// <summary>
/// Boulders, slabs and cliffs. Their sides are paler than their tops, for those lie in the shade more often: on a hillside a stone must not
/// look like a dark hole.
/// </summary>
public static class Rocks
{
    public static IEnumerable<Piece> All =>
    [
        Rock("rock-small", 0.45f, new(1, 0.75f, 0.85f), 3), Rock("rock-round", 1.0f, new(1, 0.8f, 1.15f), 8), Rock("rock-flat", 1.5f, new(1.2f, 0.42f, 1), 13),
        Rock("rock-tall", 1.6f, new(0.75f, 1.35f, 0.8f), 21), Rock("rock-cliff", 4.2f, new(1.4f, 1.15f, 0.75f), 34),
    ];

    private static Piece Rock(string name, float size, Vector3 form, int seed)
    {
        var fine = Stone(size, form, seed, 2);
        return new Piece(name).With(
            new Piece("rock", fine), new Piece("rock-lod1", Stone(size, form, seed, 1)),
            new Piece("collider-hull", Stone(size, form, seed, 1))).Shade(size, 0.25f);
    }

    private static Solid Stone(float size, Vector3 form, int seed, int steps)
    {
        var dice = new Dice(seed);
        // Planes cut a ball into facets, as frost does.
        var cuts = Enumerable.Range(0, 13).Select(_ => (Normal: dice.OnSphere, Reach: dice.Range(0.52f, 0.80f))).ToArray();
        var stone = Ball(1, Palette.Concrete, steps).Deform(corner =>
        {
            foreach (var (normal, reach) in cuts)
                if (Vector3.Dot(corner, normal) is var beyond && beyond > reach)
                    corner -= normal * (beyond - reach);
            return corner;
        }).Roughen(0.075f, seed);
        // The stone is broad below, so that it stands firmly.
        stone.Deform(corner => corner * new Vector3(1.1f - 0.32f * corner.Y, 1, 1.1f - 0.32f * corner.Y) * form * size).Move(0, size * form.Y * 0.45f, 0);
        return stone.Paint(Palette.Stone, face => face.Normal.Y > 0.6f).Remove(face => face.Corners.All(c => c.Y < -size * 0.25f));
    }
}
