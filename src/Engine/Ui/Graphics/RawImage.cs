namespace Engine;

/// <summary>
/// Shows any texture, including one that a camera draws into. Where <see cref="UvRect"/> extends beyond the texture, the texture repeats.
/// </summary>
public sealed class RawImage : Graphic
{
    private Texture? texture;
    private Rect uvRect = new(0, 0, 1, 1);

    [Setting] public Texture? Texture { get => texture; set { texture = value; Redraw(); } }

    public Rect UvRect
    {
        get => uvRect;
        set
        {
            if (uvRect == value)
                return;
            uvRect = value;
            Redraw();
        }
    }

    /// <summary>The section of the texture that a material's tiling and offset select, in texture coordinates.</summary>
    internal static Rect Tiled(Material material)
    {
        var tiling = material.GetTiling("_MainTex");
        return new Rect(tiling.Z, tiling.W, tiling.X, tiling.Y);
    }

    internal override void Paint(ScreenMesh mesh, in Rect rect)
    {
        if (texture is null && Material?.MainTexture is { } picture)
            mesh.AddPicture(rect, Tiled(Material), picture, ShownColor);
        else if (texture is null)
            mesh.AddRect(rect, ShownColor, ShownColor);
        else
            mesh.AddPicture(rect, uvRect, texture, ShownColor);
    }
}
