namespace Game;

/// <summary>Rows to click on, made from one template.</summary>
public sealed class ListView : Component
{
    public RectTransform? itemContainer;
    public SceneObject? itemPrefab;

    public int Count => Items.Length;
    public Button[] Items => [.. itemContainer!.Transform.Children.Where(row => row.IsAlive).Select(row => row.GetInChildren<Button>(includeInactive: true)!)];

    public void Clear() => Utils.DestroyChildren(itemContainer!.Object);

    public Button Add(string text, Action? onClick)
    {
        var row = itemPrefab!.Copy(itemContainer!.Object);
        row.Name = text;
        var button = row.GetInChildren<Button>(includeInactive: true)!;
        button.SetText(text);
        if (onClick is not null)
            button.Clicked += onClick;
        return button;
    }

    /// <summary>Sorts the rows, those with a higher priority first. Equal ones keep their order, and hidden ones stay hidden.</summary>
    public void SortItems(Func<Button, int> getItemPriority)
    {
        foreach (var (place, item) in Items.OrderByDescending(getItemPriority).Index())
            RowOf(item).SiblingIndex = place;
    }

    private Transform RowOf(Button item)
    {
        var row = item.Transform;
        while (!ReferenceEquals(row.Parent, itemContainer!.Transform))
            row = row.Parent!;
        return row;
    }
}
