using Forge.Models;
using static Forge.Models.Shapes;

namespace Forge.Strange;

/// <summary>Small things that somebody has hidden.</summary>
public static class Relics
{
    public static IEnumerable<Piece> All => [Scroll(), Tape()];

    /// <summary>Half unrolled, with writing that nobody can read from afar. Its middle is the origin.</summary>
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
}
