namespace Engine;

/// <summary>
/// The visible part of a widget. Besides its own colour it has a tint that multiplies it: cross-fades and the states of controls change the
/// tint and leave the colour alone.
/// </summary>
public abstract class Graphic : Component
{
    private Color color = Color.White, tint = Color.White;
    private bool raycastTarget = true;

    /// <summary>
    /// Name of the style in the <see cref="Styles"/> that gives the graphic its look. It is declared before all other fields, so that these
    /// win over the style.
    /// </summary>
    [Setting] public string Style { get; set { field = value; Styles.Apply(this, value); } } = "";

    [Setting]
    public Color Color
    {
        get => color;
        set
        {
            if (color == value)
                return;
            color = value;
            Redraw();
        }
    }

    /// <summary>
    /// A material whose colour multiplies that of the widget, and whose picture is shown by widgets that have none. Its shader and other
    /// values have no effect here.
    /// </summary>
    public Material? Material { get; set { field = value; Redraw(); } }

    /// <summary>Whether the pointer meets the widget; if off, it meets what lies behind.</summary>
    [Setting]
    public bool RaycastTarget
    {
        get => raycastTarget;
        set
        {
            raycastTarget = value;
            Screens.HasChanged = true;
        }
    }

    public RectTransform RectTransform => RectTransform.Of(Object);
    public Canvas? Canvas => RectTransform.Canvas;

    /// <summary>The colour that is really shown, before groups above the widget fade it.</summary>
    public Color ShownColor => color * Shade;

    /// <summary>The colour that multiplies all colours of the widget.</summary>
    private protected Color Shade => Material is { } material ? tint * material.Color : tint;

    /// <summary>Opacity of the widget's most solid part; at 0 it is not drawn.</summary>
    internal virtual float Opacity => ShownColor.A;

    internal Color Tint
    {
        get => tint;
        set
        {
            if (tint == value)
                return;
            tint = value;
            Redraw();
        }
    }

    /// <summary>Fades the widget from its current opacity to another one.</summary>
    public void CrossFadeAlpha(float alpha, float seconds, bool ignoreTimeScale) => Fades.Start(this, tint with { A = alpha }, seconds, ignoreTimeScale);

    /// <summary>Changes the widget's tint from the current colour to another one.</summary>
    public void CrossFadeColor(Color target, float seconds, bool ignoreTimeScale, bool useAlpha, bool useRgb = true) =>
        Fades.Start(this, new Color(useRgb ? target.R : tint.R, useRgb ? target.G : tint.G, useRgb ? target.B : tint.B, useAlpha ? target.A : tint.A), seconds, ignoreTimeScale);

    /// <summary>Whether the pointer would hit the graphic at a point of the screen, in pixels.</summary>
    public bool IsAt(Vector2 point)
    {
        var place = Transform.ToLocalPoint(new Vector3(point, 0)).AsVector2();
        return RectTransform.Rect.Contains(place) && IsSolidAt(place);
    }

    /// <summary>Whether the pointer can hit the graphic at a point inside its rectangle: not where a picture is transparent, for example.</summary>
    internal virtual bool IsSolidAt(Vector2 local) => true;

    internal abstract void Paint(ScreenMesh mesh, in Rect rect);

    protected void Redraw()
    {
        if (Object != null && Transform.Watcher is RectTransform rect)
            rect.Redraw();
    }

    /// <summary>Tells the layout that the graphic needs more or less room than before.</summary>
    protected void Resize()
    {
        if (Object == null)
            return;
        LayoutQueue.Add(this);
        Redraw();
    }

    protected override void OnCreated() => RectTransform.Of(Object);
    protected override void OnEnabled() => Redraw();
    protected override void OnDisabled() => Redraw();
}
