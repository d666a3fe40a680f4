namespace Engine;

/// <summary>
/// Sets how much room a widget asks for when its parent arranges its children, whatever the widget's other components ask for. A value of
/// −1 leaves the choice to them.
/// </summary>
public sealed class LayoutElement : Component, ILayoutElement
{
    private float minWidth = -1, preferredWidth = -1, flexibleWidth = -1, minHeight = -1, preferredHeight = -1, flexibleHeight = -1;
    private bool ignoreLayout;

    /// <summary>Whether the parent leaves this widget where it is when it arranges its children.</summary>
    [Setting] public bool IgnoreLayout { get => ignoreLayout; set => Change(ref ignoreLayout, value); }
    [Setting] public float MinWidth { get => minWidth; set => Change(ref minWidth, value); }
    [Setting] public float PreferredWidth { get => preferredWidth; set => Change(ref preferredWidth, value); }
    [Setting] public float FlexibleWidth { get => flexibleWidth; set => Change(ref flexibleWidth, value); }
    [Setting] public float MinHeight { get => minHeight; set => Change(ref minHeight, value); }
    [Setting] public float PreferredHeight { get => preferredHeight; set => Change(ref preferredHeight, value); }
    [Setting] public float FlexibleHeight { get => flexibleHeight; set => Change(ref flexibleHeight, value); }
    public int LayoutPriority { get; set; } = 1;

    public void CalculateLayoutInputHorizontal() { }
    public void CalculateLayoutInputVertical() { }

    protected override void OnEnabled() => LayoutQueue.Add(this);
    protected override void OnDisabled() => LayoutQueue.Add(this);

    private void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        LayoutQueue.Add(this);
    }
}
