namespace Game;

/// <summary>The weapons with the same tag on the weapon page, with a check box for each and one for all of them.</summary>
public sealed class WeaponSwitchGroup : Component
{
    public const int WIDTH_PER_ITEM = 250, HEIGHT_PER_ITEM = 30;
    private const int MARGIN = 5;

    public RectTransform? container;
    public SceneObject? entryPrefab;
    /// <summary>The height of the container with all check boxes.</summary>
    [State] public float height;
    [State] public readonly Dictionary<WeaponManager.WeaponEntry, Toggle> weaponToggles = [];

    private Toggle toggle = null!;
    private int columns;

    protected override void OnCreated()
    {
        toggle = GetInChildren<Toggle>()!;
        toggle.Changed += _ => OnToggleGroup();
    }

    public void SetTitle(string title) => GetInChildren<Text>()!.Value = title;

    /// <summary>How many check boxes fit side by side into the window, at least one.</summary>
    private int ColumnsInView => Math.Max(1, (int)(Window.Width / container!.Canvas!.ScaleFactor / WIDTH_PER_ITEM));

    /// <summary>Makes a check box for each weapon.</summary>
    public Dictionary<WeaponManager.WeaponEntry, Toggle> SetEntries(List<WeaponManager.WeaponEntry> entries)
    {
        weaponToggles.Clear();
        foreach (var entry in entries)
            weaponToggles[entry] = AddBox(entry);
        Arrange();
        return weaponToggles;
    }

    /// <summary>Places the check boxes in rows, from left to right. Returns false if they already fit the window.</summary>
    internal bool Arrange()
    {
        if (columns == ColumnsInView)
            return false;
        columns = ColumnsInView;
        var boxes = container!.Transform.Children;
        for (var i = 0; i < boxes.Count; i++)
        {
            var (row, column) = Math.DivRem(i, columns);
            var rect = RectTransform.Of(boxes[i].Object);
            (rect.AnchorMin, rect.AnchorMax) = (new Vector2(column / (float)columns, 1), new Vector2((column + 1) / (float)columns, 1));
            rect.AnchoredPosition = new Vector2(MARGIN, -row * HEIGHT_PER_ITEM - MARGIN);
        }
        height = (boxes.Count + columns - 1) / columns * HEIGHT_PER_ITEM;
        container.SizeDelta = container.SizeDelta with { Y = height };
        return true;
    }

    public void OnToggleGroup()
    {
        var isOn = toggle.IsOn;
        foreach (var box in weaponToggles.Values)
            box.IsOn = isOn;
    }

    public void SetAllToggles(bool on)
    {
        toggle.SetWithoutEvent(on);
        OnToggleGroup();
    }

    /// <summary>Checks the group's own box if any of its weapons is checked, else unchecks it.</summary>
    internal void ShowState() => toggle.SetWithoutEvent(weaponToggles.Values.Any(box => box.IsOn));

    private Toggle AddBox(WeaponManager.WeaponEntry entry)
    {
        var box = entryPrefab!.Copy(container!.Object);
        var label = box.GetInChildren<Text>()!;
        label.Value = multiLangConst.GetValue(entry.name);
        label.IsCapital = true;
        label.Color = entry.usableByAi ? Color.White : new Color(0.5f, 0.5f, 0.5f);
        var check = box.GetInChildren<Toggle>()!;
        check.Changed += isOn => WeaponSwitch.instance!.OnEntryToggled(entry, isOn);
        return check;
    }
}
