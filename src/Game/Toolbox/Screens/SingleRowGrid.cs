namespace Game;

/// <summary>Makes the cells of a grid so wide that all of them share one row, however many there are.</summary>
[ForAuthors("Screens")]
public sealed class SingleRowGrid : Component, ILayoutController
{
    public GridLayout? grid;

    public void SetLayoutHorizontal()
    {
        if (!grid)
            grid = Get<GridLayout>();
        var count = Transform.Children.Count;
        if (count > 0)
            grid!.CellSize = grid.CellSize with { X = (RectTransform.Of(Object).Size.X - grid.Spacing.X * (count - 1)) / count };
    }

    public void SetLayoutVertical() { }
}
