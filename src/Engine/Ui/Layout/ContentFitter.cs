/*
 * Sets a widget's own size, axis by axis, to the minimum or preferred size that LayoutSizes
 * combines from the layout elements on the same object.
 */
namespace Engine;

public enum Fit { Unchanged, Min, Preferred }

/// <summary>Makes a widget as large as its contents.</summary>
public sealed class ContentFitter : Component, ILayoutController
{
    private Fit horizontal, vertical;

    [Setting] public Fit Horizontal { get => horizontal; set { horizontal = value; LayoutQueue.Add(this); } }
    [Setting] public Fit Vertical { get => vertical; set { vertical = value; LayoutQueue.Add(this); } }

    public void SetLayoutHorizontal() => Set(0, horizontal);
    public void SetLayoutVertical() => Set(1, vertical);

    protected override void OnEnabled() => LayoutQueue.Add(RectTransform.Of(Object));

    private void Set(int axis, Fit fit)
    {
        if (fit == Fit.Unchanged)
            return;
        // LayoutQueue has already gathered the sizes for this axis, and runs fitters before
        // groups, so a group on this widget divides the fitted size.
        var rect = RectTransform.Of(Object);
        var sizes = LayoutSizes.Of(rect, axis);
        rect.SetSize(axis, fit == Fit.Min ? sizes.Min : sizes.Preferred);
    }
}
