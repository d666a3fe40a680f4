namespace Game;

/// <summary>One weapon in a list, or the choice of none. Pointing at it shows its details, a click takes it.</summary>
public sealed class WeaponEntryButton : Component, IPointerEnterHandler, IPointerExitHandler
{
    private const float LOCKED = 0.35f;

    /// <summary>The icon that says how good the weapon is.</summary>
    public Image? weaponRank;
    /// <summary>The text that says what unlocks the weapon; shown while it is locked.</summary>
    public Text? lockText;
    private WeaponSelectionUi panel = null!;
    private WeaponManager.WeaponEntry? entry;

    protected override void OnCreated() => Widgets.Fill(this);

    public void SetEntry(WeaponSelectionUi list, WeaponManager.WeaponEntry? shown)
    {
        (panel, entry) = (list, shown);
        Get<Button>()!.Clicked += () => LoadoutUi.instance!.WeaponSelected(shown);
        weaponRank!.Sprite = shown is null ? null : WeaponManager.instance.wpLevelSprites.ElementAtOrDefault((int)shown.weaponLevel);
        weaponRank.Enabled = weaponRank.Sprite is not null;
    }

    protected override void OnFrame()
    {
        var isLocked = entry is not null && (LoadoutRules.IsToBeWon(entry) || LoadoutRules.IsToBeEarned(entry));
        lockText!.Enabled = isLocked;
        Get<WeaponInfo>()!.weaponImage!.Color = new Color(1, 1, 1, isLocked ? LOCKED : 1);
        if (isLocked)
            lockText.Value = LoadoutRules.IsToBeWon(entry!) ? GameManager.Localized("联赛", "League")
                : GameManager.Localized($"{entry!.unlockLevel} 级", $"Level {entry.unlockLevel}") + $" ({RunForever.GetWatched(entry.name)}/{ConfigDyncmicClient.ins.GetLimitTimes(entry.name)})";
    }

    public void OnPointerEnter(PointerEvent pointer) => panel.Look(entry);
    public void OnPointerExit(PointerEvent pointer) => panel.LookAway();
}
