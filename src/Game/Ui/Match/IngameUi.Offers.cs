namespace Game;

/// <summary>
/// Help that other editions give in return for an advertisement: rounds for an empty weapon, or another weapon, which the player keeps until
/// he returns to the title screen. Where nothing has to be watched the rounds come at once, and no panel stops a player in the middle of a
/// fight.
/// </summary>
public sealed partial class IngameUi
{
    private const string TOWER = "Tower", GRENADE_TAG = "手雷";
    private const int PRIMARY_ROUNDS = 666, TOWER_ROUNDS = 19, GRENADES = 9;
    private const float LATER = 2;

    /// <summary>The offer of rounds. It lies over everything and pauses the game while it is open.</summary>
    public SceneObject? addBulletPanel;
    public Text? AddBulletPanelText;
    public Button? watchButton, declineButton, weaponAdButton;
    public SceneObject? ADWeaponImage;
    /// <summary>Names of the weapons that may be offered; the one at <see cref="AdWpIndex"/> is given.</summary>
    public string[] ADWeapons = [];
    public int AdWpIndex;

    private void BeginOffers()
    {
        addBulletPanel!.SetActive(false);
        ADWeaponImage.Switch(RewardGate.MustWatch && ADWeapons.Length > 0);
        watchButton!.Clicked += AddBulletADButton;
        declineButton!.Clicked += CloseAddBulletAD;
        weaponAdButton!.Clicked += () => WeaponAdButton(AdWpIndex);
    }

    /// <summary>Offers rounds when the weapon in the player's hands is empty.</summary>
    private void OfferAmmunition()
    {
        if (!Player || !Player.activeWeapon)
            return;
        var (count, what, delay) = Player.activeWeapon.Name == TOWER ? (20, "发弹药", LATER)
            : Player.activeWeapon.slot == 0 ? (PRIMARY_ROUNDS, "发子弹", 0)
            : IsGrenade(Player.activeWeapon) ? (10, "枚手雷", LATER)
            : (0, "", -1f);
        if (count == 0)
            return;
        AddBulletPanelText!.Value = $"观看广告获得<color=yellow>{count}</color>{what}";
        Cancel(nameof(OpenAddBulletAD));
        if (delay > 0)
            Schedule(nameof(OpenAddBulletAD), OpenAddBulletAD, delay);
        else
            OpenAddBulletAD();
    }

    /// <summary>Offers rounds, but only to a player who holds the trigger of an empty main weapon.</summary>
    public void OpenAddBulletAD()
    {
        if (addBulletPanel!.IsActive || !InputFire.IsPressed || !Player || Player.dead || Player.activeWeapon is not { IsAlive: true, slot: 0, ammo: 0, spareAmmo: 0 })
            return;
        if (!RewardGate.MustWatch)
        {
            AddBulletButton();
            return;
        }
        addBulletPanel.SetActive(true);
        GameManager.PauseGame();
    }

    public void AddBulletADButton() => RewardGate.Ask(this, AddBulletButton, CloseAddBulletAD);

    public void CloseAddBulletAD()
    {
        addBulletPanel!.SetActive(false);
        GameManager.UnpauseGame();
    }

    /// <summary>Gives the rounds that were offered.</summary>
    public void AddBulletButton()
    {
        if (Player && Player.activeWeapon)
        {
            AddRounds(Player, Player.activeWeapon);
            Player.AmmoChanged();
            Resupply();
        }
        InputFire.IsPressed = false;
        if (addBulletPanel!.IsActive)
            CloseAddBulletAD();
    }

    private static void AddRounds(Actor owner, Weapon inHand)
    {
        if (inHand.Name == TOWER)
        {
            inHand.ammo++;
            inHand.spareAmmo += TOWER_ROUNDS;
        }
        else if (inHand.slot == 0)
        {
            inHand.spareAmmo += PRIMARY_ROUNDS;
        }
        else if (IsGrenade(inHand))
        {
            owner.puammo();
            inHand.spareAmmo += GRENADES;
        }
    }

    private static bool IsGrenade(Weapon inHand) => inHand.weaponEntry is { } entry && entry.tags.Contains(GRENADE_TAG);

    public void WeaponAdButton(int i)
    {
        if (RunForever.GetHasWatchAD(ADWeapons[i]))
            ADWeaponImage.Switch(false);
        else
            RewardGate.Ask(this, GiveOfferedWeapon);
    }

    private void GiveOfferedWeapon()
    {
        GiveEntryToPlayer(AdWpIndex);
        Preferences.Set("lastADWpDay", Clock.Now.ToString());
        Preferences.Save();
    }

    public void GiveEntryToPlayer(int i)
    {
        if (!Player || WeaponManager.instance.allWeapons.Find(known => known.name == ADWeapons[i]) is not { } entry)
            return;
        Player.EquipWithWholeMagazines(entry);
        RunForever.SetHasWatchAD(ADWeapons[i]);
        ADWeaponImage.Switch(false);
    }
}
