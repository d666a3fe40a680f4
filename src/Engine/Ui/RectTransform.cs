namespace Engine;

/// <summary>
/// Position and size of a widget within its parent. They are given by two anchors in the parent's rectangle (0 to 1), the position of the
/// pivot relative to the anchors, and the size beyond what the anchors span. Changes take effect at once, also for all children. The object's
/// <see cref="Transform"/> may be moved directly, too; on a screen, world positions are in pixels.
/// </summary>
public sealed class RectTransform : Component, ITransformWatcher
{
    private static readonly Vector2 middle = new(0.5f);

    private Vector2 anchorMin = middle, anchorMax = middle, pivot = middle, sizeDelta = new(100), anchored;
    private Vector2 written;        // the local place that "anchored" stands for: what the transform shows beyond it was moved from outside
    private Vector2 size, placedPivot;
    private bool placed, placing;
    internal Canvas? OwnCanvas;

    [Setting] public Vector2 AnchorMin { get => anchorMin; set => Set(ref anchorMin, value); }
    [Setting] public Vector2 AnchorMax { get => anchorMax; set => Set(ref anchorMax, value); }
    /// <summary>The point at which the widget is positioned, and around which it is rotated and scaled: 0 to 1 within its own rectangle.</summary>
    [Setting] public Vector2 Pivot { get => pivot; set => Set(ref pivot, value); }
    /// <summary>
    /// How much wider and higher the widget is than the area between its anchors. If both anchors are the same point, this is its whole size.
    /// </summary>
    [Setting] public Vector2 SizeDelta { get => sizeDelta; set => Set(ref sizeDelta, value); }

    /// <summary>Position of the pivot relative to the anchors.</summary>
    [Setting]
    public Vector2 AnchoredPosition
    {
        get
        {
            TakeOutsideMove();
            return anchored;
        }
        set
        {
            if (Object != null)
                written = LocalPlace;
            anchored = value;
            Place();
        }
    }

    /// <summary>Offset of the widget's lower left corner from the lower anchor.</summary>
    [Setting]
    public Vector2 OffsetMin
    {
        get => AnchoredPosition - sizeDelta * pivot;
        set => SetOffsets(value, OffsetMax);
    }

    /// <summary>Offset of the widget's upper right corner from the upper anchor.</summary>
    [Setting]
    public Vector2 OffsetMax
    {
        get => AnchoredPosition + sizeDelta * (Vector2.One - pivot);
        set => SetOffsets(OffsetMin, value);
    }

    public Vector2 Size
    {
        get
        {
            if (!placed)
                Place();
            return size;
        }
    }

    /// <summary>The widget's rectangle in its own units; the pivot is at 0, 0.</summary>
    public Rect Rect => new(-pivot.X * Size.X, -pivot.Y * size.Y, size.X, size.Y);

    /// <summary>The rectangle of the parent widget; null if the parent object is not a widget.</summary>
    public RectTransform? Parent => Of(Transform.Parent);

    /// <summary>The canvas that the widget belongs to: the nearest one on its own object or on those it is a child of.</summary>
    public Canvas? Canvas
    {
        get
        {
            for (Transform? at = Transform; at != null; at = at.Parent)
                if (at.Watcher is RectTransform { OwnCanvas: { IsAlive: true } canvas })
                    return canvas;
            return null;
        }
    }

    /// <summary>The rectangle component of an object, which is added if it has none.</summary>
    public static RectTransform Of(SceneObject owner)
    {
        var own = Of(owner.Transform);
        return own ? own : owner.Add<RectTransform>();
    }

    /// <summary>Gives the corners in the world: bottom left, top left, top right, bottom right.</summary>
    public void GetWorldCorners(Span<Vector3> corners) => GetCorners(corners, Transform.ToWorld);

    public void GetLocalCorners(Span<Vector3> corners) => GetCorners(corners, Matrix4x4.Identity);

    /// <summary>The smallest rectangle around the widget in world space, along the world's axes. On a screen it is in pixels.</summary>
    public Rect WorldRect
    {
        get
        {
            Span<Vector3> corners = stackalloc Vector3[4];
            GetWorldCorners(corners);
            var (min, max) = (corners[0], corners[0]);
            foreach (var corner in corners[1..])
                (min, max) = (Vector3.Min(min, corner), Vector3.Max(max, corner));
            return new Rect(min.X, min.Y, max.X - min.X, max.Y - min.Y);
        }
    }

    /// <summary>Makes the widget fill its parent, except for these margins.</summary>
    public void Fill(float left = 0, float bottom = 0, float right = 0, float top = 0)
    {
        anchorMin = Vector2.Zero;
        anchorMax = Vector2.One;
        SetOffsets(new Vector2(left, bottom), new Vector2(-right, -top));
    }

    /// <summary>Sets the width (axis 0) or height (axis 1), whatever the anchors are.</summary>
    public void SetSize(int axis, float length)
    {
        var outer = Parent is var parent && parent ? parent.Size : Vector2.Zero;
        var delta = sizeDelta;
        delta[axis] = length - (anchorMax[axis] - anchorMin[axis]) * outer[axis];
        SizeDelta = delta;
    }

    /// <summary>Places the widget inside its parent along one axis, counted from the parent's left or bottom edge.</summary>
    internal void SetSpan(int axis, float start, float length)
    {
        SetSize(axis, length);
        var outer = Parent is var parent && parent ? parent.Size : Vector2.Zero;
        var reference = outer[axis] * Maths.Lerp(anchorMin[axis], anchorMax[axis], pivot[axis]);
        var place = AnchoredPosition;
        var wanted = start + length * pivot[axis] - reference;
        if (place[axis] == wanted)
            return;
        place[axis] = wanted;
        AnchoredPosition = place;
    }

    /// <summary>Sets the size of a canvas's outermost widget, which depends on the window.</summary>
    internal void SetRoot(Vector2 rootSize)
    {
        (anchorMin, anchorMax) = (middle, middle);
        SizeDelta = rootSize;
    }

    /// <summary>
    /// Puts the widget at a position in the world, without rotation, even if its parents have moved. Its look stays the same, so the canvas
    /// is not redrawn.
    /// </summary>
    internal void KeepPlace(Vector3 place)
    {
        placing = true;
        Transform.SetPlace(place, Quaternion.Identity);
        placing = false;
    }

    protected override void OnCreated() => Place();

    protected override void OnEnabled() => TellParent();

    protected override void OnDisabled() => TellParent();

    void ITransformWatcher.OnMoved()
    {
        if (!placing)
            Redraw();
    }

    void ITransformWatcher.OnParentChanged()
    {
        Place();
        LayoutQueue.Add(this);
    }

    void ITransformWatcher.OnChildrenChanged()
    {
        LayoutQueue.Add(this);
        Redraw();
    }

    /// <summary>Makes the canvas rebuild its triangles before it is next drawn.</summary>
    internal void Redraw()
    {
        var canvas = Canvas;
        if (canvas)
            canvas.IsStale = true;
    }

    private Vector2 LocalPlace => new(Transform.LocalPosition.X, Transform.LocalPosition.Y);

    private static RectTransform? Of(Transform? transform)
    {
        if (transform == null)
            return null;
        if (transform.Watcher is RectTransform known)
            return known;
        foreach (var component in transform.Object.Components)
            if (component is RectTransform { IsAlive: true } own)
                return own;
        return null;
    }

    private void Set(ref Vector2 field, Vector2 value)
    {
        if (field == value)
            return;
        TakeOutsideMove();
        field = value;
        Place();
    }

    private void SetOffsets(Vector2 min, Vector2 max)
    {
        sizeDelta = max - min;
        AnchoredPosition = min + sizeDelta * pivot;
    }

    private void TakeOutsideMove()
    {
        if (Object == null)
            return;
        var now = LocalPlace;
        anchored += now - written;
        written = now;
    }

    private void Place()
    {
        if (Object == null)
            return;
        Transform.Watcher = this;
        TakeOutsideMove();
        var parent = Parent;
        var outer = parent ? parent.Rect : default;
        var span = anchorMax - anchorMin;
        var newSize = span * new Vector2(outer.Width, outer.Height) + sizeDelta;
        var reference = new Vector2(outer.X, outer.Y) + new Vector2(outer.Width, outer.Height) * (anchorMin + span * pivot);
        var resized = newSize != size || !placed;
        var moveChildren = resized || pivot != placedPivot;
        (size, placedPivot, placed) = (newSize, pivot, true);
        var place = reference + anchored;
        if (place != written)
        {
            written = place;
            placing = true;
            Transform.LocalPosition = new Vector3(place, Transform.LocalPosition.Z);
            placing = false;
        }
        Redraw();
        if (resized)
            LayoutQueue.Add(this);
        if (!moveChildren)
            return;
        var children = Transform.Children;
        for (var i = 0; i < children.Count; i++)
            if (children[i].Watcher is RectTransform child)
            {
                child.Place();
                // A widget that keeps its shape may depend on the parent's size even if its anchors don't.
                if (resized && children[i].Object.Get<AspectFitter>())
                    LayoutQueue.Add(child);
            }
    }

    private void TellParent()
    {
        Redraw();
        var parent = Parent;
        if (parent)
            LayoutQueue.Add(parent);
    }

    private void GetCorners(Span<Vector3> corners, in Matrix4x4 placement)
    {
        var rect = Rect;
        corners[0] = Vector3.Transform(new Vector3(rect.X, rect.Y, 0), placement);
        corners[1] = Vector3.Transform(new Vector3(rect.X, rect.Top, 0), placement);
        corners[2] = Vector3.Transform(new Vector3(rect.Right, rect.Top, 0), placement);
        corners[3] = Vector3.Transform(new Vector3(rect.Right, rect.Y, 0), placement);
    }
}
