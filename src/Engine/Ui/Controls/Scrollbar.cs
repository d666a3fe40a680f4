namespace Engine;

/// <summary>Shows which part of a longer content is in view, and moves the content when the player drags its handle.</summary>
public sealed class Scrollbar : Control, IDragHandler
{
    private float grip;

    /// <summary>Raised when the player has moved the handle.</summary>
    public event Action<float>? Changed;

    public RectTransform? HandleRect { get; set; }
    public bool IsVertical { get; set; } = true;
    public float Value { get; private set; }
    /// <summary>The share of the content that is in view, 0 to 1.</summary>
    public float Size { get; private set; } = 1;

    public void Show(float value, float size)
    {
        if (Value == value && Size == size)
            return;
        (Value, Size) = (value, size);
        if (!HandleRect)
            return;
        var start = value * (1 - size);
        HandleRect.AnchorMin = IsVertical ? new Vector2(0, start) : new Vector2(start, 0);
        HandleRect.AnchorMax = IsVertical ? new Vector2(1, start + size) : new Vector2(start + size, 1);
    }

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        var start = Value * (1 - Size);
        var at = PlaceOf(pointer);
        // Pressed on the handle, the pointer keeps hold of that point; beside it, the handle jumps to the pointer.
        grip = at >= start && at <= start + Size ? at - start : Size / 2;
        OnDrag(pointer);
    }

    public void OnDrag(PointerEvent pointer)
    {
        if (pointer.Button != PointerButton.Left || Size >= 1)
            return;
        var value = Math.Clamp((PlaceOf(pointer) - grip) / (1 - Size), 0, 1);
        if (value == Value)
            return;
        Show(value, Size);
        Changed?.Invoke(value);
    }

    private float PlaceOf(PointerEvent pointer)
    {
        var track = RectTransform.Of(Object);
        var local = track.Transform.ToLocalPoint(new Vector3(pointer.Position, 0));
        return IsVertical ? (local.Y - track.Rect.Y) / track.Size.Y : (local.X - track.Rect.X) / track.Size.X;
    }
}
