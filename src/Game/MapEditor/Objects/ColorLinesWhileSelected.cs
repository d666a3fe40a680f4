namespace Game;

/// <summary>
/// Draws all lines of a thing in one colour while it is selected in the map editor, such as the circle that shows its range.
/// </summary>
public sealed class ColorLinesWhileSelected : Component, ISelectedNotify, IAllowInPrefabRenderer
{
    public Color selectionColor = new(1, 0.73f, 0);
    private List<(LineRenderer Line, Color Start, Color End)>? lines;

    public void OnSelected()
    {
        Initialize();
        foreach (var (line, _, _) in lines!)
            line.StartColor = line.EndColor = selectionColor;
    }

    public void OnDeselected()
    {
        Initialize();
        foreach (var (line, start, end) in lines!)
            (line.StartColor, line.EndColor) = (start, end);
    }

    private void Initialize()
    {
        var thing = GetInParents<SelectableObject>(includeInactive: true);
        lines ??= thing ? thing.Object.GetAllInChildren<LineRenderer>(includeInactive: true).ConvertAll(line => (line, line.StartColor, line.EndColor)) : [];
    }
}
