namespace Engine;

/// <summary>
/// Shows content that is larger than the view, and scrolls it by the wheel, by dragging and by scroll bars. After a drag the content glides
/// on, and springs back when it was pulled past its ends.
/// </summary>
public sealed class ScrollView : Component, IDragHandler, IScrollHandler
{
    private Vector2 velocity, lastPlace, target;
    private bool dragging, gliding, measured;

    public RectTransform? Content { get; set; }
    /// <summary>The widget inside which the content is seen; by default this one.</summary>
    public RectTransform? Viewport { get; set; }
    public Scrollbar? HorizontalScrollbar { get; set; }
    public Scrollbar? VerticalScrollbar { get; set; }
    public bool Horizontal { get; set; }
    public bool Vertical { get; set; } = true;
    public bool Inertia { get; set; } = true;
    /// <summary>Part of the speed that a gliding content keeps after a second.</summary>
    public float DecelerationRate { get; set; } = 0.08f;
    /// <summary>Seconds that the content needs to spring back from beyond its ends.</summary>
    public float Elasticity { get; set; } = 0.08f;
    /// <summary>Units by which one notch of the wheel moves the content.</summary>
    public float ScrollSensitivity { get; set; } = 90;

    public event Action<Vector2>? Changed;

    public Vector2 Velocity { get => velocity; set { velocity = value; gliding = value != Vector2.Zero; } }

    /// <summary>Which part of the content is seen: 0 at its left and lower end, 1 at its right and upper one.</summary>
    public Vector2 NormalizedPosition
    {
        get => new(HorizontalNormalizedPosition, VerticalNormalizedPosition);
        set => (HorizontalNormalizedPosition, VerticalNormalizedPosition) = (value.X, value.Y);
    }

    public float HorizontalNormalizedPosition { get => Get(0); set => Set(0, value); }
    public float VerticalNormalizedPosition { get => Get(1); set => Set(1, value); }

    public void StopMovement()
    {
        velocity = target = Vector2.Zero;
        gliding = false;
    }

    /// <summary>Moves the content just as far as is needed to show the whole of a widget in it.</summary>
    public void ScrollTo(RectTransform widget)
    {
        if (!Content)
            return;
        LayoutQueue.Run();
        var (window, part) = (Window.WorldRect, widget.WorldRect);
        var way = new Vector2(Way(part.X, part.Right, window.X, window.Right), Way(part.Y, part.Top, window.Y, window.Top));
        StopMovement();
        Move(way / ScaleOf(Content));

        static float Way(float low, float high, float from, float to) => low < from ? from - low : high > to ? Math.Max(to - high, from - low) : 0;
    }

    public void OnBeginDrag(PointerEvent pointer)
    {
        if (pointer.Button != PointerButton.Left || !Content)
            return;
        dragging = true;
        StopMovement();
        lastPlace = Content.AnchoredPosition;
    }

    public void OnDrag(PointerEvent pointer)
    {
        if (!dragging || !Content)
            return;
        var step = pointer.Delta / ScaleOf(Content);
        // Beyond its ends the content follows the pointer only half as far.
        var past = Excess();
        Move(new Vector2(past.X == 0 ? step.X : step.X / 2, past.Y == 0 ? step.Y : step.Y / 2), free: true);
    }

    public void OnEndDrag(PointerEvent pointer) => dragging = false;

    public void OnScroll(PointerEvent pointer)
    {
        if (!Content)
            return;
        var notches = pointer.Wheel;
        if (!Vertical && notches.X == 0)
            notches = new Vector2(-notches.Y, 0);
        velocity = Vector2.Zero;
        gliding = true;
        target += new Vector2(notches.X, -notches.Y) * ScrollSensitivity;
    }

    protected override void OnCreated()
    {
        RectTransform.Of(Object);
        if (HorizontalScrollbar)
            HorizontalScrollbar.Changed += value => Set(0, value);
        if (VerticalScrollbar)
            VerticalScrollbar.Changed += value => Set(1, value);
    }

    protected internal override void OnLateFrame()
    {
        if (!Content)
            return;
        var seconds = Clock.UnscaledFrameTime;
        if (dragging)
        {
            if (seconds > 0)
                velocity = Vector2.Lerp(velocity, (Content.AnchoredPosition - lastPlace) / seconds, Math.Min(1, seconds * 12));
            lastPlace = Content.AnchoredPosition;
            gliding = true;
        }
        else if (gliding)
        {
            Glide(seconds);
        }
        else if (measured)
        {
            ShowBars();
            return;
        }
        measured = true;
        ShowBars();
        Changed?.Invoke(NormalizedPosition);
    }

    private RectTransform Window => Viewport ? Viewport : RectTransform.Of(Object);

    /// <summary>
    /// Moves the content when nobody drags it. After the wheel it reaches its target in a few frames; after a drag it glides to a stop.
    /// </summary>
    private void Glide(float seconds)
    {
        var part = 1 - MathF.Exp(-seconds * 18);
        var step = target * part;
        target -= step;
        if (target.Length() < 0.5f)
            (step, target) = (step + target, Vector2.Zero);
        Move(step);
        var past = Excess();
        if (Inertia && velocity != Vector2.Zero)
        {
            velocity *= MathF.Pow(DecelerationRate, seconds);
            if (velocity.Length() < 5)
                velocity = Vector2.Zero;
            Move(velocity * seconds, free: true);
        }
        else
        {
            velocity = Vector2.Zero;
        }
        if (past != Vector2.Zero)
        {
            var back = past.Length() < 0.5f ? 1 : 1 - MathF.Exp(-seconds / Elasticity);
            velocity = new Vector2(past.X == 0 ? velocity.X : 0, past.Y == 0 ? velocity.Y : 0);
            Move(-past * back, free: true);
        }
        gliding = target != Vector2.Zero || velocity != Vector2.Zero || Excess() != Vector2.Zero;
    }

    private void Move(Vector2 way, bool free = false)
    {
        if (!Content)
            return;
        way = new Vector2(Horizontal ? way.X : 0, Vertical ? way.Y : 0);
        if (way == Vector2.Zero)
            return;
        Content.AnchoredPosition += way;
        if (!free)
            Content.AnchoredPosition -= Excess();
    }

    /// <summary>How far the content has been moved beyond its ends, in its own units.</summary>
    private Vector2 Excess() => new(Excess(0), Excess(1));

    private float Excess(int axis)
    {
        var (low, high, from, to) = Spans(axis);
        if (high - low <= to - from)
            return axis == 0 ? low - from : high - to;      // all of the content fits: it stands at the left or at the top
        return low > from ? low - from : high < to ? high - to : 0;
    }

    /// <summary>Where the content and the viewport begin and end along one axis, in units of the viewport.</summary>
    private (float Low, float High, float From, float To) Spans(int axis)
    {
        var (window, content) = (Window, Content!);
        var toWindow = content.Transform.ToWorld * window.Transform.ToLocal;
        var rect = content.Rect;
        var (low, high) = (Vector2.Transform(new Vector2(rect.X, rect.Y), toWindow), Vector2.Transform(new Vector2(rect.Right, rect.Top), toWindow));
        return axis == 0 ? (low.X, high.X, window.Rect.X, window.Rect.Right) : (low.Y, high.Y, window.Rect.Y, window.Rect.Top);
    }

    private float Get(int axis)
    {
        if (!Content)
            return 0;
        var (low, high, from, to) = Spans(axis);
        var hidden = high - low - (to - from);
        return hidden <= 0.01f ? axis : Math.Clamp((from - low) / hidden, 0, 1);
    }

    private void Set(int axis, float value)
    {
        if (!Content)
            return;
        var (low, high, from, to) = Spans(axis);
        var hidden = high - low - (to - from);
        if (hidden <= 0.01f)
            return;
        StopMovement();
        var place = Content.AnchoredPosition;
        place[axis] += from - value * hidden - low;
        Content.AnchoredPosition = place;
    }

    private void ShowBars()
    {
        if (HorizontalScrollbar)
            Show(HorizontalScrollbar, 0);
        if (VerticalScrollbar)
            Show(VerticalScrollbar, 1);
    }

    private void Show(Scrollbar bar, int axis)
    {
        var (low, high, from, to) = Spans(axis);
        bar.Object.SetActive(high - low > to - from + 0.5f);
        bar.Show(Get(axis), high - low <= 0 ? 1 : Math.Clamp((to - from) / (high - low), 0.05f, 1));
    }

    private static float ScaleOf(RectTransform widget) => Math.Max(0.0001f, widget.Transform.Scale.X);
}
