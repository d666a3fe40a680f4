namespace Engine;

/// <summary>A control for a number between two limits, set by dragging the handle or clicking on the bar.</summary>
public sealed class Slider : Control, IDragHandler, IScrollHandler
{
    private float value, minValue, maxValue = 1;
    private bool wholeNumbers;

    /// <summary>Raised whenever the value changes, even if code changes it.</summary>
    public event Action<float>? Changed;

    // MinValue and MaxValue are declared before Value, so that copies take them over first: the value must lie between them.
    [Setting] public float MinValue { get => minValue; set { minValue = value; Set(this.value, tell: true); } }
    [Setting] public float MaxValue { get => maxValue; set { maxValue = value; Set(this.value, tell: true); } }
    [Setting] public bool WholeNumbers { get => wholeNumbers; set { wholeNumbers = value; Set(this.value, tell: true); } }
    [Setting] public float Value { get => value; set => Set(value, tell: true); }

    public bool IsVertical { get; set; }
    /// <summary>The bar that shows the value: its upper anchor moves with it.</summary>
    public RectTransform? FillRect { get; set; }
    /// <summary>The handle that shows the value: both its anchors move with it.</summary>
    public RectTransform? HandleRect { get; set; }

    public float NormalizedValue
    {
        get => maxValue == minValue ? 0 : (value - minValue) / (maxValue - minValue);
        set => Value = minValue + (maxValue - minValue) * value;
    }

    public void SetWithoutEvent(float newValue) => Set(newValue, tell: false);

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        Follow(pointer);
    }

    public void OnDrag(PointerEvent pointer) => Follow(pointer);

    public void OnScroll(PointerEvent pointer)
    {
        // The wheel moves the list that the slider stands in, not the slider.
        if (Transform.Parent && Transform.Parent.Object.GetInParents<ScrollView>() is { IsAlive: true } list)
            list.OnScroll(pointer);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Show();
    }

    private void Follow(PointerEvent pointer)
    {
        if (pointer.Button != PointerButton.Left || !IsInteractable())
            return;
        var track = HandleRect && HandleRect.Parent is var parent && parent ? parent : RectTransform.Of(Object);
        var local = track.Transform.ToLocalPoint(new Vector3(pointer.Position, 0));
        var (rect, axis) = (track.Rect, IsVertical ? 1 : 0);
        var length = track.Size[axis];
        if (length <= 0)
            return;
        var before = value;
        NormalizedValue = Math.Clamp((local[axis] - (axis == 0 ? rect.X : rect.Y)) / length, 0, 1);
        if (value != before)
            TellChanged();
    }

    private void Set(float wanted, bool tell)
    {
        wanted = Math.Clamp(wanted, minValue, Math.Max(minValue, maxValue));
        if (wholeNumbers)
            wanted = MathF.Round(wanted);
        var changed = wanted != value;
        value = wanted;
        Show();
        if (changed && tell && Object != null)
            Changed?.Invoke(value);
    }

    private void Show()
    {
        var axis = IsVertical ? 1 : 0;
        if (FillRect)
            FillRect.AnchorMax = With(FillRect.AnchorMax, axis, NormalizedValue);
        if (!HandleRect)
            return;
        HandleRect.AnchorMin = With(HandleRect.AnchorMin, axis, NormalizedValue);
        HandleRect.AnchorMax = With(HandleRect.AnchorMax, axis, NormalizedValue);
    }

    private static Vector2 With(Vector2 vector, int axis, float value)
    {
        vector[axis] = value;
        return vector;
    }
}
