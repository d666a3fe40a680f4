using Forge.Models;
using static Forge.Models.Shapes;

namespace Forge.Strange;

/// <summary>Small things that are hidden in the landscape.</summary>
public static class Relics
{
    public static IEnumerable<Piece> All => [Scroll(), Tape(), Lantern(), Shrine(), CloudSea(), new("nova", Ball(1, Palette.White, 2).Material("nova"))];

    /// <summary>A half unrolled scroll, with writing that cannot be read from afar. Its middle is the origin.</summary>
    private static Piece Scroll()
    {
        var scroll = new Solid();
        foreach (var side in new[] { 1, -1 })
            scroll.Add(Roll(0.055f, 0.46f, Palette.Bone).Move(0, side * 0.21f, 0.02f), Roll(0.025f, 0.58f, Palette.WoodDark).Move(0, side * 0.21f, 0.02f),
                Ball(0.035f, Palette.Gold, 0).Move(0.3f, side * 0.21f, 0.02f).WithMirror());
        scroll.Add(Box(0.42f, 0.4f, 0.012f, Palette.Bone));
        for (var line = 0; line < 7; line++)
            scroll.Add(Box(0.33f - line * 5 % 3 * 0.05f, 0.012f, 0.016f, Palette.LeatherDark).Move(line * 5 % 3 * -0.025f, 0.13f - line * 0.043f, 0));
        scroll.Add(Ball(0.035f, Palette.Red, 0).Scale(1, 1, 0.5f).Move(0.13f, -0.15f, 0));
        return new Piece("scroll", scroll);

        static Solid Roll(float radius, float length, Swatch color) => LatheAhead(color, 8, (radius, -length / 2), (radius, length / 2)).Turn(0, 90, 0);
    }

    private static Piece Tape()
    {
        var tape = new Solid(Box(0.3f, 0.19f, 0.035f, Palette.Coal, 0.008f), Box(0.25f, 0.1f, 0.04f, Palette.Yellow).Move(0, 0.02f, 0), Box(0.25f, 0.02f, 0.042f, Palette.Red).Move(0, 0.045f, 0),
            Box(0.16f, 0.03f, 0.042f, Palette.Black).Move(0, -0.072f, 0));
        foreach (var x in new[] { -0.06f, 0.06f })
            tape.Add(LatheAhead(Palette.White, 8, (0.022f, -0.024f), (0.022f, 0.024f)).Move(x, 0.005f, 0));
        return new Piece("tape", tape);
    }

    /// <summary>A lantern that hangs from a crooked post beside a way.</summary>
    private static Piece Lantern()
    {
        var post = new Solid(Pipe([new(0, -0.3f, 0), new(0.05f, 1.1f, 0), new(0, 2.3f, 0.04f), new(0.02f, 2.62f, 0.3f), new(0, 2.66f, 0.62f)], at => 0.13f - at * 0.07f, Palette.WoodGray, 6),
            Rod(new(0, 2.64f, 0.56f), new(0, 2.4f, 0.56f), 0.02f, Palette.Coal, 3), Lathe(Palette.Coal, 6, (0.01f, 2.45f), (0.15f, 2.35f), (0.15f, 2.32f), (0.02f, 2.32f)).Move(0, 0, 0.56f),
            Lathe(Palette.Coal, 6, (0.02f, 2.02f), (0.13f, 2.02f), (0.13f, 1.99f), (0.02f, 1.97f)).Move(0, 0, 0.56f));
        for (var i = 0; i < 6; i++)
            post.Add(Rod(new(0.115f, 2.02f, 0), new(0.115f, 2.33f, 0), 0.014f, Palette.Coal, 3).Turn(0, i * 60, 0).Move(0, 0, 0.56f));
        return new Piece("lantern").With(new Piece("prop", post), new Piece("bulb", Lathe(Palette.Lamp, 6, (0.02f, 2.03f), (0.08f, 2.06f), (0.08f, 2.28f), (0.02f, 2.31f)).Move(0, 0, 0.56f)), new Piece("light").At(0, 2.17f, 0.56f))
            .WithBox(new(0, 1.3f, 0), new(0.16f, 2.6f, 0.16f));
    }

    /// <summary>A stone to lay something on.</summary>
    private static Piece Shrine()
    {
        var stone = new Solid(Lathe(Palette.StoneDark, 8, (0.02f, 0.16f), (2.1f, 0.16f), (2.3f, -0.3f), (0.02f, -0.3f)), Lathe(Palette.Stone, 8, (0.02f, 0.34f), (1.5f, 0.34f), (1.6f, 0.14f), (0.02f, 0.14f)),
            Box(1.1f, 0.62f, 0.7f, Palette.StoneDark, 0.06f).Move(0, 0.62f, 0), Box(1.4f, 0.14f, 0.95f, Palette.Stone, 0.05f).Move(0, 1, 0));
        foreach (var (x, z, height) in new[] { (0.58f, 0.3f, 0.16f), (-0.55f, 0.33f, 0.1f), (-0.6f, -0.3f, 0.2f), (0.62f, -0.28f, 0.08f) })
            stone.Add(Lathe(Palette.Bone, 6, (0.05f, 1.06f), (0.045f, 1.07f + height), (0.01f, 1.08f + height)).Move(x, 0, z), Ball(0.022f, Palette.White, 0).Scale(1, 1.8f, 1).Move(x, 1.13f + height, z).Material("spirit"));
        // Signs on the stone that shine by themselves.
        for (var i = 0; i < 7; i++)
            stone.Add(Box(0.05f, 0.02f, 0.34f, Palette.White).Turn(0, i % 2 * 40 - 20, 0).Move(0, 0.35f, 1.2f).Turn(0, i * 51.4f, 0).Material("spirit"));
        return new Piece("shrine").With(new Piece("prop", stone)).WithBox(new(0, 0.6f, 0), new(1.2f, 0.9f, 0.8f)).Shade(0.8f, 0.6f, ground: true);
    }

    /// <summary>Three layers of mist as far as the eye sees, thin at the top.</summary>
    private static Piece CloudSea()
    {
        var layers = new Solid();
        for (var layer = 0; layer < 3; layer++)
        {
            var height = layer * -9;
            Vector3[] rim = [.. Enumerable.Range(0, 24).Select(i => Maths.FromAngles(0, i * 15, 0)).Select(turn => Vector3.Transform(new(0, height, 3600), turn))];
            layers.Faces.Add(new Face(rim, Palette.White));
        }
        return new Piece("cloud-sea", layers.Material("cloud-sea"));
    }
}
