/*
 * Measures and places children in a grid, one axis at a time. LayoutQueue has the base class
 * collect the children and call Measure, then Arrange, for widths first and heights second. The
 * height pass relies on that order, because the number of columns, and so of rows, can depend on
 * the final width.
 */
namespace Engine;

/// <summary>Arranges children in cells of one size, row after row from the top left.</summary>
public sealed class GridLayout : LayoutGroup
{
    private Vector2 cellSize = new(100), spacing;
    private int columns;
    private bool stretches;

    [Setting] public Vector2 CellSize { get => cellSize; set => Change(ref cellSize, value); }
    [Setting] public Vector2 Spacing { get => spacing; set => Change(ref spacing, value); }
    /// <summary>Cells in a row; 0 for as many as fit, but at least one.</summary>
    [Setting] public int Columns { get => columns; set => Change(ref columns, value); }
    /// <summary>Whether cells grow in width until the row is full.</summary>
    [Setting] public bool Stretches { get => stretches; set => Change(ref stretches, value); }

    private protected override LayoutSizes Measure(int axis)
    {
        if (axis == 0)
        {
            // With no fixed columns the minimum is a single cell, as rows can break anywhere, and
            // the preferred width puts all children in one row.
            var widest = columns > 0 ? Math.Min(columns, Children.Count) : Children.Count;
            return new LayoutSizes(Length(0, columns > 0 ? widest : Math.Min(1, widest)), Length(0, widest), 0);
        }
        // The division rounds up: 7 children in 3 columns give (7 + 2) / 3 = 3 rows.
        var height = Length(1, (Children.Count + ColumnCount() - 1) / ColumnCount());
        return new LayoutSizes(height, height, 0);
    }

    private protected override void Arrange(int axis)
    {
        var perRow = ColumnCount();
        var room = Rect.Size[axis];
        var cell = cellSize[axis];
        // A row has one gap fewer than cells, so one spacing is added before dividing: width 340,
        // padding 20, spacing 10 and 3 columns give 330 / 3 - 10 = 100.
        if (axis == 0 && stretches)
            cell = (room - PaddingOf(0) + spacing.X) / perRow - spacing.X;
        var used = axis == 0
            ? PaddingOf(0) + Math.Min(perRow, Children.Count) * (cell + spacing.X) - spacing.X
            : Length(1, (Children.Count + perRow - 1) / perRow);
        var free = Math.Max(0, room - used);
        for (var i = 0; i < Children.Count; i++)
        {
            // Vertical positions count up from the bottom edge, so rows are subtracted from the
            // top, below the top padding.
            var start = axis == 0
                ? PaddingStart(0) + free * AlignOn(0) + i % perRow * (cell + spacing.X)
                : room - (PaddingOf(1) - PaddingStart(1)) - free * (1 - AlignOn(1)) - i / perRow * (cell + spacing.Y) - cell;
            Children[i].SetSpan(axis, start, cell);
        }
    }

    /// <summary>
    /// The last cell has no gap after it; the bound leaves just the padding when there are no
    /// cells.
    /// </summary>
    private float Length(int axis, int cells) => PaddingOf(axis) + Math.Max(0, cells * (cellSize[axis] + spacing[axis]) - spacing[axis]);

    private int ColumnCount() =>
        columns > 0 ? columns : Math.Max(1, (int)((Rect.Size.X - PaddingOf(0) + spacing.X + 0.001f) / Math.Max(1, cellSize.X + spacing.X)));
}
