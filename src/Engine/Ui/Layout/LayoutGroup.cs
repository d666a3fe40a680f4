namespace Engine;

/// <summary>Where the children are placed when the widget has more space than they need.</summary>
public enum Align { TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight }

/// <summary>Arranges the active children of a widget in order, within a padding.</summary>
public abstract class LayoutGroup : Component, ILayoutElement, ILayoutController
{
    private protected readonly List<RectTransform> Children = [];
    private Vector4 padding;
    private Align alignment;
    private LayoutSizes width, height;

    /// <summary>Space that stays free along the edges: left, bottom, right, top.</summary>
    [Setting] public Vector4 Padding { get => padding; set => Change(ref padding, value); }
    [Setting] public Align Alignment { get => alignment; set => Change(ref alignment, value); }

    public float MinWidth => width.Min;
    public float PreferredWidth => width.Preferred;
    public float FlexibleWidth => width.Flexible;
    public float MinHeight => height.Min;
    public float PreferredHeight => height.Preferred;
    public float FlexibleHeight => height.Flexible;
    public int LayoutPriority => 0;

    public void CalculateLayoutInputHorizontal()
    {
        CollectChildren();
        width = Measure(0);
    }

    public void CalculateLayoutInputVertical() => height = Measure(1);

    public void SetLayoutHorizontal() => Arrange(0);
    public void SetLayoutVertical() => Arrange(1);

    protected RectTransform Rect => RectTransform.Of(Object);

    private protected abstract LayoutSizes Measure(int axis);
    private protected abstract void Arrange(int axis);

    /// <summary>The padding before the first child along an axis: left or bottom.</summary>
    private protected float PaddingStart(int axis) => axis == 0 ? padding.X : padding.Y;
    private protected float PaddingOf(int axis) => axis == 0 ? padding.X + padding.Z : padding.Y + padding.W;

    /// <summary>The alignment of the children along an axis: 0 is left or bottom, 1 is right or top.</summary>
    private protected float AlignOn(int axis) => axis == 0 ? (int)alignment % 3 * 0.5f : 1 - (int)alignment / 3 * 0.5f;

    private protected void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        LayoutQueue.Add(this);
    }

    protected override void OnEnabled()
    {
        _ = Rect;
        LayoutQueue.Add(this);
    }

    protected override void OnDisabled()
    {
        var parent = Rect.Parent;
        if (parent)
            LayoutQueue.Add(parent);
    }

    private void CollectChildren()
    {
        Children.Clear();
        var children = Transform.Children;
        for (var i = 0; i < children.Count; i++)
            if (children[i].Watcher is RectTransform child && child.IsAlive && child.Object.IsActive && !Ignores(child))
                Children.Add(child);
    }

    private static bool Ignores(RectTransform child)
    {
        var components = child.Object.Components;
        for (var i = 1; i < components.Count; i++)
            if (components[i] is LayoutElement { IgnoreLayout: true })
                return true;
        return false;
    }
}
