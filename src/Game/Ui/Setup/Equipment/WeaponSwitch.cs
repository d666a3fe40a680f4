using static Game.WeaponManager;

namespace Game;

/// <summary>The menu page that says which weapons each team may use. A click takes effect at once, but for bots only when the page is left.</summary>
public sealed class WeaponSwitch : Component
{
    private const int BOTH_TEAMS = -1, BETWEEN_GROUPS = 80;

    public static WeaponSwitch? instance;

    public SceneObject? weaponGroupPrefab;
    public RectTransform? panel;
    public Dropdown? teamDropdown;
    public Button? toggleAllButton;

    private readonly List<WeaponSwitchGroup> weaponGroup = [];
    /// <summary>The check boxes of each weapon: one in each group whose tag it has. They are all checked or cleared together.</summary>
    private readonly Dictionary<WeaponEntry, List<Toggle>> togglesOfEntry = [];
    private bool consumeToggleEvent = true;
    private int team = BOTH_TEAMS;

    protected override void OnCreated()
    {
        instance = this;
        Widgets.Fill(this);
        teamDropdown!.Changed += SetTeam;
        toggleAllButton!.Clicked += ToggleAll;
    }

    protected override void OnEnabled()
    {
        weaponGroup.Clear();
        togglesOfEntry.Clear();
        foreach (var entry in WeaponManager.instance.allWeapons)
            togglesOfEntry[entry] = [];
        var groups = GetWeaponTagDictionary(WeaponSlot.Primary, [.. WeaponGroups.OfArmies], out var sortedTags, allSlots: true);
        foreach (var tag in sortedTags)
            if (!OnlyRepeats(tag, groups[tag]))
                AddWeaponSwitchGroup(tag, groups[tag]);
        StackGroups();
        teamDropdown!.SetWithoutEvent(0);
        SetTeam(0);
    }

    protected override void OnFrame()
    {
        var hasChanged = false;
        foreach (var group in weaponGroup)
            hasChanged |= group.Arrange();
        if (hasChanged)
            StackGroups();
    }

    protected override void OnDisabled()
    {
        foreach (var group in weaponGroup)
            group.Object.Destroy();
    }

    /// <summary>Chooses the team whose weapons the page shows.</summary>
    /// <param name="dropdownIndex">0 for both teams.</param>
    public void SetTeam(int dropdownIndex)
    {
        team = dropdownIndex - 1;
        consumeToggleEvent = false;
        foreach (var (entry, toggles) in togglesOfEntry)
        {
            var (blue, red) = (Has(0, entry), Has(1, entry));
            var (isOn, color) = team switch
            {
                0 or 1 => (team == 0 ? blue : red, ColorScheme.SignColor(team)),
                _ => (blue || red, blue == red ? Color.White : ColorScheme.SignColor(blue ? 0 : 1)),
            };
            Show(toggles, isOn, color);
        }
        ShowGroups();
    }

    public void OnEntryToggled(WeaponEntry entry, bool isOn)
    {
        if (!consumeToggleEvent)
            return;
        consumeToggleEvent = false;
        Show(togglesOfEntry[entry], isOn, team is 0 or 1 ? null : Color.White);
        for (var i = 0; i < 2; i++)
            if (team is not (0 or 1) || team == i)
                Give(GameManager.instance.teamInfo.team[i], entry, isOn);
        ShowGroups();
    }

    /// <summary>Clears all check boxes, or checks them all when none is left to clear.</summary>
    public void ToggleAll()
    {
        var isClear = togglesOfEntry.Values.All(boxes => boxes is not [{ IsOn: true }, ..]);
        foreach (var group in weaponGroup)
            group.SetAllToggles(isClear);
    }

    /// <summary>Called when the player leaves the page: from now on bots choose among the checked weapons.</summary>
    public void Apply() => WeaponManager.instance.SetupAiWeaponEntries(
        WeaponManager.instance.allWeapons.FindAll(entry => togglesOfEntry.GetValueOrDefault(entry) is [{ IsOn: true }, ..]));

    private void AddWeaponSwitchGroup(string tag, List<WeaponEntry> entries)
    {
        var group = weaponGroupPrefab!.Copy(panel!.Object).Get<WeaponSwitchGroup>()!;
        weaponGroup.Add(group);
        group.SetTitle(WeaponGroups.NameOf(tag));
        foreach (var (entry, box) in group.SetEntries(entries))
            togglesOfEntry[entry].Add(box);
    }

    private void StackGroups()
    {
        var below = 0f;
        foreach (var group in weaponGroup)
        {
            RectTransform.Of(group.Object).AnchoredPosition = new Vector2(0, -below);
            below += group.height + BETWEEN_GROUPS;
        }
        panel!.SizeDelta = panel.SizeDelta with { Y = below };
    }

    /// <summary>
    /// Whether a group can be left out, since it only repeats weapons that other groups already show. That is so for the Chinese tags by which the
    /// player's own lists are sorted.
    /// </summary>
    private bool OnlyRepeats(string tag, List<WeaponEntry> entries) =>
        !WeaponGroups.OfArmies.Contains(tag) && !char.IsAscii(tag[0]) && entries.All(entry => togglesOfEntry[entry].Count > 0);

    private void ShowGroups()
    {
        foreach (var group in weaponGroup)
            group.ShowState();
        consumeToggleEvent = true;
    }

    private static bool Has(int side, WeaponEntry entry) => GameManager.instance.teamInfo.team[side].IsWeaponEntryAvailable(entry);

    private static void Give(TeamInfo side, WeaponEntry entry, bool isOn)
    {
        if (isOn)
            side.AddWeaponEntry(entry);
        else
            side.RemoveWeaponEntry(entry);
    }

    private static void Show(List<Toggle> toggles, bool isOn, Color? color)
    {
        foreach (var box in toggles)
        {
            box.IsOn = isOn;
            if (color is { } mark && box.CheckMark)
                box.CheckMark.Color = mark;
        }
    }
}
