using static Game.WeaponManager;

namespace Game;

/// <summary>The list of all weapons that fit into one slot, grouped by kind, with details of the weapon under the pointer.</summary>
public sealed class WeaponSelectionUi : Component
{
    public WeaponSlot slot;
    public RectTransform? tagButtonPanel, weaponEntryPanel;
    public SceneObject? tagGroupButtonPrefab, tagGroupContainerPrefab, weaponEntryPrefab;
    public WeaponInfo? details;
    public Text? Lv, lockNote;

    private readonly List<(Graphic Highlighter, Text Label, SceneObject Container)> groups = [];
    private readonly Dictionary<WeaponEntry, (int Tag, SceneObject Frame)> places = [];
    private readonly List<SceneObject> emptyFrames = [];
    private WeaponEntry? currentEntry;
    /// <summary>The language of the list as it is now; empty if the list must be rebuilt.</summary>
    private string builtIn = "";

    protected override void OnCreated() => Widgets.Fill(this);

    /// <summary>Shows the list, opened at the group of the weapon that is in the slot now.</summary>
    /// <param name="displayEntry">The weapon in the slot; null if it is empty.</param>
    public void Show(WeaponEntry? displayEntry)
    {
        Object.SetActive(true);
        SetupTagGroups();
        currentEntry = displayEntry;
        foreach (var (entry, place) in places)
            place.Frame.SetActive(entry == displayEntry);
        foreach (var frame in emptyFrames)
            frame.SetActive(displayEntry is null);
        OpenTag(displayEntry is not null && places.TryGetValue(displayEntry, out var shown) ? shown.Tag : 0);
        ShowWeaopn(displayEntry);
        details!.weaponImage!.Get<MoveLeft1>()!.Show();
    }

    public void Hide() => Object.SetActive(false);

    /// <summary>Makes the list be rebuilt when it is next shown, because other weapons may be available.</summary>
    public void Forget() => builtIn = "";

    public void OpenTag(int tagIndex)
    {
        for (var i = 0; i < groups.Count; i++)
        {
            var (highlighter, label, container) = groups[i];
            highlighter.Enabled = i == tagIndex;
            label.Color = i == tagIndex ? Color.Black : Color.White;
            container.SetActive(i == tagIndex);
        }
    }

    /// <summary>Shows the details of a weapon while the pointer is over it.</summary>
    internal void Look(WeaponEntry? entry) => ShowWeaopn(entry);
    internal void LookAway() => ShowWeaopn(currentEntry);

    public void ShowWeaopn(WeaponEntry? entry)
    {
        details!.Show(entry);
        var silence = entry?.tags.Contains("STEALTH") == true ? GameManager.Localized("  ·  无声", "  ·  silent") : "";
        Lv!.Value = entry is null ? "" : $"{GameManager.Localized("等级", "Level")}  {entry.unlockLevel}{silence}";
        lockNote!.Value = entry switch
        {
            null => "",
            _ when LoadoutRules.IsToBeWon(entry) => GameManager.Localized("在联赛中赢得。", "To be won in the league."),
            _ when LoadoutRules.IsToBeEarned(entry) => GameManager.Localized($"{entry.unlockLevel} 级时解锁，点击即可提前使用。", $"Opens at level {entry.unlockLevel}, or now with a click."),
            _ => "",
        };
    }

    private void SetupTagGroups()
    {
        if (builtIn == GameManager.gameLanguage)
            return;
        builtIn = GameManager.gameLanguage;
        groups.Clear();
        places.Clear();
        emptyFrames.Clear();
        Clear(tagButtonPanel!);
        Clear(weaponEntryPanel!);
        var byTag = GetWeaponTagDictionary(slot, [], out _, allSlots: false);
        var tags = LoadoutRules.TagsFor(slot, LoadoutRules.SoldierClass);
        foreach (var tag in tags)
            if (byTag.TryGetValue(tag, out var entries) && entries.FindAll(LoadoutRules.IsListed) is { Count: > 0 } usable)
                AddGroup(tag, usable);
        if (groups.Count == 0 && tags.Length > 0)
            AddGroup(tags[0], []);

        static void Clear(RectTransform panel)
        {
            for (var i = panel.Transform.Children.Count - 1; i >= 0; i--)
                panel.Transform.Children[i].Object.DestroyNow();
        }
    }

    private void AddGroup(string tag, List<WeaponEntry> entries)
    {
        var index = groups.Count;
        var button = tagGroupButtonPrefab!.Copy(tagButtonPanel!.Object);
        button.Get<Button>()!.Clicked += () => OpenTag(index);
        var label = button.GetInChildren<Text>()!;
        label.Value = WeaponGroups.NameOf(tag);
        var container = tagGroupContainerPrefab!.Copy(weaponEntryPanel!.Object);
        groups.Add((button.Transform.Find("Highlighter")!.Object.Get<Graphic>()!, label, container));
        var list = container.Transform.Find("Content")!.Object;
        // Each group begins with the choice of no weapon: a slot may stay empty.
        emptyFrames.Add(AddEntry(null, list));
        foreach (var entry in entries)
            places.TryAdd(entry, (index, AddEntry(entry, list)));       // a weapon with several tags is shown under the first of them
    }

    private SceneObject AddEntry(WeaponEntry? entry, SceneObject list)
    {
        var made = weaponEntryPrefab!.Copy(list);
        made.Name = entry?.name ?? "Nothing";
        made.Get<WeaponInfo>()!.Show(entry);
        made.Get<WeaponEntryButton>()!.SetEntry(this, entry);
        return made.Transform.Find("Frame")!.Object;
    }
}
