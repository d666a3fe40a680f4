namespace Engine;

/// <summary>Shows any texture, including one that a camera draws into. Beyond its edges the texture repeats.</summary>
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

    /// <summary>The part of a material's texture that a widget shows.</summary>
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
