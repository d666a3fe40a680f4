namespace Game;

/// <summary>A weapon on the loadout screen: its picture, its name, and bars that compare it with others.</summary>
public sealed class WeaponInfo : Component
{
    private const float FULL = 100;

    /// <summary>The bars that compare the weapon with others; null where there is no room for them.</summary>
    public Image? attackImage, shootSpeedImage, reloadTimeImage, spareAmmoImage;
    public Image? weaponImage;
    public Text? weaponName;

    protected override void OnCreated() => Widgets.Fill(this);

    public void Show(WeaponManager.WeaponEntry? entry)
    {
        weaponName!.Value = multiLangConst.GetValue(entry?.name ?? GameManager.Localized("无", "Nothing"));
        weaponImage!.Sprite = SpriteOf(entry);
        weaponImage.Enabled = weaponImage.Sprite is not null;
        Fill(attackImage, entry?.attackValue);
        Fill(shootSpeedImage, entry?.shootSpeedValue);
        Fill(reloadTimeImage, entry?.reloadTimeValue);
        Fill(spareAmmoImage, entry?.spareAmmoValue);

        static void Fill(Image? bar, int? value)
        {
            if (bar)
                bar.FillAmount = (value ?? 0) / FULL;
        }
    }

    private static Sprite? SpriteOf(WeaponManager.WeaponEntry? entry)
    {
        if (entry is null)
            return null;
        if (entry.prefab && entry.prefab.Get<Weapon>() is { IsAlive: true, uiSprite: { } sprite })
            return sprite;
        Log.Error($"{entry.name} has no picture");
        return null;
    }
}
