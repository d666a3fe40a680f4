namespace Forge.Models;

/// <summary>One colour of the palette texture.</summary>
public readonly record struct Swatch(int Index)
{
    /// <summary>The place of the colour in the texture: the middle of its field, so that no filter ever reaches a neighbour.</summary>
    public Vector2 Uv => new((Index % Palette.Columns + 0.5f) / Palette.Columns, (Index / Palette.Columns + 0.5f) / Palette.Columns);
}

/// <summary>
/// All colours that models are made of: few, warm, a little dusty. All models share this one texture, so they fit together. A fourth pair
/// of digits says how much of metal a colour has: none without it, all of it with "c0".
/// </summary>
public sealed class Palette : Maker
{
    public const int Columns = 16;
    private const int fieldPixels = 8;
    private static readonly List<string> colors = [];

    public static readonly Swatch
        White = New("#f1ece0"), Bone = New("#d9cfb8"), Ash = New("#a8a59b"), Gray = New("#7d7c77"), Slate = New("#55575a"), Coal = New("#34363ad8"),
        Black = New("#1f2124d0"),
        Steel = New("#8d959bc0"), GunMetal = New("#3d4248c0"), Gun = New("#383d44c0"), Brass = New("#c79a45c0"), Copper = New("#b06a3cc0"), Rust = New("#8e4a2c"),
        SkinLight = New("#dfae8a"), Skin = New("#c68f69"), SkinDark = New("#83573c"), Hair = New("#3b2a20"), HairFair = New("#a07a48"),
        BlueDeep = New("#1f4272"), Blue = New("#2f68ab"), BlueLight = New("#4f90d3"), BluePale = New("#9cc3e6"), BlueDusk = New("#39506b"),
        RedDeep = New("#7c231d"), Red = New("#b8352a"), RedLight = New("#dc5a42"), RedPale = New("#eda183"), RedDusk = New("#7a4a3b"),
        Khaki = New("#a8946a"), KhakiDark = New("#7d6c4c"), Olive = New("#6f7044"), OliveDark = New("#4b4e31"), Canvas = New("#c2ae83"),
        Leather = New("#6b4630"), LeatherDark = New("#3f2b21"),
        Wood = New("#a2744a"), WoodLight = New("#c79a66"), WoodDark = New("#6d4a30"), WoodGray = New("#8d8070"),
        Plaster = New("#e4d3b2"), PlasterWarm = New("#d6bc9a"), PlasterRose = New("#caa692"), Brick = New("#a95f45"), Tile = New("#b5573a"),
        TileDark = New("#8a3f2d"),
        Concrete = New("#b3aea2"), ConcreteDark = New("#8b877e"), Stone = New("#9a9183"), StoneDark = New("#756d62"), StoneWarm = New("#b09c7e"),
        Sand = New("#d8c08f"), Sack = New("#bda577"), SackDark = New("#9c8559"),
        Leaf = New("#688a42"), LeafLight = New("#87a04e"), LeafDark = New("#4c7038"), Pine = New("#3f6645"), PineLight = New("#57825a"),
        Autumn = New("#cf8a3a"), AutumnRed = New("#b5593a"), Dry = New("#c6b062"), Grass = New("#86a04c"),
        Bark = New("#6a5040"), BarkDark = New("#4d3a2f"), Birch = New("#e6dfd0"),
        Glass = New("#6fa3b5"), GlassDark = New("#33505e"), Lamp = New("#ffe6a6"), Yellow = New("#e8b63a"), Orange = New("#dd7a2c"), Green = New("#4f8f4a"),
        Snow = New("#f4f6f6"), Rubber = New("#2a2927"), Earth = New("#7c5d42"),
        Gold = New("#a97a2ac0"), GoldDark = New("#7d5a22c0"), GoldLight = New("#c99a48c0"),
        PaintChalk = New("#ebe2d0"), PaintOchre = New("#d9bd8c"), PaintRose = New("#d8b6a6"), PaintClay = New("#cba48a"), PaintSky = New("#b9c9cc"),
        ShutterGreen = New("#4f7563"), ShutterBlue = New("#4a7391"), ShutterRed = New("#94493a"),
        Straw = New("#c4ae6e"), StrawDark = New("#a08a52");

    /// <summary>The colour itself, for pictures that are drawn without the texture.</summary>
    public static Vector3 ColorOf(Swatch swatch) => Color.TryParse(colors[swatch.Index], out var color) ? new Vector3(color.R, color.G, color.B) : default;

    private static Swatch New(string color)
    {
        colors.Add(color);
        return new Swatch(colors.Count - 1);
    }

    public override void Make(string folder)
    {
        const int size = Columns * fieldPixels;
        var picture = new Texture(size, size);
        for (var y = 0; y < size; y++)
            for (var x = 0; x < size; x++)
            {
                var field = y / fieldPixels * Columns + x / fieldPixels;
                if (!Color.TryParse(colors[Math.Min(field, colors.Count - 1)], out var color))
                    throw new FormatException($"No colour: {colors[field]}");
                picture[x, size - 1 - y] = color;
            }
        PictureFile.Write(picture, Path.Combine(folder, "textures/palette.png"));
    }
}
