using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A vertex of something that is drawn on a screen.</summary>
[StructLayout(LayoutKind.Sequential)]
internal struct ScreenVertex
{
    public Vector2 Place, Uv;
    /// <summary>The position relative to the middle of the shape, in units of the widget.</summary>
    public Vector2 Local;
    public Vector2 HalfSize;
    /// <summary>
    /// Corner radius, width of the outline (0 for a filled shape), softness of the edge, and the kind of drawing, see the shader.
    /// </summary>
    public Vector4 Shape;
    public uint Color;
}

/// <summary>A range of triangles that share a texture and a clipping rectangle, or the place where a nested canvas is drawn.</summary>
internal readonly record struct ScreenBatch(int First, Texture? Texture, Rect Clip, Canvas? Nested);

/// <summary>The triangles of a canvas. Widgets add theirs in their own units, after <see cref="Begin"/> has set the widget's position.</summary>
internal sealed class ScreenMesh
{
    public const float Solid = 0, Shape = 1, Glyph = 2, Picture = 3;

    private readonly List<ScreenVertex> vertices = [];
    private readonly List<ScreenBatch> batches = [];
    private Matrix4x4 placement;
    private Rect clip;
    private float alpha;

    public ReadOnlySpan<ScreenVertex> Vertices => CollectionsMarshal.AsSpan(vertices);
    public ReadOnlySpan<ScreenBatch> Batches => CollectionsMarshal.AsSpan(batches);

    /// <summary>Pixels for one unit of the widget that is being drawn. It is needed to draw glyphs at their exact size.</summary>
    public float PixelsPerUnit { get; private set; }

    public void Clear()
    {
        vertices.Clear();
        batches.Clear();
    }

    public void Begin(in Matrix4x4 widgetPlacement, in Rect widgetClip, float widgetAlpha, float pixelsPerUnit)
    {
        (placement, clip, alpha) = (widgetPlacement, widgetClip, widgetAlpha);
        PixelsPerUnit = pixelsPerUnit;
    }

    public void AddNested(Canvas canvas) => batches.Add(new ScreenBatch(vertices.Count, null, default, canvas));

    /// <summary>Adds a plain rectangle. Edges that lie between pixels are not smoothed.</summary>
    /// <param name="sideways">Whether the colours change from left to right instead of from bottom to top.</param>
    public void AddRect(in Rect rect, in Color from, in Color to, bool sideways = false)
    {
        var first = vertices.Count;
        Add(rect, default, default, new Vector4(0, 0, 0, Solid), Pack(from), Pack(to), null);
        if (!sideways)
            return;
        var corners = CollectionsMarshal.AsSpan(vertices)[first..];
        (corners[1].Color, corners[3].Color) = (corners[3].Color, corners[1].Color);
    }

    /// <summary>Adds a rectangle with rounded corners, either filled or only its outline.</summary>
    public void AddShape(in Rect rect, in Color lower, in Color upper, float radius, float outline, float softness)
    {
        var half = new Vector2(rect.Width, rect.Height) / 2;
        radius = Math.Min(radius, Math.Min(half.X, half.Y));
        // The shape gets one unit more at each side, so that its smoothed edge is not cut off.
        var more = 1 + softness;
        var outer = new Rect(rect.X - more, rect.Y - more, rect.Width + 2 * more, rect.Height + 2 * more);
        var first = vertices.Count;
        Add(outer, default, half, new Vector4(radius, outline, softness, Shape), Pack(lower), Pack(upper), null);
        var span = CollectionsMarshal.AsSpan(vertices)[first..];
        foreach (ref var vertex in span)
            vertex.Local = vertex.Uv * (half + new Vector2(more)) * 2 - half - new Vector2(more);
    }

    public void AddPicture(in Rect rect, in Rect uv, Texture texture, in Color color) =>
        Add(rect, uv, default, new Vector4(0, 0, 0, Picture), Pack(color), Pack(color), texture);

    /// <summary>
    /// Adds a picture that is clipped to its outline. Each triangle is sent with four corners, like everything here, so the last two are the same.
    /// </summary>
    public void AddCutout(in Rect rect, Sprite sprite, in Color color)
    {
        var (area, texture) = (sprite.Area, sprite.Texture);
        for (var i = 0; i < sprite.Triangles.Length; i += 3)
        {
            var first = vertices.Count;
            AddPicture(rect, default, texture, color);
            var corners = CollectionsMarshal.AsSpan(vertices)[first..];
            for (var corner = 0; corner < 4; corner++)
            {
                var pixel = sprite.Outline[sprite.Triangles[i + Math.Min(corner, 2)]];
                corners[corner].Place = Vector2.Transform(new Vector2(rect.X + pixel.X / area.Width * rect.Width, rect.Y + pixel.Y / area.Height * rect.Height), placement);
                corners[corner].Uv = new Vector2((area.X + pixel.X) / texture.Width, (area.Y + pixel.Y) / texture.Height);
            }
        }
    }

    /// <summary>Adds a glyph from the atlas. It is aligned to whole pixels unless the widget is turned.</summary>
    public void AddGlyph(Vector2 baseline, in AtlasGlyph glyph, uint color, bool isItalic)
    {
        if (glyph.Width == 0)
            return;
        var unit = 1 / PixelsPerUnit;
        var place = Vector2.Transform(baseline, placement);
        if (placement.M12 == 0)
        {
            var whole = new Vector2(MathF.Round(place.X), MathF.Round(place.Y));
            baseline += (whole - place) * unit;
        }
        var rect = new Rect(baseline.X + glyph.Left * unit, baseline.Y - (glyph.Top + glyph.Height) * unit, glyph.Width * unit, glyph.Height * unit);
        var opacity = (uint)((color >> 24) * alpha + 0.5f);
        color = color & 0xffffff | opacity << 24;
        var first = vertices.Count;
        Add(rect, glyph.Uv, default, new Vector4(0, 0, 0, Glyph), color, color, null);
        if (!isItalic)
            return;
        var lean = Vector2.TransformNormal(new Vector2(rect.Height * 0.2f, 0), placement);
        var corners = CollectionsMarshal.AsSpan(vertices)[first..];
        corners[1].Place += lean;
        corners[2].Place += lean;
    }

    private uint Pack(in Color color) => RichText.Pack(color with { A = color.A * alpha });

    /// <summary>Adds four corners in this order: bottom left, top left, top right, bottom right.</summary>
    private void Add(in Rect rect, in Rect uv, Vector2 half, Vector4 shape, uint lower, uint upper, Texture? texture)
    {
        // Glyphs and shapes use no texture of their own, so any batch can take them.
        if (batches.Count == 0 || batches[^1] is var last && (last.Nested != null || last.Clip != clip || texture is not null && last.Texture is not null && !ReferenceEquals(last.Texture, texture)))
            batches.Add(new ScreenBatch(vertices.Count, texture, clip, null));
        else if (texture is not null && batches[^1].Texture is null)
            batches[^1] = batches[^1] with { Texture = texture };
        var area = uv == default ? new Rect(0, 0, 1, 1) : uv;
        var vertex = new ScreenVertex { HalfSize = half, Shape = shape, Color = lower };
        Add(vertex, rect.X, rect.Y, area.X, area.Y);
        vertex.Color = upper;
        Add(vertex, rect.X, rect.Top, area.X, area.Top);
        Add(vertex, rect.Right, rect.Top, area.Right, area.Top);
        vertex.Color = lower;
        Add(vertex, rect.Right, rect.Y, area.Right, area.Y);
    }

    private void Add(ScreenVertex vertex, float x, float y, float u, float v)
    {
        vertex.Place = Vector2.Transform(new Vector2(x, y), placement);
        vertex.Uv = new Vector2(u, v);
        vertices.Add(vertex);
    }
}
