namespace Engine;

/// <summary>Shows any texture, also one that a camera draws into. Its part of the texture may lie beyond the edges: then it repeats.</summary>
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

    internal override void Paint(ScreenMesh mesh, in Rect rect)
    {
        if (texture is null)
            mesh.AddRect(rect, ShownColor, ShownColor);
        else
            mesh.AddPicture(rect, uvRect, texture, ShownColor);
    }
}
