namespace Game;

/// <summary>Knows the game's own content and that of all packs, and when all of it is there.</summary>
public sealed partial class ModManager : Component
{
    public static ModManager instance = null!;

    public bool noContentMods, noWorkshopMods;
    public string modStagingPathOverride = "";
    /// <summary>Menus open no page but their first before this.</summary>
    [State] public bool contentHasFinishedLoading;
    /// <summary>Rises whenever a list that a menu has built is out of date.</summary>
    [State] public uint contentVersion;

    /// <summary>What packs bring; each thing knows there which pack it came with.</summary>
    [State] public readonly Dictionary<VehicleSpawner.VehicleSpawnType, List<SceneObject>> vehiclePrefabs =
        Enum.GetValues<VehicleSpawner.VehicleSpawnType>().ToDictionary(type => type, _ => new List<SceneObject>());
    [State] public readonly Dictionary<TurretSpawner.TurretSpawnType, List<SceneObject>> turretPrefabs =
        Enum.GetValues<TurretSpawner.TurretSpawnType>().ToDictionary(type => type, _ => new List<SceneObject>());
    [State] public readonly List<ModInformation> mods = [];
    [State] public readonly List<ActorSkin> actorSkins = [];
    [State] public readonly List<MutatorEntry> loadedMutators = [];
    [State] public readonly Dictionary<SceneObject, ModInformation> vehiclePrefabSourceMod = [];
    [State] public readonly Dictionary<WeaponManager.WeaponEntry, ModInformation> weaponEntrySourceMod = [];
    [State] public readonly Dictionary<ActorSkin, ModInformation> skinSourceMod = [];

    private readonly Dictionary<TextAsset, int> textAssetBundles = [];

    /// <summary>By name in lower case: the game's own first, then those of packs in the order of loading.</summary>
    private readonly Dictionary<string, List<SceneObject>> vehiclePrefabName = [], turretPrefabName = [];

    protected override void OnCreated() => instance = this;

    protected override void OnStarted()
    {
        RegisterBuiltInContent();
        RegisterBuiltInMutators();
        FinalizeLoadedModContent();
    }

    public void ClearContentModData()
    {
        WeaponManager.ClearContentModWeapons();
        RegisterBuiltInContent();
    }

    /// <summary>The pack that brought a text; scripts of one pack share a world.</summary>
    public static int? GetTextAssetBundleId(TextAsset asset) => instance && instance.textAssetBundles.TryGetValue(asset, out var id) ? id : null;

    /// <summary>Where authors lay what they are trying out.</summary>
    public static string ModStagingPath => instance.modStagingPathOverride.Length > 0 ? instance.modStagingPathOverride : UserFiles.PathOf("Mods");

    public void ContentChanged() => contentVersion++;

    public void FinalizeLoadedModContent()
    {
        contentHasFinishedLoading = true;
        GameManager.instance.OnAllContentLoaded();
    }

    public ModInformation LoadSingleModContentBundle(string filePath) => new() { title = Path.GetFileNameWithoutExtension(filePath) };

    public static SceneObject? GetVehiclePrefabByName(string name) => Find(instance.vehiclePrefabName, name);
    public static SceneObject? GetTurretPrefabByName(string name) => Find(instance.turretPrefabName, name);

    // The pack that brought a thing; none for the game's own.
    public static ModInformation? GetWeaponEntrySourceMod(WeaponManager.WeaponEntry entry) => instance.weaponEntrySourceMod.GetValueOrDefault(entry);
    public static ModInformation? GetVehiclePrefabSourceMod(SceneObject prefab) => instance.vehiclePrefabSourceMod.GetValueOrDefault(prefab);
    public static ModInformation? GetActorSkinSourceMod(ActorSkin skin) => instance.skinSourceMod.GetValueOrDefault(skin);
    public static IEnumerable<MutatorEntry> GetAllEnabledMutators() => instance.loadedMutators.Where(mutator => mutator.isEnabled);

    /// <summary>A fault in a pack's content is the business of whoever tests that pack, and of nobody else.</summary>
    public static void HandleModException(Exception exception)
    {
        if (GameManager.IsTestingContentMod())
            ScriptConsole.instance.LogException(exception);
    }

    private void RegisterBuiltInContent()
    {
        Register(vehiclePrefabName, ActorManager.instance.defaultVehiclePrefabs);
        Register(turretPrefabName, ActorManager.instance.defaultTurretPrefabs);
    }

    private static void Register(Dictionary<string, List<SceneObject>> names, SceneObject?[] prefabs)
    {
        names.Clear();
        foreach (var prefab in prefabs)
        {
            if (!prefab || prefab.Get<Vehicle>() is not { IsAlive: true } vehicle)
                continue;
            GameManager.SetupVehiclePrefab(prefab);
            var name = vehicle.name.ToLowerInvariant();
            if (!names.TryGetValue(name, out var known))
                names[name] = known = [];
            known.Add(prefab);
        }
    }

    private static SceneObject? Find(Dictionary<string, List<SceneObject>> names, string name)
    {
        if (names.TryGetValue(name.ToLowerInvariant(), out var found))
            return found[^1];
        Log.Error("Could not find prefab of name " + name);
        return null;
    }

    [ResetsStatics]
    private static void Reset() => instance = null!;
}
