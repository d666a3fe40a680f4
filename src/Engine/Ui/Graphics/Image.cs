namespace Engine;

public enum FillMethod { Horizontal, Vertical }

/// <summary>
/// A rectangle of one colour or with a picture. It may have round corners, an outline, a soft edge and a second colour at its top; pictures
/// with a border keep the border's width.
/// </summary>
public sealed class Image : Graphic, ILayoutElement
{
    private Sprite? sprite;
    private float fillAmount = 1;
    private float radius, outline, softness;
    private Color? topColor, rightColor;
    private bool preserveAspect;

    [Setting] public Sprite? Sprite { get => sprite; set { sprite = value; Resize(); } }
    /// <summary>A picture that is shown instead of <see cref="Sprite"/> while it is set.</summary>
    public Sprite? OverrideSprite { get; set { field = value; Resize(); } }
    /// <summary>Whether the middle of a picture with a border is drawn; if off, only the border is.</summary>
    public bool FillCenter { get; set { field = value; Redraw(); } } = true;
    /// <summary>The opacity, 0 to 1, below which the picture lets the pointer through.</summary>
    public float AlphaHitTestMinimumThreshold { get; set; }
    /// <summary>The part of the picture that is shown, 0 to 1; the rest is cut off, not squeezed in.</summary>
    [Setting] public float FillAmount { get => fillAmount; set => Change(ref fillAmount, Math.Clamp(value, 0, 1)); }
    public FillMethod FillMethod { get; set; }
    /// <summary>Where the shown part begins: 0 at the left or bottom, 1 at the right or top.</summary>
    public int FillOrigin { get; set; }
    [Setting] public bool PreserveAspect { get => preserveAspect; set => Change(ref preserveAspect, value); }

    /// <summary>Radius of the round corners, in units.</summary>
    [Setting] public float Radius { get => radius; set => Change(ref radius, value); }
    /// <summary>Width of the line when only an outline is drawn; 0 fills the shape.</summary>
    [Setting] public float Outline { get => outline; set => Change(ref outline, value); }
    /// <summary>Units over which the edge fades, to either side: for shadows and glows.</summary>
    [Setting] public float Softness { get => softness; set => Change(ref softness, value); }
    /// <summary>The colour changes from <see cref="Graphic.Color"/> at the bottom to this one at the top.</summary>
    [Setting] public Color? TopColor { get => topColor; set => Change(ref topColor, value); }
    /// <summary>
    /// A second colour for plain rectangles: the colour changes from <see cref="Graphic.Color"/> at the left to this one at the right.
    /// </summary>
    [Setting] public Color? RightColor { get => rightColor; set => Change(ref rightColor, value); }

    public float MinWidth => -1;
    public float PreferredWidth => Shown?.Area.Width ?? -1;
    public float FlexibleWidth => -1;
    public float MinHeight => -1;
    public float PreferredHeight => Shown?.Area.Height ?? -1;
    public float FlexibleHeight => -1;
    public int LayoutPriority => 0;
    public void CalculateLayoutInputHorizontal() { }
    public void CalculateLayoutInputVertical() { }

    /// <summary>Makes the widget as large as its picture.</summary>
    public void SetNativeSize()
    {
        if (Shown is not { Area: var area })
            return;
        RectTransform.SetSize(0, area.Width);
        RectTransform.SetSize(1, area.Height);
    }

    internal override float Opacity => MathF.Max(Color.A, MathF.Max(topColor?.A ?? 0, rightColor?.A ?? 0)) * Shade.A;

    internal override bool IsSolidAt(Vector2 local)
    {
        if (Shown is not { } shown || shown.Triangles.Length == 0 && AlphaHitTestMinimumThreshold <= 0)
            return true;
        var rect = preserveAspect ? Fitted(RectTransform.Rect, shown) : RectTransform.Rect;
        return shown.IsSolidAt((local - new Vector2(rect.X, rect.Y)) / new Vector2(rect.Width, rect.Height) * new Vector2(shown.Area.Width, shown.Area.Height), AlphaHitTestMinimumThreshold);
    }

    private Sprite? Shown => OverrideSprite ?? sprite;

    internal override void Paint(ScreenMesh mesh, in Rect whole)
    {
        if (fillAmount <= 0)
            return;
        var rect = Filled(whole);
        var lower = ShownColor;
        if (Shown is { } shown)
        {
            PaintSprite(mesh, shown, preserveAspect ? Fitted(rect, shown) : rect, whole, lower);
            return;
        }
        if (Material?.MainTexture is { } picture)
        {
            mesh.AddPicture(rect, RawImage.Tiled(Material), picture, lower);
            return;
        }
        var upper = topColor is { } top ? top * Shade : lower;
        if (rightColor is { } right)
            mesh.AddRect(rect, lower, right * Shade, sideways: true);
        else if (radius == 0 && outline == 0 && softness == 0)
            mesh.AddRect(rect, lower, upper);
        else
            mesh.AddShape(rect, lower, upper, radius, outline, softness);
    }

    private Rect Filled(Rect rect)
    {
        if (fillAmount >= 1)
            return rect;
        var cut = 1 - fillAmount;
        if (FillMethod == FillMethod.Horizontal)
            return rect with { X = rect.X + (FillOrigin == 1 ? rect.Width * cut : 0), Width = rect.Width * fillAmount };
        return rect with { Y = rect.Y + (FillOrigin == 1 ? rect.Height * cut : 0), Height = rect.Height * fillAmount };
    }

    private static Rect Fitted(Rect rect, Sprite shown)
    {
        var size = new Vector2(shown.Area.Width, shown.Area.Height);
        size *= Math.Min(rect.Width / size.X, rect.Height / size.Y);
        return new Rect(rect.Center.X - size.X / 2, rect.Center.Y - size.Y / 2, size.X, size.Y);
    }

    private void PaintSprite(ScreenMesh mesh, Sprite shown, Rect rect, Rect whole, Color color)
    {
        var (area, texture, border) = (shown.Area, shown.Texture, shown.Border);
        var pixel = new Vector2(1f / texture.Width, 1f / texture.Height);
        if (shown.Triangles.Length > 0 && fillAmount >= 1)
        {
            mesh.AddCutout(rect, shown, color);
            return;
        }
        if (border == default)
        {
            var part = preserveAspect ? new Rect(0, 0, 1, 1) : new Rect((rect.X - whole.X) / whole.Width, (rect.Y - whole.Y) / whole.Height, rect.Width / whole.Width, rect.Height / whole.Height);
            mesh.AddPicture(rect, new Rect((area.X + part.X * area.Width) * pixel.X, (area.Y + part.Y * area.Height) * pixel.Y,
                area.Width * part.Width * pixel.X, area.Height * part.Height * pixel.Y), texture, color);
            return;
        }
        Span<float> x = [rect.X, rect.X + border.X, rect.Right - border.Z, rect.Right], u = [area.X, area.X + border.X, area.Right - border.Z, area.Right];
        Span<float> y = [rect.Y, rect.Y + border.Y, rect.Top - border.W, rect.Top], v = [area.Y, area.Y + border.Y, area.Top - border.W, area.Top];
        for (var row = 0; row < 3; row++)
            for (var column = 0; column < 3; column++)
                if (x[column + 1] > x[column] && y[row + 1] > y[row] && (FillCenter || row != 1 || column != 1))
                    mesh.AddPicture(new Rect(x[column], y[row], x[column + 1] - x[column], y[row + 1] - y[row]),
                        new Rect(u[column] * pixel.X, v[row] * pixel.Y, (u[column + 1] - u[column]) * pixel.X, (v[row + 1] - v[row]) * pixel.Y), texture, color);
    }

    private void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Redraw();
    }
}
