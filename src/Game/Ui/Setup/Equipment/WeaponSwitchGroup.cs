namespace Game;

/// <summary>The weapons of one tag on the weapon page, with a check box for each and one for all of them.</summary>
public sealed class WeaponSwitchGroup : Component
{
    public const int WIDTH_PER_ITEM = 250, HEIGHT_PER_ITEM = 30;
    private const int MARGIN = 5;

    public RectTransform? container;
    public SceneObject? entryPrefab;
    /// <summary>Height of the container with all check boxes.</summary>
    [State] public float height;
    [State] public readonly Dictionary<WeaponManager.WeaponEntry, Toggle> weaponToggles = [];

    private Toggle toggle = null!;

    protected override void OnCreated()
    {
        toggle = GetInChildren<Toggle>()!;
        toggle.Changed += _ => OnToggleGroup();
    }

    public void SetTitle(string title) => GetInChildren<Text>()!.Value = title;

    /// <summary>Makes a check box for each weapon, row by row from the left. Even a narrow window has one column.</summary>
    public Dictionary<WeaponManager.WeaponEntry, Toggle> SetEntries(List<WeaponManager.WeaponEntry> entries)
    {
        var columns = Math.Max(1, (int)(Window.Width / container!.Canvas!.ScaleFactor / WIDTH_PER_ITEM));
        weaponToggles.Clear();
        for (var i = 0; i < entries.Count; i++)
            weaponToggles[entries[i]] = AddBox(entries[i], i % columns / (float)columns, 1f / columns, i / columns * HEIGHT_PER_ITEM);
        height = (entries.Count + columns - 1) / columns * HEIGHT_PER_ITEM;
        container.SizeDelta = container.SizeDelta with { Y = height };
        return weaponToggles;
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

    /// <summary>Checks the group's own box while any weapon of the group is checked.</summary>
    internal void ShowState() => toggle.SetWithoutEvent(weaponToggles.Values.Any(box => box.IsOn));

    private Toggle AddBox(WeaponManager.WeaponEntry entry, float left, float width, float below)
    {
        var box = entryPrefab!.Copy(container!.Object);
        var rect = RectTransform.Of(box);
        (rect.AnchorMin, rect.AnchorMax) = (new Vector2(left, 1), new Vector2(left + width, 1));
        rect.AnchoredPosition = new Vector2(MARGIN, -below - MARGIN);
        var label = box.GetInChildren<Text>()!;
        label.Value = multiLangConst.GetValue(entry.name);
        label.IsCapital = true;
        label.Color = entry.usableByAi ? Color.White : new Color(0.5f, 0.5f, 0.5f);
        var check = box.GetInChildren<Toggle>()!;
        check.Changed += isOn => WeaponSwitch.instance!.OnEntryToggled(entry, isOn);
        return check;
    }
}
