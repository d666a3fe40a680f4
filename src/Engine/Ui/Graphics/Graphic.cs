namespace Engine;

/// <summary>
/// Something that a widget shows. Besides its own colour it has a tint that multiplies it: cross-fades and the states of controls move the
/// tint and leave the colour alone.
/// </summary>
public abstract class Graphic : Component
{
    private Color color = Color.White, tint = Color.White;
    private bool raycastTarget = true;

    /// <summary>Where the look comes from in the <see cref="Styles"/>. First of all fields, so that the others win over it.</summary>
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

    /// <summary>Its colour multiplies what is shown; its picture serves widgets that have none. Shader and other values mean nothing here.</summary>
    public Material? Material { get; set { field = value; Redraw(); } }

    /// <summary>The pointer stops here; off, it meets what lies behind.</summary>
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

    /// <summary>What is really shown, without the groups above.</summary>
    public Color ShownColor => color * Shade;

    /// <summary>What multiplies all colours of the widget.</summary>
    private protected Color Shade => Material is { } material ? tint * material.Color : tint;

    /// <summary>Of its most solid part: what has none is not drawn.</summary>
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

    /// <summary>Moves the tint's opacity to a value, beginning where it stands.</summary>
    public void CrossFadeAlpha(float alpha, float seconds, bool ignoreTimeScale) => Fades.Start(this, tint with { A = alpha }, seconds, ignoreTimeScale);

    /// <summary>Moves the tint to a colour, beginning where it stands.</summary>
    public void CrossFadeColor(Color target, float seconds, bool ignoreTimeScale, bool useAlpha, bool useRgb = true) =>
        Fades.Start(this, new Color(useRgb ? target.R : tint.R, useRgb ? target.G : tint.G, useRgb ? target.B : tint.B, useAlpha ? target.A : tint.A), seconds, ignoreTimeScale);

    /// <summary>Whether it is met at a point of the screen.</summary>
    public bool IsAt(Vector2 point)
    {
        var place = Transform.ToLocalPoint(new Vector3(point, 0)).AsVector2();
        return RectTransform.Rect.Contains(place) && IsSolidAt(place);
    }

    /// <summary>Whether the pointer can hit the graphic at a point of its own rectangle.</summary>
    internal virtual bool IsSolidAt(Vector2 local) => true;

    internal abstract void Paint(ScreenMesh mesh, in Rect rect);

    protected void Redraw()
    {
        if (Object != null && Transform.Watcher is RectTransform rect)
            rect.Redraw();
    }

    /// <summary>The graphic wants another amount of room.</summary>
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
