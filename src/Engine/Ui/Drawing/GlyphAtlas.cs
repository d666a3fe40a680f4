using Silk.NET.OpenGL;

namespace Engine;

/// <summary>Where the image of a glyph lies in the atlas, and how many pixels it lies from the glyph's place on the baseline, y down.</summary>
internal readonly record struct AtlasGlyph(Rect Uv, int Left, int Top, int Width, int Height);

/// <summary>
/// A texture with the images of all glyphs, each drawn at its exact size in pixels when it is first needed, so that even the smallest text
/// is sharp. When the texture is full it is begun anew, and all canvases are drawn anew.
/// </summary>
internal static class GlyphAtlas
{
    private const int side = 2048, gap = 1;
    private static readonly Dictionary<(Font Font, int Glyph, int Pixels, bool IsBold), AtlasGlyph> known = [];
    private static byte[] scratch = new byte[4096];
    private static GL? card;
    private static uint sheet;
    private static int penX, penY, rowHeight;

    /// <summary>A number that rises when the atlas was full and has begun anew, so that all glyphs have lost their places.</summary>
    public static int Generation { get; private set; }

    public static uint Handle(GL gl)
    {
        if (!ReferenceEquals(gl, card))
            Make(gl);
        return sheet;
    }

    public static AtlasGlyph Find(GL gl, Font font, int glyph, float pixels, bool isBold)
    {
        if (!ReferenceEquals(gl, card))
            Make(gl);
        var size = Math.Clamp((int)MathF.Round(pixels), 1, 400);
        if (!known.TryGetValue((font, glyph, size, isBold), out var place))
        {
            place = Draw(gl, font, glyph, size, isBold ? size * Font.BoldWidth : 0);
            known.Add((font, glyph, size, isBold), place);
        }
        return place;
    }

    private static AtlasGlyph Draw(GL gl, Font font, int glyph, int size, float weight)
    {
        // A bold glyph grows by half its weight to each side, so its image needs a border.
        var border = weight > 0 ? (int)MathF.Ceiling(weight / 2) : 0;
        font.GetBox(glyph, size, out var left, out var top, out var right, out var bottom);
        if (right <= left || bottom <= top)
            return default;
        (left, top) = (left - border, top - border);
        var (width, height) = (right + border - left, bottom + border - top);
        if (penX + width + gap > side)
            (penX, penY, rowHeight) = (gap, penY + rowHeight + gap, 0);
        if (penY + height + gap > side)
            Empty(gl);
        if (scratch.Length < width * height)
            scratch = new byte[width * height * 2];
        var picture = scratch.AsSpan(0, width * height);
        picture.Clear();
        if (weight > 0)
            font.DrawBold(glyph, size, weight / 2, border, picture, width, height);
        else
            font.Draw(glyph, size, picture, width, height);
        gl.BindTexture(TextureTarget.Texture2D, sheet);
        gl.PixelStore(PixelStoreParameter.UnpackAlignment, 1);
        gl.TexSubImage2D<byte>(TextureTarget.Texture2D, 0, penX, penY, (uint)width, (uint)height, PixelFormat.Red, PixelType.UnsignedByte, picture);
        gl.PixelStore(PixelStoreParameter.UnpackAlignment, 4);
        // The first row of the atlas is the top of a glyph, so the upper edge has the smaller v.
        var uv = new Rect(penX / (float)side, (penY + height) / (float)side, width / (float)side, -height / (float)side);
        penX += width + gap;
        rowHeight = Math.Max(rowHeight, height);
        return new AtlasGlyph(uv, left, top, width, height);
    }

    private static void Make(GL gl)
    {
        card = gl;
        sheet = gl.GenTexture();
        Empty(gl);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)GLEnum.Linear);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, (int)GLEnum.Linear);
    }

    private static void Empty(GL gl)
    {
        Generation++;
        known.Clear();
        (penX, penY, rowHeight) = (gap, gap, 0);
        gl.BindTexture(TextureTarget.Texture2D, sheet);
        gl.TexImage2D<byte>(TextureTarget.Texture2D, 0, InternalFormat.R8, side, side, 0, PixelFormat.Red, PixelType.UnsignedByte, new byte[side * side]);
    }

    [ResetsStatics]
    private static void Reset()
    {
        known.Clear();
        card = null;
    }
}
