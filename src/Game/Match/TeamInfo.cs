namespace Game;

/// <summary>The weapons, vehicles, turrets and clothes of one team. Menus, content packs and the match itself all use this record.</summary>
public sealed class TeamInfo : ILasting
{
    public readonly HashSet<WeaponManager.WeaponEntry> availableWeapons = [];
    /// <summary>The template of each kind of vehicle; null for kinds that the team does not have.</summary>
    public Dictionary<VehicleSpawner.VehicleSpawnType, SceneObject?> vehiclePrefab => vehicles.Value;
    public Dictionary<TurretSpawner.TurretSpawnType, SceneObject?> turretPrefab => turrets.Value;
    public ActorSkin? skin;

    // The game's own vehicles and turrets are only read when somebody first asks for them.
    private Lazy<Dictionary<VehicleSpawner.VehicleSpawnType, SceneObject?>> vehicles = ForEach<VehicleSpawner.VehicleSpawnType>(_ => null);
    private Lazy<Dictionary<TurretSpawner.TurretSpawnType, SceneObject?>> turrets = ForEach<TurretSpawner.TurretSpawnType>(_ => null);

    /// <summary>A new record with all that is available from the start.</summary>
    public static TeamInfo Default
    {
        get
        {
            var team = new TeamInfo();
            team.availableWeapons.UnionWith(WeaponManager.instance.allWeapons.FindAll(entry => entry.isAvailableByDefault));
            team.SetDefaultVehicles();
            return team;
        }
    }

    public void AddWeaponEntry(WeaponManager.WeaponEntry entry) => availableWeapons.Add(entry);
    public void RemoveWeaponEntry(WeaponManager.WeaponEntry entry) => availableWeapons.Remove(entry);
    public bool IsWeaponEntryAvailable(WeaponManager.WeaponEntry entry) => availableWeapons.Contains(entry);
    public void SetVehicle(VehicleSpawner.VehicleSpawnType type, SceneObject? template) => vehiclePrefab[type] = template;
    public void SetTurret(TurretSpawner.TurretSpawnType type, SceneObject? template) => turretPrefab[type] = template;

    public IEnumerable<SceneObject> AvailableVehiclePrefabs() => vehiclePrefab.Values.OfType<SceneObject>();
    public IEnumerable<SceneObject> AvailableTurretPrefabs() => turretPrefab.Values.OfType<SceneObject>();

    /// <summary>Adds the game's own weapons to those that the team already has, and replaces the team's vehicles with the game's own.</summary>
    public void LoadOfficial()
    {
        AddDefaultWeaponsOfMod(null);
        SetDefaultVehicles();
    }

    /// <summary>Adds the weapons of a content pack that are available from the start.</summary>
    /// <param name="sourceMod">The content pack; null for the game's own weapons.</param>
    public void AddDefaultWeaponsOfMod(ModInformation? sourceMod)
    {
        foreach (var entry in WeaponManager.instance.allWeapons)
            if (entry.isAvailableByDefault && ModManager.GetWeaponEntrySourceMod(entry) == sourceMod)
                availableWeapons.Add(entry);
    }

    /// <summary>
    /// Gives the team the vehicles and turrets of a content pack. Where the pack lacks a vehicle, the team keeps its present one; where it
    /// lacks a turret, the team gets the game's own.
    /// </summary>
    public void ApplyVehiclesOfMod(ModInformation sourceMod)
    {
        var content = sourceMod.vehicleContentMod;
        if (!content)
            return;
        foreach (var type in vehiclePrefab.Keys)
            if (content.GetVehiclePrefab(type) is { IsAlive: true } vehicle && IsSound(vehicle))
                vehiclePrefab[type] = vehicle;
        foreach (var type in turretPrefab.Keys)
            turretPrefab[type] = content.GetVehiclePrefab(type) is { IsAlive: true } turret && IsSound(turret) ? turret : ActorManager.DefaultTurret(type);

        // The others were refused when the pack was read.
        static bool IsSound(SceneObject prefab) => ModManager.GetVehiclePrefabSourceMod(prefab) is not null;
    }

    /// <summary>Adds the weapons of a content pack, and takes over its vehicles and its skin.</summary>
    /// <param name="team">Chooses the skin: the two teams get different ones if the pack has more than one.</param>
    public void AdditiveLoadSingleMod(ModInformation mod, int team)
    {
        AddDefaultWeaponsOfMod(mod);
        ApplyVehiclesOfMod(mod);
        if (mod.skinContentMod is { IsAlive: true, skins: { Count: > 0 } skins })
            skin = skins[Math.Min(team, skins.Count - 1)];
    }

    private void SetDefaultVehicles()
    {
        vehicles = ForEach<VehicleSpawner.VehicleSpawnType>(ActorManager.DefaultVehicle);
        turrets = ForEach<TurretSpawner.TurretSpawnType>(ActorManager.DefaultTurret);
    }

    private static Lazy<Dictionary<T, SceneObject?>> ForEach<T>(Func<T, SceneObject?> template) where T : struct, Enum =>
        new(() => Enum.GetValues<T>().ToDictionary(type => type, template));
}
