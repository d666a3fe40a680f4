namespace Game;

/// <summary>The bars that compare weapons on the loadout screen, which fills them.</summary>
public sealed class WeaponInfo : Component
{
    public Image? attackImage, shootSpeedImage, reloadTimeImage, spareAmmoImage;
    public Text? tileText;
}
