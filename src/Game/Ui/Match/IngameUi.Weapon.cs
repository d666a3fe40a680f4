namespace Game;

/// <summary>The weapon in his hands.</summary>
public sealed partial class IngameUi
{
    private const int NO_COUNT = -1, ENDLESS = -2;

    public Text? currentAmmo, spareAmmo, sightText, reloadingText, weaponName;
    public Image? weapon, reloadFillImage;
    /// <summary>All that tells of the weapon: empty hands have nothing to tell.</summary>
    public SceneObject? arms;

    public void SetWeapon(Weapon? inHand)
    {
        weapon!.Sprite = inHand ? inHand.uiSprite : null;
        weapon.Enabled = weapon.Sprite is not null;
        weaponName!.Value = inHand && inHand.weaponEntry is { } entry ? entry.name : "";
    }

    public void SetSightText(string text) => sightText!.Value = text;

    /// <param name="spare">−2 for an endless supply.</param>
    public void SetAmmoText(int current, int spare)
    {
        currentAmmo!.Value = current == NO_COUNT ? "" : current.ToString();
        if (spare >= ENDLESS)
            spareAmmo!.Value = spare switch { ENDLESS => "/∞", NO_COUNT => "", _ => $"/{spare}" };
    }

    private void ShowReload()
    {
        var inHand = ActorManager.instance && ActorManager.instance.player ? ActorManager.instance.player.activeWeapon : null;
        arms!.SetActive(inHand);
        var loads = inHand && inHand.reloading;
        reloadFillImage!.FillAmount = loads ? inHand!.CountDownReloadTime / inHand.configuration.reloadTime : 0;
        reloadingText!.Enabled = loads;
    }
}
