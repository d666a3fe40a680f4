using StbTrueTypeSharp;
using static StbTrueTypeSharp.StbTrueType;

namespace Engine;

/// <summary>A TrueType font: which glyph a character has, how wide it is, and its image at a size in pixels. Lengths are in ems.</summary>
public sealed unsafe class Font
{
    /// <summary>Height of a line of text, in ems; capitals and Chinese characters stand in its middle.</summary>
    public const float LineHeight = 1.3f;
    /// <summary>Distance in ems from the top of a line down to the feet of its letters.</summary>
    public const float Baseline = LineHeight / 2 + 0.37f;

    /// <summary>How much wider the stems of bold letters are, in ems.</summary>
    internal const float BoldWidth = 0.045f;

    private readonly stbtt_fontinfo info;
    private readonly Dictionary<int, int> glyphs = [];
    private readonly Dictionary<int, float> advances = [];
    private readonly Dictionary<(int, int), float> kerning = [];
    private readonly float em;

    public Font(byte[] file)
    {
        info = CreateFont(file, 0) ?? throw new InvalidDataException("this is no TrueType font");
        em = stbtt_ScaleForMappingEmToPixels(info, 1);
    }

    public static Font Read(string file) => new(File.ReadAllBytes(file)) { Name = Path.GetFileNameWithoutExtension(file) };

    public string Name { get; init; } = "";

    /// <summary>The font of all texts that name no other.</summary>
    public static Font Default => Content.Load<Font>("fonts/NotoSansSC-Medium.ttf") ?? throw new InvalidOperationException("the game's font is missing");

    /// <summary>Number of the glyph for a character; 0 when the font has none.</summary>
    public int GlyphOf(int character)
    {
        if (!glyphs.TryGetValue(character, out var glyph))
            glyphs[character] = glyph = stbtt_FindGlyphIndex(info, character);
        return glyph;
    }

    public float AdvanceOf(int glyph)
    {
        if (advances.TryGetValue(glyph, out var advance))
            return advance;
        int units, bearing;
        stbtt_GetGlyphHMetrics(info, glyph, &units, &bearing);
        return advances[glyph] = units * em;
    }

    /// <summary>The kerning of two glyphs, in ems: below 0 they stand closer together than their widths say, above 0 further apart.</summary>
    public float KerningOf(int left, int right)
    {
        if (!kerning.TryGetValue((left, right), out var distance))
            kerning[(left, right)] = distance = stbtt_GetGlyphKernAdvance(info, left, right) * em;
        return distance;
    }

    /// <summary>The glyph's box in pixels, counted from its place on the baseline; y runs down.</summary>
    internal void GetBox(int glyph, float pixels, out int left, out int top, out int right, out int bottom)
    {
        int x0, y0, x1, y1;
        stbtt_GetGlyphBitmapBox(info, glyph, em * pixels, em * pixels, &x0, &y0, &x1, &y1);
        (left, top, right, bottom) = (x0, y0, x1, y1);
    }

    /// <summary>Draws a glyph, one byte for each pixel, the highest row first.</summary>
    internal void Draw(int glyph, float pixels, Span<byte> picture, int width, int height)
    {
        fixed (byte* start = picture)
            stbtt_MakeGlyphBitmap(info, start, width, height, width, em * pixels, em * pixels, glyph);
    }

    /// <summary>
    /// Draws a bold glyph. The font has only one weight, so the outline grows by some pixels: a covered pixel also covers those around it,
    /// less the further away they are.
    /// </summary>
    internal void DrawBold(int glyph, float pixels, float growth, int border, Span<byte> picture, int width, int height)
    {
        var (innerWidth, innerHeight) = (width - 2 * border, height - 2 * border);
        var plain = new byte[innerWidth * innerHeight];
        Draw(glyph, pixels, plain, innerWidth, innerHeight);
        for (var dy = -border; dy <= border; dy++)
            for (var dx = -border; dx <= border; dx++)
            {
                var more = (int)((growth - MathF.Sqrt(dx * dx + dy * dy)) * 255);
                if (more <= -255)
                    continue;
                for (var y = 0; y < innerHeight; y++)
                {
                    var from = plain.AsSpan(y * innerWidth, innerWidth);
                    var to = picture.Slice((y + border + dy) * width + border + dx, innerWidth);
                    for (var x = 0; x < innerWidth; x++)
                        if (from[x] > 0 && from[x] + more > to[x])
                            to[x] = (byte)Math.Min(from[x] + more, 255);
                }
            }
    }
}
