using Forge.Models;
using static Forge.Models.Shapes;

namespace Forge.Scenery;

/// <summary>
/// Things in the rooms of houses. Their origin is on the floor, in the middle; what stands at a wall has it behind, at z = 0, and looks
/// along −z.
/// </summary>
internal static class Household
{
    private static readonly Swatch[] goods = [Palette.Red, Palette.White, Palette.BlueDusk, Palette.Yellow, Palette.Canvas, Palette.Green, Palette.RedDusk];

    public static Solid Table(float x, float z) => new(Box(x, 0.06f, z, Palette.Wood).Move(0, 0.75f, 0),
        Box(0.07f, 0.72f, 0.07f, Palette.WoodDark).Move(x / 2 - 0.08f, 0.36f, z / 2 - 0.08f).WithMirror(),
        Box(0.07f, 0.72f, 0.07f, Palette.WoodDark).Move(x / 2 - 0.08f, 0.36f, 0.08f - z / 2).WithMirror());

    public static Solid Chair() => new(Box(0.42f, 0.05f, 0.42f, Palette.Wood).Move(0, 0.45f, 0),
        Box(0.42f, 0.45f, 0.05f, Palette.Wood).Move(0, 0.75f, -0.2f), Box(0.36f, 0.43f, 0.36f, Palette.WoodDark).Move(0, 0.22f, 0));

    /// <summary>A cupboard whose doors look along x.</summary>
    public static Solid Cupboard() => new(Box(0.5f, 1.9f, 1.1f, Palette.WoodDark).Move(0, 0.95f, 0),
        Box(0.03f, 1.7f, 0.48f, Palette.Wood).Move(0.25f, 0.95f, 0.26f),
        Box(0.03f, 1.7f, 0.48f, Palette.Wood).Move(0.25f, 0.95f, -0.26f));

    public static Solid Bed() => new(Box(1.1f, 0.32f, 2.0f, Palette.WoodDark).Move(0, 0.2f, 0),
        Box(1.02f, 0.18f, 1.9f, Palette.White, 0.05f).Move(0, 0.43f, 0), Box(1.06f, 0.08f, 1.25f, Palette.BlueDusk, 0.03f).Move(0, 0.52f, -0.33f),
        Box(0.7f, 0.12f, 0.36f, Palette.Bone, 0.04f).Move(0, 0.56f, 0.72f));

    public static Solid Sofa(Swatch cloth) => new(Box(1.9f, 0.42f, 0.8f, cloth).Move(0, 0.21f, -0.4f), Box(1.9f, 0.42f, 0.2f, cloth).Move(0, 0.63f, -0.1f),
        Box(0.18f, 0.2f, 0.8f, cloth).Move(0.86f, 0.52f, -0.4f).WithMirror(), Box(0.4f, 0.34f, 0.12f, Palette.Bone, 0.03f).Turn(-14, 0, 12).Move(-0.5f, 0.6f, -0.28f));

    /// <summary>A carpet with two stripes, just above the floor.</summary>
    public static Solid Rug(float x, float z, Swatch ground, Swatch stripes) => new Solid(Box(x, 0.02f, z, ground).Move(0, 0.02f, 0), Box(x * 0.1f, 0.02f, z, stripes).Move(x * 0.38f, 0.025f, 0).WithMirror())
        .Remove(face => face.Normal.Y < 0.9f);

    /// <summary>Shelves with tins and bottles, from 0.9 m up.</summary>
    public static Solid Shelves(float width, int boards)
    {
        var shelves = new Solid();
        for (var row = 0; row < boards; row++)
        {
            var y = 0.9f + row * 0.42f;
            shelves.Add(Box(width, 0.035f, 0.26f, Palette.Wood).Move(0, y, -0.13f));
            for (var (i, x) = (row * 3, 0.12f - width / 2); x < width / 2 - 0.08f; i++, x += 0.17f + i * 7 % 3 * 0.03f)
                shelves.Add(Box(0.11f, 0.16f + i * 5 % 4 * 0.03f, 0.1f, goods[i * 3 % goods.Length]).Move(x, y + 0.1f + i * 5 % 4 * 0.015f, -0.12f));
        }
        return shelves.Remove(face => face.Normal is { Z: > 0.9f } or { Y: < -0.9f } && face.Width < 0.2f);
    }

    /// <summary>The counter of a shop; customers stand on the side of −z.</summary>
    public static Solid Counter(Swatch panel) => new(Box(1.9f, 0.9f, 0.55f, Palette.WoodDark).Move(0, 0.45f, 0), Box(2, 0.05f, 0.65f, Palette.WoodLight).Move(0, 0.925f, 0), Box(1.7f, 0.62f, 0.02f, panel).Move(0, 0.46f, -0.285f),
        // A pair of scales.
        Box(0.2f, 0.05f, 0.14f, Palette.Brass).Move(-0.7f, 0.97f, 0), Box(0.03f, 0.24f, 0.03f, Palette.Brass).Move(-0.7f, 1.1f, 0), Box(0.42f, 0.025f, 0.1f, Palette.Brass).Move(-0.7f, 1.2f, 0));

    public static Solid Fruit(Swatch fruit)
    {
        var crate = new Solid(Box(0.6f, 0.3f, 0.42f, Palette.WoodLight).Move(0, 0.15f, 0), Box(0.62f, 0.05f, 0.44f, Palette.WoodDark).Move(0, 0.12f, 0));
        for (var i = 0; i < 8; i++)
            crate.Add(Box(0.1f, 0.1f, 0.1f, fruit).Turn(i * 31, i * 47, 0).Move((i % 4 - 1.5f) * 0.13f, 0.33f, (i / 4 - 0.5f) * 0.17f));
        return crate;
    }

    /// <summary>A sideboard with pots on it and pans above it.</summary>
    public static Solid Sideboard()
    {
        var board = new Solid(Box(1.5f, 0.86f, 0.5f, Palette.Bone).Move(0, 0.43f, -0.25f), Box(1.56f, 0.05f, 0.55f, Palette.WoodDark).Move(0, 0.885f, -0.27f), Box(1.4f, 0.03f, 0.03f, Palette.Slate).Move(0, 1.72f, -0.04f),
            Lathe(Palette.Copper, 7, (0.13f, 0.91f), (0.14f, 1.08f)).Move(-0.45f, 0, -0.25f), Lathe(Palette.BlueLight, 7, (0.09f, 0.91f), (0.1f, 1.05f), (0.04f, 1.1f)).Move(0.1f, 0, -0.28f));
        for (var i = 0; i < 3; i++)
            board.Add(Box(0.46f, 0.72f, 0.02f, Palette.WoodLight).Move((i - 1) * 0.49f, 0.44f, -0.505f), Box(0.2f + i * 0.03f, 0.22f + i * 0.03f, 0.03f, i == 1 ? Palette.Copper : Palette.Slate).Turn(0, 0, 45).Move((i - 1) * 0.42f, 1.45f, -0.05f));
        return board;
    }

    /// <summary>An iron stove with its pipe up to the roof.</summary>
    public static Solid Stove(float roof) => new(Box(0.55f, 0.75f, 0.5f, Palette.Coal, 0.03f).Move(0, 0.45f, 0), Box(0.62f, 0.05f, 0.56f, Palette.Slate).Move(0, 0.84f, 0), Box(0.3f, 0.22f, 0.02f, Palette.Slate).Move(0, 0.5f, -0.26f),
        Lathe(Palette.Coal, 7, (0.07f, 0.86f), (0.07f, roof)), Lathe(Palette.Copper, 7, (0.12f, 0.87f), (0.1f, 1.03f), (0.04f, 1.05f)).Move(-0.16f, 0, -0.08f));

    /// <summary>A landscape in a frame; its middle is the origin.</summary>
    public static Solid Painting(float width, float height) => new(Box(width, height, 0.03f, Palette.WoodDark).Move(0, 0, -0.015f),
        Box(width - 0.1f, height - 0.1f, 0.01f, Palette.BluePale).Move(0, 0, -0.032f), Box(width - 0.1f, (height - 0.1f) * 0.4f, 0.01f, Palette.LeafLight).Move(0, -(height - 0.1f) * 0.3f, -0.034f));

    /// <summary>A lamp shade that hangs from the ceiling over a bulb at its origin.</summary>
    public static Solid LampShade(float cord, Swatch color) => new(Lathe(color, 8, (0.24f, 0.02f), (0.07f, 0.16f)), Box(0.015f, cord - 0.16f, 0.015f, Palette.Coal).Move(0, (cord + 0.16f) / 2, 0));
}
