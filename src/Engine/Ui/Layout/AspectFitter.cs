/*
 * Derives a widget's width from its height, its height from its width, or both from its parent's
 * size. LayoutQueue runs the width pass before the height pass, so a height always follows from a
 * width already set. Changing a setting or enabling the component queues a new layout.
 */
namespace Engine;

public enum AspectMode { WidthControlsHeight, HeightControlsWidth, FitInParent, FillParent }

/// <summary>Keeps the proportions of a widget. <see cref="Ratio"/> is its width divided by its height.</summary>
public sealed class AspectFitter : Component, ILayoutController
{
    private float ratio = 1;
    private AspectMode mode;

    /// <summary>
    /// The lower bound keeps zero and negative values out of the division in SetLayoutVertical.
    /// </summary>
    [Setting] public float Ratio { get => ratio; set { ratio = Math.Max(value, 0.001f); LayoutQueue.Add(this); } }
    [Setting] public AspectMode Mode { get => mode; set { mode = value; LayoutQueue.Add(this); } }

    public void SetLayoutHorizontal()
    {
        var rect = RectTransform.Of(Object);
        if (mode == AspectMode.HeightControlsWidth)
            rect.SetSize(0, rect.Size.Y * ratio);
        else if (mode != AspectMode.WidthControlsHeight)
            rect.SetSize(0, WidthInParent(rect));
    }

    public void SetLayoutVertical()
    {
        var rect = RectTransform.Of(Object);
        if (mode is AspectMode.FitInParent or AspectMode.FillParent)
            rect.SetSize(0, WidthInParent(rect));       // the parent's height is known only now
        if (mode != AspectMode.HeightControlsWidth)
            rect.SetSize(1, rect.Size.X / ratio);
    }

    protected override void OnEnabled() => LayoutQueue.Add(RectTransform.Of(Object));

    private float WidthInParent(RectTransform rect)
    {
        var parent = rect.Parent;
        var room = parent ? parent.Size : Vector2.Zero;
        // In a parent of 200 by 100 with a ratio of 1.5, fitting gives min(200, 150) = 150, so 100
        // high; filling gives 200, so about 133 high.
        return mode == AspectMode.FitInParent ? Math.Min(room.X, room.Y * ratio) : Math.Max(room.X, room.Y * ratio);
    }
}
