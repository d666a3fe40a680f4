/*
 * Checks where columns, rows, grids and fitters put their children, and how texts set or follow a
 * height. A test builds widgets under the canvas, lets a frame pass so that the layout runs, and
 * compares the places as text. Places are measured from the lower left corner, so the first child
 * of a column has the highest y.
 */
namespace Engine.Tests;

public class LayoutTests : Screen
{
    [Fact]
    public void A_column_gives_each_child_what_it_wants_and_the_rest_to_the_flexible()
    {
        var column = Box(Canvas, "Column", 0, 0, 200, 300).Object.Add<ColumnLayout>();
        (column.Padding, column.Spacing) = (new Vector4(10, 10, 10, 10), 5);
        Row(column, "a", height: 40);
        Row(column, "b", height: 20, flexible: 1);
        Row(column, "c", height: 30);
        Frame();
        // Of 300 pixels, 20 go to padding and 10 to spacing, and the wishes take 40 + 20 + 30. The
        // 180 left over all go to b, which becomes 200 high.
        Assert.Equal("a 10,250 180x40; b 10,45 180x200; c 10,10 180x30", Places(column));

        // The order of siblings is the order in the stack, and the next picture shows it.
        column.Transform.Find("c")!.SiblingIndex = 0;
        column.Transform.Find("a")!.Object.SetActive(false);
        Frame();
        // A hidden child takes neither room nor spacing: 280 - 5 - 30 leaves 245 for b.
        Assert.Equal("c 10,260 180x30; b 10,10 180x245", Places(column));
    }

    [Theory]
    [InlineData(Align.TopLeft, "a 0,80 30x20; b 30,80 50x20")]
    [InlineData(Align.Center, "a 60,40 30x20; b 90,40 50x20")]
    [InlineData(Align.BottomRight, "a 120,0 30x20; b 150,0 50x20")]
    public void A_row_stands_where_it_is_aligned(Align alignment, string expected)
    {
        var row = Box(Canvas, "Row", 0, 0, 200, 100).Object.Add<RowLayout>();
        (row.Alignment, row.SetsSizes) = (alignment, false);
        Box(row, "a", 0, 0, 30, 20);
        Box(row, "b", 0, 0, 50, 20);
        Frame();
        Assert.Equal(expected, Places(row));
    }

    [Theory]
    [InlineData(250, "0 90; 110 90; 0 40")]
    [InlineData(90, "0 90; 0 40; 0 -10")]       // narrower than one cell: one column, not none
    public void A_grid_has_as_many_columns_as_fit(float width, string expected)
    {
        // Two columns need 100 + 10 + 100 = 210 pixels and a third would need 320, so a width of
        // 250 holds two. The first row stands at 130 - 40 = 90, and each further one 50 lower,
        // even below the grid's edge.
        var grid = Box(Canvas, "Grid", 0, 0, width, 130).Object.Add<GridLayout>();
        (grid.CellSize, grid.Spacing) = (new Vector2(100, 40), new Vector2(10, 10));
        foreach (var name in "abc")
            Box(grid, name.ToString(), 0, 0, 1, 1);
        Frame();
        Assert.Equal(expected, string.Join("; ", grid.Transform.Children.Select(c => RectTransform.Of(c.Object).WorldRect).Select(r => $"{r.X:0} {r.Y:0}")));
    }

    [Fact]
    public void A_widget_fits_its_text_and_grows_with_it_when_the_lines_break()
    {
        var panel = Box(Canvas, "Panel", 0, 0, 200, 10);
        panel.Object.Add<ContentFitter>().Vertical = Fit.Preferred;
        panel.Object.Add<ColumnLayout>();
        var text = Widgets.Add<Text>(panel, "Text");
        (text.Size, text.Value) = (20, "One line");
        Frame();
        // One line of size 20 is 26 high here. The panel, made 10 high, takes that height from the
        // text through its column.
        Assert.Equal(26, panel.RectTransform.Size.Y);
        text.Value = "So many words that they take more than a single line of this panel";
        Frame();
        Assert.True(text.Lines.Count > 2);
        Assert.Equal(26 * text.Lines.Count, panel.RectTransform.Size.Y);
    }

    [Theory]
    [InlineData(20, 15)]
    [InlineData(int.MaxValue, 15)]      // "as large as it fits"
    public void A_text_shrinks_until_it_fits(float size, float height)
    {
        // The wanted size is only an upper bound, and the text may shrink as far as 5. Starting
        // from int.MaxValue must end at the same height as starting from 20.
        var text = Widgets.Add<Text>(Canvas, "Text");
        (text.Value, text.Size, text.MinSize) = ("Word", size, 5);
        text.RectTransform.SizeDelta = new Vector2(200, height);
        Frame();
        Assert.InRange(text.PreferredHeight, height - 2, height + 1);
    }

    /// <summary>
    /// A flexible height of -1 keeps a child out of the sharing of spare room: a and c stay at the
    /// height they ask for.
    /// </summary>
    private static void Row(Component parent, string name, float height, float flexible = -1)
    {
        var element = Widgets.Add<Image>(parent, name).Object.Add<LayoutElement>();
        (element.PreferredHeight, element.FlexibleHeight) = (height, flexible);
    }

    /// <summary>
    /// Lists active children in sibling order, each as name, left, bottom and size in whole pixels.
    /// </summary>
    private static string Places(Component parent) =>
        string.Join("; ", from child in parent.Transform.Children where child.Object.IsActive let r = RectTransform.Of(child.Object).WorldRect select $"{child.Name} {r.X:0},{r.Y:0} {r.Width:0}x{r.Height:0}");
}
