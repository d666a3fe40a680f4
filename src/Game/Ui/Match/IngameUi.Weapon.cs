namespace Game;

/// <summary>Shows the weapon in the player's hands, and the rounds for all weapons that he carries.</summary>
public sealed partial class IngameUi
{
    private const int NO_COUNT = -1, ENDLESS = -2;
    [ProcessWide] private static readonly Dictionary<int, string> spareTexts = [];

    public Text? currentAmmo, spareAmmo, sightText, reloadingText, weaponName;
    /// <summary>
    /// The texts for the rounds in the weapon bar, loaded and spare: of the primary and secondary weapon, the large gear and three pieces
    /// of gear.
    /// </summary>
    public Text? PcurrentAmmo, PspareAmmo, ScurrentAmmo, SspareAmmo, LGcurrentAmmo, LGspareAmmo;
    public Text? G1currentAmmo, G1spareAmmo, G2currentAmmo, G2spareAmmo, G3currentAmmo, G3spareAmmo;
    public Image? weapon, reloadFillImage;
    /// <summary>The parent of everything that the HUD shows about the weapon in the player's hands. It is hidden while he holds none.</summary>
    public SceneObject? arms;
    /// <summary>The list of all weapons that the player carries; it comes up when he takes another one.</summary>
    public FadingSign? carriedSign;

    internal bool IsBagSeen => carriedSign && carriedSign.IsAwake;

    public void SetWeapon(Weapon? inHand)
    {
        weapon!.Sprite = inHand ? inHand.uiSprite : null;
        carriedSign!.Wake();
        weaponName!.Value = inHand && inHand.weaponEntry is { } entry ? multiLangConst.GetValue(entry.name) : "";
        if (InGameWeaponBagUI.ins && inHand)
            InGameWeaponBagUI.ins.Select(inHand.slot);
    }

    public void SetSightText(string text)
    {
        sightText!.Value = multiLangConst.GetValue(text);
        carriedSign!.Wake();
    }

    /// <summary>Shows the loaded and the spare rounds of the weapon in the player's hands.</summary>
    /// <param name="spare">−2 for an endless supply.</param>
    public void SetAmmoText(int current, int spare)
    {
        SetBagAmmoText(current, spare, currentAmmo!, spareAmmo!);
        currentAmmo!.Color = RoundsColor(current);
        ShowBagAmmo();
        if (current == 0 && spare == 0)
            OfferAmmunition();
    }

    /// <summary>The colour for the number of loaded rounds: amber when it is time to reload, red when none is left.</summary>
    private static Color RoundsColor(int current)
    {
        var most = Player && Player.activeWeapon ? Player.activeWeapon.GetActiveSubWeapon().configuration.ammo : 0;
        return Styles.Color(current == 0 ? "alarm" : current > 0 && most > 4 && current <= most / 4f ? "accent" : "text");
    }

    public void SetBagAmmoText(int current, int spare, Text cu, Text sp)
    {
        cu.Value = current == NO_COUNT ? "" : current.ToString();
        if (spare >= ENDLESS)
            sp.Value = spare switch { ENDLESS => "/∞", NO_COUNT => "", _ => SpareText(spare) };
    }

    /// <summary>The text for a number of spare rounds. Each text is made only once, since every shot writes the rounds of all weapons anew.</summary>
    private static string SpareText(int spare) => spareTexts.TryGetValue(spare, out var known) ? known : spareTexts[spare] = $"/{spare}";

    internal void ShowBagAmmo()
    {
        if (!Player)
            return;
        var gear = 0;
        foreach (var carried in Player.weapons)
        {
            if (!carried || carried.weaponEntry is not { } entry)
                continue;
            var (cu, sp) = InGameWeaponBagUI.RowOf(entry, carried.slot, ref gear) switch
            {
                0 => (PcurrentAmmo, PspareAmmo),
                1 => (ScurrentAmmo, SspareAmmo),
                2 => (LGcurrentAmmo, LGspareAmmo),
                3 => (G1currentAmmo, G1spareAmmo),
                4 => (G2currentAmmo, G2spareAmmo),
                _ => (G3currentAmmo, G3spareAmmo),
            };
            SetBagAmmoText(carried.ammo, carried.spareAmmo, cu!, sp!);
        }
    }

    private void ShowReload()
    {
        var inHand = Player ? Player.activeWeapon : null;
        arms!.SetActive(inHand);
        if (!inHand)
            carriedSign!.Sleep();
        weapon!.Enabled = weapon.Sprite is not null && Player!.seat && !Player.seat.CanUsePersonalWeapons();     // the player sees his own weapon anyway
        var mode = inHand ? inHand.GetActiveSubWeapon() : null;
        var loads = mode && mode.reloading;
        reloadFillImage!.FillAmount = loads ? mode!.CountDownReloadTime / mode.configuration.reloadTime : 0;
        reloadingText!.Enabled = loads;
    }
}
