namespace Game;

/// <summary>Finds content packs and adds what they bring to the game.</summary>
public sealed class ModManager : Component
{
    public static ModManager instance = null!;

    public bool noContentMods, noWorkshopMods;
    public string modStagingPathOverride = "";

    protected override void OnCreated() => instance = this;

    protected override void OnStarted() => FinalizeLoadedModContent();

    public void ClearContentModData() => WeaponManager.ClearContentModWeapons();
    public void FinalizeLoadedModContent() => GameManager.instance.OnAllContentLoaded();
    public ModInformation LoadSingleModContentBundle(string filePath) => new() { title = Path.GetFileNameWithoutExtension(filePath) };
    /// <summary>The pack that brought the weapon; none for the game's own.</summary>
    public static ModInformation? GetWeaponEntrySourceMod(WeaponManager.WeaponEntry entry) => null;
    public void SpawnAllEnabledMutatorPrefabs() { }

    /// <summary>A fault in a pack's content is the business of whoever tests that pack, and of nobody else.</summary>
    public static void HandleModException(Exception exception)
    {
        if (GameManager.IsTestingContentMod())
            ScriptConsole.LogError("{0}", exception);
    }

    [ResetsStatics]
    private static void Reset() => instance = null!;
}
