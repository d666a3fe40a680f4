namespace Game;

/// <summary>Makes a widget as wide as the text in it, up to a limit; longer texts get several lines: a speech bubble, a hint.</summary>
[ForAuthors("Screens")]
public sealed class TextMaxWidth : Component, ILayoutElement
{
    public float maxWidth = 600;
    /// <summary>Whether the widget is never made narrower than the minimum width of its children.</summary>
    public bool adhereToMin;

    public float MinWidth { get; private set; } = -1;
    public float PreferredWidth { get; private set; } = -1;
    public float FlexibleWidth => -1;
    public float MinHeight => -1;
    public float PreferredHeight { get; private set; } = -1;
    public float FlexibleHeight => -1;
    public int LayoutPriority => -1;

    private ILayoutElement[] Contents => [.. Transform.Children.Where(child => child.Object.IsActive).Select(child => child.Object.Get<ILayoutElement>()!)];

    public void CalculateLayoutInputHorizontal()
    {
        var contents = Contents;
        foreach (var content in contents)
            content.CalculateLayoutInputHorizontal();
        PreferredWidth = contents.Length > 0 ? Math.Min(maxWidth, contents.Max(content => content.PreferredWidth)) : -1;
        MinWidth = adhereToMin && contents.Length > 0 ? contents.Max(content => content.MinWidth) : -1;
    }

    public void CalculateLayoutInputVertical()
    {
        var contents = Contents;
        foreach (var content in contents)
            content.CalculateLayoutInputVertical();
        PreferredHeight = contents.Length > 0 ? contents.Max(content => content.PreferredHeight) : -1;
    }
}
