namespace Game;

/// <summary>Lays out the tiles of a menu page in columns, each filled from the bottom up, from left to right. The page widens with them.</summary>
internal sealed class TileColumns(RectTransform page)
{
    public const int SPACING_X = 360, MIN_SPACING_Y = 220;

    private int placed, rows = 1;

    private int RowsInView => Math.Max(1, (int)(RectTransform.Of(page.Canvas!.Object).Size.Y * 0.7f / MIN_SPACING_Y));

    public void Clear()
    {
        (rows, placed) = (RowsInView, 0);
        foreach (var tile in page.Transform.Children.ToArray())
            tile.Object.Destroy();
    }

    public SceneObject Add(SceneObject prefab)
    {
        var tile = prefab.Copy(page.Object);
        Place(RectTransform.Of(tile));
        return tile;
    }

    /// <summary>Places the tiles anew if another number of rows fits the window than before.</summary>
    public void Fit()
    {
        if (rows == RowsInView)
            return;
        (rows, placed) = (RowsInView, 0);
        foreach (var tile in page.Transform.Children)
            Place(RectTransform.Of(tile.Object));
    }

    private void Place(RectTransform place)
    {
        var (column, row) = Math.DivRem(placed++, rows);
        place.AnchorMin = place.AnchorMax = new Vector2(0, (row + 0.5f) / rows);
        place.AnchoredPosition = new Vector2((column + 0.5f) * SPACING_X, 0);
        page.SizeDelta = page.SizeDelta with { X = (column + 1) * SPACING_X };
    }
}
