namespace Engine;

/// <summary>A part of a texture that screens show as a picture; a border in pixels (left, bottom, right, top) keeps its size when the middle is stretched.</summary>
public sealed class Sprite(Texture texture, Rect area, Vector4 border = default)
{
    public Sprite(Texture texture) : this(texture, new Rect(0, 0, texture.Width, texture.Height)) { }

    public string Name { get; set; } = texture.Name;
    public Texture Texture { get; } = texture;
    /// <summary>In pixels of the texture, from its lower left corner.</summary>
    public Rect Area { get; } = area;
    public Vector4 Border { get; } = border;
    public Vector2 Pivot { get; set; } = new(0.5f, 0.5f);
    public float PixelsPerUnit { get; set; } = 100;
}
