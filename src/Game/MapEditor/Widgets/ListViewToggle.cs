namespace Game;

/// <summary>A list of rows of which one can be chosen. All rows are made from one template.</summary>
public sealed class ListViewToggle : Component
{
    public RectTransform? itemContainer;
    public SceneObject? itemPrefab;
    public ToggleGroup? group;

    public void Clear() => Utils.DestroyChildren(itemContainer!.Object);

    /// <summary>Adds a row.</summary>
    /// <param name="onSelect">Called at each click, even on the row that is chosen already.</param>
    public Toggle Add(string text, Action? onSelect)
    {
        var row = itemPrefab!.Copy(itemContainer!.Object);
        row.Name = text;
        var toggle = row.GetInChildren<Toggle>(includeInactive: true)!;
        toggle.SetWithoutEvent(false);
        toggle.SetText(text);
        if (onSelect is not null)
            toggle.Clicked += onSelect;
        if (group)
            toggle.Group = group;
        return toggle;
    }
}
