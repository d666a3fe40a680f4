using Forge.Models;
using static Forge.Models.Shapes;

namespace Forge.Scenery;

/// <summary>
/// Things before and behind houses. What stands at a wall belongs to the house's model: it has the wall behind it, at z = 0, and looks
/// along −z.
/// </summary>
public static class Doorsteps
{
    public const float PoleHeight = 7.2f, Span = 22;
    /// <summary>Metres of the three cables from the pole's middle, to its sides.</summary>
    private static readonly float[] cables = [-0.7f, 0, 0.7f];

    public static IEnumerable<Piece> All => [Cafe(), Washing(), Pole(), Cables()];

    public static Solid Tub() => new Solid(Lathe(Palette.Tile, 8, (0.19f, 0), (0.28f, 0.45f)), Box(0.4f, 0.2f, 0.4f, Palette.Leaf).Move(0, 0.52f, 0), Blossoms(7, 0.17f, 0.17f).Move(0, 0.64f, 0)).Move(0, 0, -0.35f);

    /// <summary>Flowers as boxes of 10 cm; round ones would cost more and look no better.</summary>
    public static Solid Blossoms(int count, float x, float z)
    {
        var blossoms = new Solid();
        for (var i = 0; i < count; i++)
            blossoms.Add(Box(0.1f, 0.08f, 0.1f, i % 3 == 0 ? Palette.Yellow : i % 3 == 1 ? Palette.RedLight : Palette.White).Turn(i * 23 % 40 - 20, i * 37, 0)
                .Move((i * 0.618f % 1 * 2 - 1) * x, i % 2 * 0.05f, ((i + 0.5f) / count * 2 - 1) * z));
        return blossoms.Remove(face => face.Normal.Y < -0.5f);
    }

    public static Solid Bench() => new Solid(Box(1.6f, 0.05f, 0.17f, Palette.Wood).Move(0, 0.45f, -0.1f), Box(1.6f, 0.05f, 0.17f, Palette.Wood).Move(0, 0.45f, 0.1f),
        Box(1.6f, 0.14f, 0.04f, Palette.Wood).Turn(10, 0, 0).Move(0, 0.66f, 0.22f), Box(1.6f, 0.14f, 0.04f, Palette.Wood).Turn(10, 0, 0).Move(0, 0.86f, 0.25f),
        Box(0.06f, 0.43f, 0.4f, Palette.Coal).Move(0.65f, 0.215f, 0).WithMirror(), Box(0.05f, 0.55f, 0.04f, Palette.Coal).Turn(10, 0, 0).Move(0.65f, 0.7f, 0.25f).WithMirror()).Move(0, 0, -0.4f);

    /// <summary>A bicycle that leans against the wall.</summary>
    public static Solid Bicycle()
    {
        const float radius = 0.33f;
        var bicycle = new Solid();
        foreach (var x in new[] { -0.53f, 0.53f })
        {
            bicycle.Add(Pipe([.. Enumerable.Range(0, 13).Select(i => new Vector3(MathF.Cos(i * MathF.Tau / 12) * radius, MathF.Sin(i * MathF.Tau / 12) * radius, 0))], _ => 0.04f, Palette.Rubber, 3).Move(x, radius, 0));
            for (var i = 0; i < 3; i++)
                bicycle.Add(Box(0.012f, radius * 2, 0.012f, Palette.Steel).Turn(0, 0, i * 60).Move(x, radius, 0));
        }
        Vector3 pedals = new(-0.08f, 0.3f, 0), saddle = new(-0.22f, 0.82f, 0), head = new(0.36f, 0.86f, 0), back = new(-0.53f, radius, 0), front = new(0.53f, radius, 0);
        foreach (var (from, to) in new[] { (pedals, saddle), (pedals, head), (saddle with { Y = 0.74f }, head with { Y = 0.8f }), (back, pedals), (back, saddle with { Y = 0.7f }), (front, head) })
            bicycle.Add(Rod(from, to, 0.035f, Palette.Red, 4));
        bicycle.Add(Box(0.26f, 0.06f, 0.14f, Palette.Leather).Move(saddle + new Vector3(0, 0.04f, 0)), Rod(head, head + new Vector3(-0.02f, 0.14f, 0), 0.03f, Palette.Steel, 4), Rod(new(0.32f, 1, -0.26f), new(0.32f, 1, 0.26f), 0.03f, Palette.Steel, 4),
            Box(0.3f, 0.2f, 0.28f, Palette.Straw).Move(0.55f, 0.88f, 0), Box(0.03f, 0.03f, 0.3f, Palette.Coal).Move(pedals));
        return bicycle.Turn(11, 0, 0).Move(0, 0.01f, -0.3f);
    }

    /// <summary>
    /// A table with two chairs under a parasol. Bodies and bullets pass through the cloth, which is above everybody's heads.
    /// </summary>
    private static Piece Cafe()
    {
        var cafe = new Solid(Lathe(Palette.White, 10, (0.45f, 0.72f), (0.45f, 0.76f)), Lathe(Palette.Coal, 6, (0.22f, 0), (0.2f, 0.05f), (0.03f, 0.07f), (0.025f, 2.35f)), Box(0.07f, 0.24f, 0.07f, Palette.Green).Move(-0.2f, 0.88f, 0.12f), Box(0.08f, 0.1f, 0.08f, Palette.Tile).Move(0.22f, 0.81f, -0.1f));
        foreach (var side in new[] { -1, 1 })
            cafe.Add(new Solid(Box(0.42f, 0.04f, 0.42f, Palette.ShutterGreen).Move(0, 0.45f, 0), Box(0.42f, 0.32f, 0.04f, Palette.ShutterGreen).Move(0, 0.76f, -0.2f),
                Box(0.035f, 0.92f, 0.035f, Palette.Coal).Move(0.19f, 0.46f, -0.2f).WithMirror(), Box(0.035f, 0.45f, 0.035f, Palette.Coal).Move(0.19f, 0.22f, 0.19f).WithMirror()).Turn(0, side * 80, 0).Move(side * -0.78f, 0, side * 0.12f));
        // The parasol has eight strips of cloth, every other one white. It is seen from below, too.
        var cloth = Lathe(Palette.White, 8, (1.35f, 2.1f), (0.02f, 2.5f)).Remove(face => face.Normal.Y < 0 || face.Corners.Length > 4);
        for (var i = 0; i < cloth.Faces.Count; i += 2)
            cloth.Faces[i].Color = Palette.ShutterRed;
        cafe.Add(cloth, cloth.Copy().TurnInsideOut());
        return new Piece("cafe-table").With(new Piece("prop", cafe)).WithBox(new(0, 0.38f, 0), new(1.9f, 0.76f, 0.8f)).Shade(0.7f, 0.5f, ground: true);
    }

    /// <summary>
    /// Washing on two lines between posts. The cloth is a node of its own at the height of the lines: the wind moves it from there on down.
    /// </summary>
    private static Piece Washing()
    {
        const float height = 1.85f;
        var (posts, cloth) = (new Solid(), new Solid());
        posts.Add(Box(0.09f, height + 0.05f, 0.09f, Palette.WoodGray).Move(2.2f, height / 2, 0).WithMirror(), Box(0.07f, 0.07f, 0.9f, Palette.WoodGray).Move(2.2f, height, 0).WithMirror());
        Swatch[] colors = [Palette.White, Palette.BluePale, Palette.RedPale, Palette.White, Palette.Canvas, Palette.ShutterBlue, Palette.White, Palette.ShutterRed];
        foreach (var line in new[] { 0, 1 })
        {
            var z = line * 0.8f - 0.4f;
            posts.Add(Box(4.4f, 0.012f, 0.012f, Palette.White).Move(0, height, z));
            for (var i = 0; i < 4; i++)
            {
                var (x, width, depth) = (-1.95f + i * 0.98f + line * 0.12f, 0.55f + (i + line) % 3 * 0.12f, 0.6f + (i * 2 + line) % 3 * 0.22f);
                const int rows = 3;
                for (var row = 0; row < rows; row++)
                    cloth.Faces.Add(new Face([new(x, -depth * row / rows, z), new(x + width, -depth * row / rows, z), new(x + width, -depth * (row + 1) / rows, z), new(x, -depth * (row + 1) / rows, z)], colors[i * 2 + line]));
            }
        }
        return new Piece("washing").With(new Piece("prop", posts), new Piece("cloth", cloth.Material("washing")).At(0, height, 0))
            .WithBox(new(2.2f, height / 2, 0), new(0.1f, height, 0.1f)).WithBox(new(-2.2f, height / 2, 0), new(0.1f, height, 0.1f));
    }

    private static Piece Pole()
    {
        var pole = new Solid(Lathe(Palette.WoodGray, 7, (0.14f, -0.4f), (0.09f, PoleHeight + 0.2f)), Box(1.7f, 0.1f, 0.1f, Palette.WoodDark).Move(0, PoleHeight - 0.15f, 0));
        foreach (var x in cables)
            pole.Add(Box(0.07f, 0.14f, 0.07f, Palette.White).Move(x, PoleHeight - 0.05f, 0));
        return new Piece("cable-pole").With(new Piece("prop", pole)).WithBox(new(0, PoleHeight / 2, 0), new(0.24f, PoleHeight, 0.24f));
    }

    /// <summary>Three cables from one pole to the next, along z.</summary>
    private static Piece Cables()
    {
        const int pieces = 6;
        var wires = new Solid();
        foreach (var x in cables)
            for (var i = 0; i < pieces; i++)
                wires.Add(Wire(At(x, i), At(x, i + 1), 0.03f));
        return new Piece("cables").With(new Piece("prop", wires));

        static Vector3 At(float x, int i)
        {
            var part = i / (float)pieces;
            return new(x, -4.4f * part * (1 - part), part * Span);
        }
    }
}
