namespace Game;

/// <summary>Completes the templates of weapons and vehicles with settings that the game works out by itself.</summary>
public sealed partial class GameManager
{
    /// <summary>
    /// Completes a weapon's template with settings that the game works out by itself. Runs once for each template, when its content is loaded.
    /// </summary>
    public static void SetupWeaponPrefab(Weapon weapon)
    {
        var configuration = weapon.configuration;
        if (weapon is not MountedWeapon)
            weapon.renderTextureCamera = weapon.GetInChildren<Camera>(includeInactive: true);
        var audio = weapon.Get<AudioSource>();
        if (audio)
            audio.Loop = configuration.auto;
        if (configuration.projectilePrefab)
            SetupProjectile(configuration.projectilePrefab);
        SetWorldSoundMixForObject(weapon.Object);
        BreakParentCircle(weapon);
    }

    public static void SetupVehiclePrefab(SceneObject template)
    {
        try
        {
            SetWorldSoundMixForObject(template);
            SetupRecursiveLayer(template.Transform, Vehicle.LAYER);
            var vehicle = template.Get<Vehicle>();
            if (!vehicle)
                return;
            foreach (var seat in vehicle.seats)
                seat.vehicle = vehicle;
            foreach (var seat in vehicle.seats)
                foreach (var weapon in seat.weapons)
                {
                    weapon.seat = seat;
                    weapon.OnProjectilePrefabChanged();
                    SetupWeaponPrefab(weapon);
                }
        }
        catch (Exception failure)
        {
            Log.Trace($"{template}: {failure}");      // one broken vehicle must not stop the others
        }
    }

    public static void SetupRecursiveLayer(Transform transform, int layer) => transform.Object.SetLayerOfTree(layer);

    private static void SetupProjectile(SceneObject template)
    {
        SetWorldSoundMixForObject(template);
        var projectile = template.Get<Projectile>();
        var renderer = template.Get<Renderer>();
        // A bullet's shadow would only flicker; what is thrown lies about and needs one.
        if (renderer && projectile is not (GrenadeProjectile or RigidbodyProjectile))
            renderer.Shadows = ShadowMode.Off;
    }

    private static void BreakParentCircle(Weapon weapon)
    {
        var met = new HashSet<Weapon>();
        for (var at = weapon; at; at = at.parentWeapon)
            if (!met.Add(at))
            {
                weapon.parentWeapon = null;
                return;
            }
    }
}
