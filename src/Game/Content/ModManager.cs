namespace Game;

/// <summary>Knows the mods and all content: the game's own and that of the mods which are switched on, and when all of it is there.</summary>
public sealed partial class ModManager : Component
{
    public static ModManager instance = null!;

    public bool noContentMods, noWorkshopMods;
    public string modStagingPathOverride = "";
    /// <summary>Menus open no page but their first before this.</summary>
    [State] public bool contentHasFinishedLoading;
    /// <summary>Rises whenever a list that a menu has built is out of date.</summary>
    [State] public uint contentVersion;

    /// <summary>What mods bring; each thing knows there which mod it came with.</summary>
    [State] public readonly Dictionary<VehicleSpawner.VehicleSpawnType, List<SceneObject>> vehiclePrefabs =
        Enum.GetValues<VehicleSpawner.VehicleSpawnType>().ToDictionary(type => type, _ => new List<SceneObject>());
    [State] public readonly Dictionary<TurretSpawner.TurretSpawnType, List<SceneObject>> turretPrefabs =
        Enum.GetValues<TurretSpawner.TurretSpawnType>().ToDictionary(type => type, _ => new List<SceneObject>());
    [State] public readonly List<ActorSkin> actorSkins = [];
    [State] public readonly List<MutatorEntry> loadedMutators = [];
    [State] public readonly Dictionary<SceneObject, ModInformation> vehiclePrefabSourceMod = [];
    [State] public readonly Dictionary<WeaponManager.WeaponEntry, ModInformation> weaponEntrySourceMod = [];
    [State] public readonly Dictionary<ActorSkin, ModInformation> skinSourceMod = [];

    /// <summary>By name in lower case: the game's own first, then those of mods in the order of loading.</summary>
    private readonly Dictionary<string, List<SceneObject>> vehiclePrefabName = [], turretPrefabName = [];
    private bool hasOwnVehicles;

    protected override void OnCreated()
    {
        instance = this;
        Scenes.SceneLoaded += OnSceneLoaded;
    }

    protected override void OnDestroyed() => Scenes.SceneLoaded -= OnSceneLoaded;

    /// <summary>The game's own content is there at once; that of mods comes in the menu.</summary>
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

    /// <summary>The mod that brought a text; scripts of one mod share a world.</summary>
    public static int? GetTextAssetBundleId(TextAsset asset) => asset.Bundle;

    /// <summary>Where mods lie, each in a folder of its own.</summary>
    public static string ModStagingPath => instance.modStagingPathOverride.Length > 0 ? instance.modStagingPathOverride : UserFiles.PathOf("Mods");

    public void ContentChanged() => contentVersion++;

    public static SceneObject? GetVehiclePrefabByName(string name, ModInformation? prioritizedMod = null) => instance.Find(instance.vehiclePrefabName, name, prioritizedMod);
    public static SceneObject? GetTurretPrefabByName(string name, ModInformation? prioritizedMod = null) => instance.Find(instance.turretPrefabName, name, prioritizedMod);

    // The mod that brought a thing; none for the game's own.
    public static ModInformation? GetWeaponEntrySourceMod(WeaponManager.WeaponEntry entry) => instance.weaponEntrySourceMod.GetValueOrDefault(entry);
    public static ModInformation? GetVehiclePrefabSourceMod(SceneObject prefab) => instance.vehiclePrefabSourceMod.GetValueOrDefault(prefab);
    public static ModInformation? GetActorSkinSourceMod(ActorSkin skin) => instance.skinSourceMod.GetValueOrDefault(skin);
    public static IEnumerable<MutatorEntry> GetAllEnabledMutators() => instance.loadedMutators.Where(mutator => mutator.isEnabled);

    /// <summary>A fault in a mod's content is the business of whoever tests that mod, and of nobody else.</summary>
    public static void HandleModException(Exception exception)
    {
        if (GameManager.IsTestingContentMod())
            ScriptConsole.instance.LogException(exception);
    }

    /// <summary>Makes the game's own vehicles and turrets ready when somebody first asks for any: the first screen does without.</summary>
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
