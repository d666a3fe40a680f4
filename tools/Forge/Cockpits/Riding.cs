using Forge.Models;
using static Forge.Models.Shapes;
using static Forge.Cockpits.Fittings;

namespace Forge.Cockpits;

/// <summary>What passengers see before them.</summary>
public static class Riding
{
    public static IEnumerable<Piece> All => [JeepFront(), Bench(), Tube(), Side()];

    /// <summary>
    /// Seen from beside the driver: the padded edge of the wind screen. The bonnet beyond lies higher than on the jeep's outside, or that
    /// edge would hide it.
    /// </summary>
    private static Piece JeepFront()
    {
        var body = new Solid(Plate(1.36f, Palette.Olive, 0.03f, (0.42f, -0.72f), (0.42f, -0.41f), (1.40f, -0.47f), (1.52f, -0.54f), (1.52f, -0.74f)), Box(0.52f, 0.04f, 0.66f, Palette.Olive, 0.012f).Turn(3.5f, 0, 0).Move(0, -0.44f, 0.98f),
            Box(0.16f, 0.012f, 0.94f, Palette.White).Turn(3.5f, 0, 0).Move(0.46f, -0.437f, 0.92f).WithMirror().Material("team"),
            Box(0.05f, 0.03f, 0.08f, Palette.Coal, 0.008f).Move(0.2f, -0.445f, 1.3f).WithMirror(), Box(1.44f, 0.066f, 0.066f, Palette.Coal).Move(0, -0.18f, 0.295f));
        return new Piece("cockpit-jeep-front", body.Move(-0.36f, 0, 0)).Shade(0.4f, 0.5f);
    }

    /// <summary>The room behind the driver, as seen from its middle at the height of seated eyes, with slits, leather and a lamp.</summary>
    private static Piece Bench()
    {
        const float width = 2.0f, length = 2.5f, slit = 0.13f, roof = 0.38f, floor = -0.98f;
        var room = new Solid(Room(new(length, roof - floor, width), Palette.Ash).Move(0, (roof + floor) / 2, 0).Remove(face => MathF.Abs(face.Normal.Z) > 0.5f));
        var side = new Solid(Box(length, roof - slit, 0.06f, Palette.Ash).Move(0, (roof + slit) / 2, 0), Box(length, -slit - floor, 0.06f, Palette.Ash).Move(0, (floor - slit) / 2, 0),
            new Solid(Enumerable.Range(0, 4).Select(i => Box(0.16f, 2 * slit, 0.06f, Palette.Ash).Move(-1.17f + i * 0.78f, 0, 0))),
            Box(length, 0.025f, 0.03f, Palette.OliveDark, 0.005f).Move(0, slit + 0.012f, -0.035f), Box(length, 0.025f, 0.03f, Palette.OliveDark, 0.005f).Move(0, -slit - 0.012f, -0.035f),
            // The bench and the back to lean on.
            Box(length - 0.3f, 0.13f, 0.46f, Palette.Leather, 0.03f).Move(0, -0.62f, -0.26f), Box(length - 0.3f, 0.32f, 0.09f, Palette.Leather, 0.03f).Turn(6, 0, 0).Move(0, -0.36f, -0.07f),
            Box(length - 0.4f, 0.28f, 0.36f, Palette.OliveDark).Move(0, -0.83f, -0.22f));
        side.Add(Enumerable.Range(0, 3).Select(i => Box(0.012f, 0.30f, 0.1f, Palette.LeatherDark).Turn(6, 0, 0).Move(-0.55f + i * 0.55f, -0.36f, -0.072f)));
        room.Add(side.Copy().Move(0, 0, width / 2), side.Copy().Turn(0, 180, 0).Move(0, 0, -width / 2), Box(0.3f, 0.03f, 0.14f, Palette.Coal, 0.01f).Move(0, roof - 0.015f, 0),
            Box(0.24f, 0.012f, 0.09f, Palette.Lamp).Move(0, roof - 0.034f, 0).Material("lamp"), Box(0.9f, 1.05f, 0.02f, Palette.OliveDark, 0.005f).Turn(0, 90, 0).Move(-length / 2 + 0.02f, floor + 0.6f, 0),
            Rod(new(-length / 2, 0.31f, 0.55f), new(length / 2, 0.31f, 0.55f), 0.022f, Palette.Steel, 5), Rod(new(-length / 2, 0.31f, -0.55f), new(length / 2, 0.31f, -0.55f), 0.022f, Palette.Steel, 5));
        return new Piece("cockpit-bench", room).Shade(0.7f, 0.55f);
    }

    /// <summary>
    /// The far side of the rubber boat with its rope, for those who sit on the other one. It lies a little higher than on the boat's
    /// outside, so that they see it.
    /// </summary>
    private static Piece Tube()
    {
        var tube = Pipe([new(-1.5f, -1.3f, 1.62f), new(-1.1f, -0.93f, 1.6f), new(1.1f, -0.93f, 1.6f), new(1.5f, -1.3f, 1.62f)], _ => 0.46f, Palette.Coal, 10);
        var sags = Enumerable.Range(0, 13).Select(i => MathF.Pow(MathF.Sin(i * MathF.PI / 4), 2)).ToArray();
        tube.Add(Pipe([.. sags.Select((sag, i) => new Vector3(-1.08f + i * 0.18f, -0.708f - 0.037f * sag, 1.51f - 0.06f * sag))], _ => 0.025f, Palette.Bone, 5));
        return new Piece("cockpit-tube", tube).Shade(0.3f, 0.5f);
    }

    /// <summary>
    /// The patrol boat's side with its rail, for those who let their legs hang over it. It lies a little higher and further out than on the
    /// boat's outside, so that they see it.
    /// </summary>
    private static Piece Side()
    {
        const float end = 1.7f, rail = -0.14f, deck = -0.5f, away = 0.42f;
        var side = new Solid(Box(2 * end, 0.07f, 0.16f, Palette.Ash, 0.02f).Move(0, deck, away), Rod(new(-end, rail, away), new(end, rail, away), 0.032f, Palette.Steel, 7));
        side.Add(new[] { 0.57f, end }.Select(x => Rod(new(x, deck, away), new(x, rail, away), 0.028f, Palette.Steel, 6).WithMirror()));
        return new Piece("cockpit-boat-side", side).Shade(0.3f, 0.5f);
    }
}
