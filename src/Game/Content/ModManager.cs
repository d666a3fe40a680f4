namespace Game;

/// <summary>
/// Knows the mods and all content: the game's own, and that of the mods which are switched on. Also says when all of it is loaded.
/// </summary>
public sealed partial class ModManager : Component
{
    public static ModManager instance = null!;

    public bool noContentMods, noWorkshopMods;
    public string modStagingPathOverride = "";
    /// <summary>Whether all content is loaded. Until then, menus open no page but their first.</summary>
    [State] public bool contentHasFinishedLoading;
    /// <summary>A number that rises whenever the content changes, so that menus know when to build their lists anew.</summary>
    [State] public uint contentVersion;

    /// <summary>The vehicles that mods bring, by the kind of vehicle that they can replace.</summary>
    [State] public readonly Dictionary<VehicleSpawner.VehicleSpawnType, List<SceneObject>> vehiclePrefabs =
        Enum.GetValues<VehicleSpawner.VehicleSpawnType>().ToDictionary(type => type, _ => new List<SceneObject>());
    /// <summary>The turrets that mods bring, by the kind of turret that they can replace.</summary>
    [State] public readonly Dictionary<TurretSpawner.TurretSpawnType, List<SceneObject>> turretPrefabs =
        Enum.GetValues<TurretSpawner.TurretSpawnType>().ToDictionary(type => type, _ => new List<SceneObject>());
    /// <summary>The clothes that mods bring.</summary>
    [State] public readonly List<ActorSkin> actorSkins = [];
    /// <summary>All mutators: the game's own, then those of mods.</summary>
    [State] public readonly List<MutatorEntry> loadedMutators = [];
    /// <summary>The mod that each vehicle or turret came with.</summary>
    [State] public readonly Dictionary<SceneObject, ModInformation> vehiclePrefabSourceMod = [];
    /// <summary>The mod that each weapon came with.</summary>
    [State] public readonly Dictionary<WeaponManager.WeaponEntry, ModInformation> weaponEntrySourceMod = [];
    /// <summary>The mod that each set of clothes came with.</summary>
    [State] public readonly Dictionary<ActorSkin, ModInformation> skinSourceMod = [];

    /// <summary>
    /// Vehicles and turrets by their names in lower case: the game's own first, then those of mods in the order of loading.
    /// </summary>
    private readonly Dictionary<string, List<SceneObject>> vehiclePrefabName = [], turretPrefabName = [];
    private bool hasOwnVehicles;

    protected override void OnCreated()
    {
        instance = this;
        Scenes.SceneLoaded += OnSceneLoaded;
    }

    protected override void OnDestroyed() => Scenes.SceneLoaded -= OnSceneLoaded;

    /// <summary>Makes the game's own content ready at once. That of mods is loaded in the menu.</summary>
    protected override void OnStarted()
    {
        if (!GameManager.IsTestingContentMod())
        {
            ClearLoadedContentBundles();
            SteamworksWrapper.Initialize();
            ReloadMods();
        }
        FinalizeLoadedModContent();
        LoadInMenu();
    }

    /// <summary>
    /// The number of the pack that brought a text, null for the game's own texts. Scripts from the same pack share their global names.
    /// </summary>
    public static int? GetTextAssetBundleId(TextAsset asset) => asset.Bundle;

    /// <summary>The folder in which mods lie, each in a folder of its own.</summary>
    public static string ModStagingPath => instance.modStagingPathOverride.Length > 0 ? instance.modStagingPathOverride : UserFiles.PathOf("Mods");

    public void ContentChanged() => contentVersion++;

    public static SceneObject? GetVehiclePrefabByName(string name, ModInformation? prioritizedMod = null) => instance.Find(instance.vehiclePrefabName, name, prioritizedMod);
    public static SceneObject? GetTurretPrefabByName(string name, ModInformation? prioritizedMod = null) => instance.Find(instance.turretPrefabName, name, prioritizedMod);

    // The next three methods find the mod that a thing came with; null for the game's own things.
    public static ModInformation? GetWeaponEntrySourceMod(WeaponManager.WeaponEntry entry) => instance.weaponEntrySourceMod.GetValueOrDefault(entry);
    public static ModInformation? GetVehiclePrefabSourceMod(SceneObject prefab) => instance.vehiclePrefabSourceMod.GetValueOrDefault(prefab);
    public static ModInformation? GetActorSkinSourceMod(ActorSkin skin) => instance.skinSourceMod.GetValueOrDefault(skin);
    public static IEnumerable<MutatorEntry> GetAllEnabledMutators() => instance.loadedMutators.Where(mutator => mutator.isEnabled);

    /// <summary>Reports a failure in a mod's content, but only to somebody who is testing that mod.</summary>
    public static void HandleModException(Exception exception)
    {
        if (GameManager.IsTestingContentMod())
            ScriptConsole.instance.LogException(exception);
    }

    /// <summary>Makes the game's own vehicles and turrets ready, when somebody first asks for any: the first screen needs none.</summary>
    public void RegisterBuiltIn()
    {
        if (hasOwnVehicles)
            return;
        hasOwnVehicles = true;
        RegisterBuiltIn(vehiclePrefabName, ActorManager.instance.defaultVehiclePrefabs);
        RegisterBuiltIn(turretPrefabName, ActorManager.instance.defaultTurretPrefabs);
    }

    private static void RegisterBuiltIn(Dictionary<string, List<SceneObject>> names, LateTemplate?[] prefabs)
    {
        foreach (var late in prefabs)
        {
            if (late?.Root is not { IsAlive: true } prefab || prefab.Get<Vehicle>() is not { IsAlive: true } vehicle)
                continue;
            GameManager.SetupVehiclePrefab(prefab);
            Enter(names, vehicle, prefab);
        }
    }

    private static void Enter(Dictionary<string, List<SceneObject>> names, Vehicle vehicle, SceneObject prefab)
    {
        var name = vehicle.name.ToLowerInvariant();
        if (!names.TryGetValue(name, out var known))
            names[name] = known = [];
        known.Add(prefab);
    }

    private SceneObject? Find(Dictionary<string, List<SceneObject>> names, string name, ModInformation? prioritizedMod)
    {
        RegisterBuiltIn();
        if (names.TryGetValue(name.ToLowerInvariant(), out var found))
            return found.Find(prefab => prioritizedMod is not null && GetVehiclePrefabSourceMod(prefab) == prioritizedMod) is { IsAlive: true } preferred ? preferred : found[^1];
        Log.Error("Could not find prefab of name " + name);
        return null;
    }

    [ResetsStatics]
    private static void Reset() => instance = null!;
}
