namespace Engine;

/// <summary>A part of a texture that screens show as a picture; a border in pixels (left, bottom, right, top) keeps its size when the middle is stretched.</summary>
public sealed class Sprite(Texture texture, Rect area, Vector4 border = default) : ILasting
{
    public Sprite(Texture texture) : this(texture, new Rect(0, 0, texture.Width, texture.Height)) { }

    public string Name { get; set; } = texture.Name;
    public Texture Texture { get; } = texture;
    /// <summary>The part of the texture that is shown, in pixels from its lower left corner.</summary>
    public Rect Area { get; } = area;
    public Vector4 Border { get; } = border;
    public Vector2 Pivot { get; set; } = new(0.5f, 0.5f);
    public float PixelsPerUnit { get; set; } = 100;

    /// <summary>The corners of the part that is shown, in pixels of the area, with <see cref="Triangles"/> between them. Empty when all of the area is shown.</summary>
    public Vector2[] Outline { get; private set; } = [];
    public int[] Triangles { get; private set; } = [];

    public Action Remember()
    {
        var (name, outline, triangles) = (Name, Outline, Triangles);
        return () => (Name, Outline, Triangles) = (name, outline, triangles);
    }

    public void SetOutline(Vector2[] corners, int[] triangles)
    {
        if (triangles.Length % 3 != 0 || Array.Exists(triangles, corner => (uint)corner >= (uint)corners.Length))
            throw new ArgumentException("triangles are three numbers each, of corners that the outline has");
        (Outline, Triangles) = (corners, triangles);
        Screens.Repaint();
    }

    /// <summary>Whether the picture has something at a place in its area.</summary>
    /// <param name="opacity">The least opacity that counts, 0 to 1.</param>
    public bool IsSolidAt(Vector2 pixel, float opacity)
    {
        var (x, y) = ((int)(Area.X + pixel.X), (int)(Area.Y + pixel.Y));
        if (opacity > 0 && Texture.Pixels.Length > 0 && (uint)x < (uint)Texture.Width && (uint)y < (uint)Texture.Height && Texture[x, y].A < opacity)
            return false;
        for (var i = 0; i < Triangles.Length; i += 3)
            if (IsWithin(pixel, Outline[Triangles[i]], Outline[Triangles[i + 1]], Outline[Triangles[i + 2]]))
                return true;
        return Triangles.Length == 0;
    }

    private static bool IsWithin(Vector2 point, Vector2 a, Vector2 b, Vector2 c)
    {
        var (first, second, third) = (Side(a, b), Side(b, c), Side(c, a));
        return !(Math.Min(first, Math.Min(second, third)) < 0 && Math.Max(first, Math.Max(second, third)) > 0);

        float Side(Vector2 from, Vector2 to) => (to.X - from.X) * (point.Y - from.Y) - (to.Y - from.Y) * (point.X - from.X);
    }
}
