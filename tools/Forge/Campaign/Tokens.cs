using Forge.Models;
using static Forge.Models.Shapes;

namespace Forge.Campaign;

/// <summary>
/// Battalions as pieces of a board game, and the arrows on which they are moved. The sides differ in form, too: Blue has a round foot and a
/// helmet, Red a square foot and a broad hat.
/// </summary>
public static class Tokens
{
    public static IEnumerable<Piece> All =>
    [
        Token("battalion-blue", Soldier(Palette.BlueLight, Palette.Blue, Palette.BluePale, isRound: true)), Token("battalion-red", Soldier(Palette.RedLight, Palette.Red, Palette.RedPale, isRound: false)),
        Token("armour-blue", Tank(Palette.BlueLight, Palette.Blue, Palette.BluePale, isRound: true)), Token("armour-red", Tank(Palette.RedLight, Palette.Red, Palette.RedPale, isRound: false)),
        Road(), March(),
    ];

    private static Piece Token(string name, Solid shape) => new Piece(name).With(new Piece("token", shape)).Shade(0.04f, 0.5f, ground: true);

    private static Solid Foot(Swatch color, Swatch pale, bool isRound) => isRound
        ? new(Lathe(color, 14, (0.025f, 0), (0.025f, 0.005f), (0.023f, 0.007f)), Lathe(pale, 14, (0.0255f, 0.0015f), (0.0255f, 0.0035f)))
        : new(Box(0.045f, 0.007f, 0.045f, color, 0.0015f).Move(0, 0.0035f, 0), Box(0.0462f, 0.002f, 0.0462f, pale).Move(0, 0.0025f, 0));

    private static Solid Soldier(Swatch light, Swatch color, Swatch pale, bool isRound)
    {
        var soldier = Foot(color, pale, isRound);
        soldier.Add(Loft([Ring(new(0, 0.006f, 0), 0.026f, 0.022f, 8), Ring(new(0, 0.03f, 0), 0.018f, 0.016f, 8), Ring(new(0, 0.036f, 0), 0.022f, 0.017f, 8), Ring(new(0, 0.058f, 0), 0.029f, 0.019f, 8), Ring(new(0, 0.064f, 0), 0.012f, 0.012f, 8)], light));
        soldier.Add(Lathe(color, 8, (0.0125f, 0.033f), (0.0125f, 0.037f)), Ball(0.0095f, pale).Move(0, 0.071f, 0));
        soldier.Add(isRound
            ? Lathe(color, 12, (0.0145f, 0.072f), (0.0145f, 0.075f), (0.0115f, 0.082f), (0.005f, 0.087f))
            : new Solid(Lathe(color, 12, (0.021f, 0.0745f), (0.021f, 0.0765f)), Lathe(color, 10, (0.011f, 0.076f), (0.009f, 0.087f))));
        // The rifle lies across the chest, so that it does not change the outline.
        soldier.Add(Rod(new(-0.012f, 0.040f, 0.0115f), new(0.013f, 0.062f, 0.0115f), 0.0038f, Palette.Coal, 5), Box(0.006f, 0.011f, 0.005f, Palette.WoodDark).Turn(0, 0, -48).Move(-0.012f, 0.041f, 0.0115f));
        foreach (var side in new[] { -1, 1 })
            soldier.Add(Rod(new(side * 0.0145f, 0.057f, 0), new(side * 0.008f, side < 0 ? 0.044f : 0.055f, 0.0115f), 0.0075f, light, 5));
        return soldier;
    }

    private static Solid Tank(Swatch light, Swatch color, Swatch pale, bool isRound)
    {
        var tank = Foot(color, pale, isRound);
        tank.Add(
            Plate(0.012f, Palette.Coal, 0.001f, (-0.024f, 0.008f), (0.024f, 0.008f), (0.029f, 0.015f), (0.025f, 0.02f), (-0.025f, 0.02f), (-0.029f, 0.015f)).Move(0.0145f, 0, 0).WithMirror(),
            Box(0.04f, 0.009f, 0.054f, light, 0.002f).Move(0, 0.0225f, 0), Loft([Ring(new(0, 0.026f, -0.004f), 0.028f, 0.03f, 8), Ring(new(0, 0.037f, -0.005f), 0.02f, 0.02f, 8)], color),
            LatheAhead(color, 6, (0.0028f, 0), (0.0028f, 0.036f), (0.004f, 0.036f), (0.004f, 0.042f)).Move(0, 0.032f, 0.006f), Lathe(pale, 8, (0.005f, 0.037f), (0.005f, 0.04f)).Move(0.004f, 0, -0.006f),
            Rod(new(-0.009f, 0.036f, -0.012f), new(-0.011f, 0.085f, -0.014f), 0.0016f, Palette.Black, 3), Plate(0.001f, pale, 0, (0, 0.085f), (0, 0.075f), (0.014f, 0.08f)).Turn(0, -70, 0).Move(-0.011f, 0, -0.014f));
        return tank;
    }

    /// <summary>A metre of dashes along z. The game stretches it from place to place.</summary>
    private static Piece Road()
    {
        var road = new Solid();
        for (var dash = 0; dash < 8; dash++)
            road.Add(Box(0.011f, 0.006f, 0.075f, Palette.Bone).Move(0, 0, 0.0625f + dash * 0.125f));
        return new Piece("campaign-road").With(new Piece("road", road));
    }

    /// <summary>A metre of arrow along z. It is white, for whoever marches gives it his colour.</summary>
    private static Piece March() => new Piece("campaign-march").With(new Piece("arrow",
        Plate(0.012f, Palette.White, 0, (0, -0.009f), (0.74f, -0.019f), (0.72f, -0.04f), (1, 0), (0.72f, 0.04f), (0.74f, 0.019f), (0, 0.009f)).Turn(0, 0, 90)));
}
