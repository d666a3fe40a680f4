namespace Engine;

/// <summary>
/// Tells a layout above it how much room it wants. Widths are asked for in a first pass, heights in a second one, when the widths are
/// known. −1 means "no opinion"; of several elements on one object the highest <see cref="LayoutPriority"/> decides.
/// </summary>
public interface ILayoutElement
{
    float MinWidth { get; }
    float PreferredWidth { get; }
    /// <summary>The widget's share of the room that is left over, compared with the shares of its neighbours.</summary>
    float FlexibleWidth { get; }
    float MinHeight { get; }
    float PreferredHeight { get; }
    float FlexibleHeight { get; }
    int LayoutPriority { get; }

    void CalculateLayoutInputHorizontal();
    void CalculateLayoutInputVertical();
}
