using Forge.Models;
using static Forge.Models.Shapes;

namespace Forge.Campaign;

/// <summary>The land twice: sawn from layers of wood for the table, and printed on paper for the wall.</summary>
public static class LandModels
{
    private const float layer = 0.011f;

    /// <summary>The wood of each layer, from the bottom of the sea up to the summits.</summary>
    private static readonly Swatch[] woods =
    [
        Palette.BlueDeep, Palette.BlueDusk, Palette.GlassDark, Palette.Sack, Palette.Olive, Palette.LeafDark, Palette.Leaf, Palette.LeafDark, Palette.Olive,
        Palette.KhakiDark, Palette.Khaki, Palette.StoneDark, Palette.Stone, Palette.StoneDark, Palette.Stone, Palette.Gray, Palette.Ash,
    ];

    /// <summary>The land for the table. Its lowest layer lies at height 0.</summary>
    public static Piece Table(Land land)
    {
        var model = new Solid();
        foreach (var (level, outline, cuts) in land.Pieces())
        {
            if (outline.Count > 2)
                model.Faces.Add(Up(new Face([.. outline.Select(corner => corner with { Y = level * layer })], woods[level])));
            foreach (var (a, b) in cuts)
            {
                // The sawn edge of a layer shows bare wood; in the water the wood is painted.
                var color = level < 3 ? woods[level - 1] : level % 2 == 0 ? Palette.Wood : Palette.WoodLight;
                var (top, bottom) = (level * layer, (level - 1) * layer);
                model.Faces.Add(new Face([b with { Y = top }, a with { Y = top }, a with { Y = bottom }, b with { Y = bottom }], color));
            }
        }
        return new Piece("campaign-land").With(new Piece("land", model)).Shade(0.12f, 0.6f);

        static Face Up(Face face)
        {
            if (face.Normal.Y < 0)
                Array.Reverse(face.Corners);
            return face;
        }
    }

    /// <summary>A pin before a place on the wall map. It is white, for whoever holds the place gives it his colour.</summary>
    public static Piece Pin => new Piece("campaign-pin").With(new Piece("pin", new Solid(Ball(0.016f, Palette.White).Move(0, 0, -0.02f), Rod(new(0, 0, -0.02f), default, 0.005f, Palette.White, 5))));

    /// <summary>The land for the wall: it has the wall behind it and is read from −z.</summary>
    public static Piece WallMap(Land land)
    {
        const float size = 1.56f / 2.4f;
        Swatch[] paper = [Palette.Glass, Palette.Glass, Palette.BluePale, Palette.Plaster, Palette.Plaster, Palette.PlasterWarm, Palette.PlasterWarm, Palette.Sand, Palette.Sand, Palette.Canvas, Palette.Canvas, Palette.Sack, Palette.Sack, Palette.Khaki, Palette.Khaki, Palette.Khaki, Palette.Khaki];
        var map = new Solid(Box(1.7f, 1, 0.004f, Palette.Bone).Move(0, 0, 0.004f));
        foreach (var (level, outline, cuts) in land.Pieces())
        {
            if (outline.Count > 2)
                map.Faces.Add(Front(new Face([.. outline.Select(corner => OnPaper(corner, 0.001f))], paper[level])));
            foreach (var (from, to) in cuts)
            {
                var (a, b) = (OnPaper(from, 0), OnPaper(to, 0));
                var side = Vector3.Cross(b - a, Vector3.UnitZ).Normalized() * (level == 3 ? 0.0016f : 0.0009f);
                map.Faces.Add(Front(new Face([a - side, b - side, b + side, a + side], level == 3 ? Palette.BlueDusk : Palette.KhakiDark)));
            }
        }
        foreach (var y in new[] { -0.52f, 0.52f })
            map.Add(Rod(new(-0.9f, y, 0), new(0.9f, y, 0), 0.036f, Palette.WoodDark));
        foreach (var (from, to) in land.Roads)
            map.Add(Rod(Pin(from), Pin(to), 0.004f, Palette.Red, 4));
        return new Piece("campaign-wall-map").With(new Piece("map", map));

        Vector3 OnPaper(Vector3 corner, float depth) => new(corner.X * size, corner.Z * size, depth);
        Vector3 Pin(Vector2 place) => new(place * size, -0.014f);

        static Face Front(Face face)
        {
            if (face.Normal.Z > 0)
                Array.Reverse(face.Corners);
            return face;
        }
    }
}
