namespace Game;

/// <summary>Makes a widget large enough to contain everything inside it, wherever that was placed.</summary>
[ForAuthors("Screens")]
public sealed class ContentSizeProvider : Component, ILayoutElement
{
    /// <summary>Whether the widget takes its width, and its height, from the widgets inside it. Otherwise it keeps its own.</summary>
    public bool adjustWidth = true, adjustHeight = true;
    /// <summary>Whether the widget's own rectangle counts, too.</summary>
    public bool includeThis;
    /// <summary>Extra space on the left, at the bottom, on the right and at the top.</summary>
    public Vector4 margin;
    private Rect boundingRect;

    public float MinWidth => adjustWidth ? boundingRect.Width : -1;
    public float PreferredWidth => adjustWidth ? boundingRect.Width + margin.X + margin.Z : -1;
    public float FlexibleWidth => margin.X + margin.Z is >= 1 and var room ? room : -1;
    public float MinHeight => adjustHeight ? boundingRect.Height : -1;
    public float PreferredHeight => adjustHeight ? boundingRect.Height + margin.Y + margin.W : -1;
    public float FlexibleHeight => margin.Y + margin.W is >= 1 and var room ? room : -1;
    public int LayoutPriority => 0;

    public void CalculateLayoutInputHorizontal() => CalculateBoudingRect();
    public void CalculateLayoutInputVertical() => CalculateBoudingRect();

    private void CalculateBoudingRect()
    {
        var own = RectTransform.Of(Object);
        RectTransform[] counted = [.. includeThis ? [own] : Array.Empty<RectTransform>(), .. UtilsUI.GetChildren(own)];
        boundingRect = counted.Length > 0 ? UtilsUI.GetBoundingRect(counted) : default;
        // On large screens everything is scaled up, but layouts reckon with the sizes before that.
        var scale = Math.Max(Transform.Scale.X, 1e-5f);
        (boundingRect.Width, boundingRect.Height) = (boundingRect.Width / scale, boundingRect.Height / scale);
    }
}
