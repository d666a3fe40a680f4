namespace Game;

/// <summary>
/// Works out from a weapon's settings how good it is: for the bars in menus, and for whoever weighs the weapons against each other.
/// </summary>
public sealed class WeaponFigures
{
    /// <summary>Half the width of a man's chest, in metres.</summary>
    private const float CHEST = 0.24f;
    private const float HEALTH = 100;
    /// <summary>Seconds between shots that are aimed one by one.</summary>
    private const float CALM = 0.4f;

    private readonly Weapon weapon;
    private readonly Weapon.Configuration settings;
    private readonly Projectile? projectile;

    public WeaponFigures(Weapon weapon)
    {
        (this.weapon, settings) = (weapon, weapon.configuration);
        projectile = settings.projectilePrefab ? settings.projectilePrefab.Get<Projectile>() : null;
    }

    /// <summary>The damage of one shot at close range, with all of its pellets together.</summary>
    public float Damage => weapon is MeleeWeapon blade ? blade.damage
        : !projectile ? 0
        : settings.projectilesPerShot * (projectile is GrenadeProjectile or RigidbodyProjectile ? 0 : projectile.configuration.damage) + BlastDamage;

    private float BlastDamage => projectile switch
    {
        ExplodingProjectile shell => shell.explosionConfiguration.damage,
        GrenadeProjectile grenade => grenade.explosionConfiguration.damage,
        _ => 0,
    };

    /// <summary>Seconds to load an empty magazine.</summary>
    public float ReloadTime => settings.ammo == -1 ? 0 : weapon is ShellLoadedWeapon ? (settings.ammo + 1) * 0.6f : settings.reloadTime;

    /// <summary>Seconds from one shot to the next. For weapons that hold a single round, this includes reloading.</summary>
    public float Cycle => settings.ammo == 1 ? settings.cooldown + ReloadTime : settings.cooldown;

    /// <summary>
    /// Seconds from the trigger until a man who stands still falls, by shots at the chest with the sights at the eye; infinite if the
    /// weapon does not reach him.
    /// </summary>
    public float TimeToKill(float distance)
    {
        if (weapon is MeleeWeapon blade)
            return distance > blade.range ? float.PositiveInfinity : blade.swingTime + Rounds(blade.damage) * settings.cooldown;
        if (!projectile || distance > projectile.configuration.speed * projectile.configuration.lifetime)
            return float.PositiveInfinity;
        var flight = projectile.configuration;
        var force = flight.damage * flight.damageDropOff.At(distance / flight.dropoffEnd) * settings.projectilesPerShot;
        var rapid = Fight(settings.cooldown, settings.spread + settings.followupMaxSpreadAim * (settings.auto ? 0.5f : 0.2f));
        // Far away one fires shot by shot and lets the weapon come to rest.
        var calm = Fight(MathF.Max(settings.cooldown, CALM), settings.spread);
        return (settings.useChargeTime ? settings.chargeTime : 0) + MathF.Min(rapid, calm) + distance / flight.speed;

        float Fight(float pause, float spread) => Rounds(force * HitShare(spread * distance) + BlastDamage) is var rounds && settings.ammo > 0
            ? rounds * pause + (int)(rounds / settings.ammo) * ReloadTime : rounds * pause;
    }

    /// <summary>Works out the bars of a weapon in menus, 0 to 100 each. A rifle is near the middle in all of them.</summary>
    public void Rate(WeaponManager.WeaponEntry entry)
    {
        entry.attackValue = Share(MathF.Sqrt(Damage / 170));
        entry.shootSpeedValue = Share(MathF.Sqrt(0.05f / MathF.Max(Cycle, 0.01f)));
        entry.reloadTimeValue = Share(1 - ReloadTime / 6);
        entry.spareAmmoValue = Share(settings.ammo == -1 || settings.spareAmmo == -2 ? 1 : MathF.Sqrt((settings.ammo + settings.spareAmmo) / 400f));

        static int Share(float share) => (int)MathF.Round(Math.Clamp(share, 0.05f, 1) * 100);
    }

    /// <summary>How many more shots of this damage it takes to kill a soldier after the first one has hit him.</summary>
    private static float Rounds(float damage) => damage <= 0 ? float.PositiveInfinity : MathF.Ceiling(HEALTH / damage - 1e-3f) - 1;

    /// <summary>Share of the shots that hit a chest. They stray to anywhere within a ball, so most of them pass near its middle.</summary>
    private static float HitShare(float stray) => stray <= CHEST ? 1 : 1 - MathF.Pow(1 - CHEST * CHEST / (stray * stray), 1.5f);
}
