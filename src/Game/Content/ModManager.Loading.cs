namespace Game;

/// <summary>Loads the content packs of all active mods, and unloads the previous ones.</summary>
public sealed partial class ModManager
{
    /// <summary>Megabytes of memory that the game itself needs, without any mods.</summary>
    private const int RUNTIME_EXPECTED_RAM_USAGE_MEGABYTES = 1000;

    private readonly List<ContentPack> openBundles = [];
    private ModInformation currentLoadingMod = new();
    private bool showErrorPanel;
    private readonly List<string> mistakes = [];
    private bool hasLoadedInMenu;

    /// <summary>The mistakes in the packs that were loaded last, one line for each.</summary>
    public IReadOnlyList<string> Mistakes => mistakes;

    /// <summary>
    /// Loads the packs of all active mods again. This is only done in the menu, since objects in a match may still use something from a pack.
    /// </summary>
    public void ReloadModContent()
    {
        contentHasFinishedLoading = false;
        LoadContentDialog.ShowBarPanel();
        LoadContentDialog.SetProgress(0);
        LoadContentDialog.ClearErrorPanelText();
        Run(LoadContent());
    }

    public void ClearContentModData()
    {
        WeaponManager.ClearContentModWeapons();
        ClearLoadedContentBundles();
    }

    /// <summary>Unloads all packs. Only the game's own content can be found afterwards.</summary>
    public void ClearLoadedContentBundles()
    {
        loadedMutators.Clear();
        loadedMutators.AddRange(builtInMutators);
        builtInMutators.ForEach(SetupMutatorPrefabs);
        foreach (var list in vehiclePrefabs.Values.Concat(turretPrefabs.Values))
            list.Clear();
        vehiclePrefabSourceMod.Clear();
        weaponEntrySourceMod.Clear();
        skinSourceMod.Clear();
        actorSkins.Clear();
        vehiclePrefabName.Clear();
        turretPrefabName.Clear();
        hasOwnVehicles = false;
        CloseBundles();
        mistakes.Clear();
    }

    public void FinalizeLoadedModContent()
    {
        WeaponManager.instance.CalculateWeaponNameHashes();
        contentHasFinishedLoading = true;
        GameManager.instance.OnAllContentLoaded();
        ContentChanged();
        MenuLand.Renew();
    }

    /// <summary>Loads a single pack for its author, and collects all mistakes in it.</summary>
    public ModInformation LoadSingleModContentBundle(string filePath)
    {
        var mod = currentLoadingMod = new ModInformation(Path.GetDirectoryName(Path.GetFullPath(filePath))!);
        LoadBundle(filePath, isForAuthor: true);
        return mod;
    }

    private void OnSceneLoaded(Scene scene, LoadMode mode)
    {
        if (!contentHasFinishedLoading || !GameManager.IsInMainMenu())
            return;
        FindOwnMaps();
        LoadInMenu();
    }

    private void LoadInMenu()
    {
        if (hasLoadedInMenu || !GameManager.IsInMainMenu() || GameManager.IsTestingContentMod())
            return;
        hasLoadedInMenu = true;
        if (!noContentMods && GetActiveMods().Exists(mod => mod.content!.HasGameContent()))
            ReloadModContent();
    }

    private void CloseBundles()
    {
        foreach (var mod in mods)
            (mod.bundle, mod.weaponContentMod, mod.vehicleContentMod, mod.skinContentMod, mod.mutatorContentMod) = (null, null, null, null, null);
        currentLoadingMod = new();
        if (openBundles.Count == 0)
            return;
        // Scripts end first, since their objects may hold anything from the packs.
        TolvanscriptManager.engine.End();
        multiLangConst.ForgetPacks();
        WeaponManager.instance.SetupAiWeaponEntries([]);
        ActorManager.instance.ForgetLastMatch();
        MaterialTarget.ForgetPaints();
        ChangeEmissionAtNight.ForgetMaterials();
        foreach (var pack in openBundles)
        {
            SoundTakes.Forget(pack);
            pack.Close();
        }
        openBundles.Clear();
    }

    private IEnumerator<Wait> LoadContent()
    {
        var running = GetAllEnabledMutators().Select(static mutator => new SerializedMutatorInfo(mutator)).ToArray();
        ClearContentModData();
        showErrorPanel = false;
        var active = GetActiveMods();
        var files = active.SelectMany(mod => mod.content!.GetGameContent().Select(file => (Mod: mod, Path: file.FullName))).ToArray();
        for (var i = 0; i < files.Length; i++)
        {
            currentLoadingMod = files[i].Mod;
            LoadContentDialog.SetProgress((float)i / files.Length);
            LoadContentDialog.SetText(files[i].Path);
            yield return Wait.Frame;
            LoadBundle(files[i].Path);
            yield return Wait.Frame;
        }
        foreach (var mutator in running)
            if (mutator.GetMatchingMutator() is not null)
                mutator.Deserialize();      // the player has switched it on, and only its pack is new
        WarnOfMemory(files.Length);
        LoadContentDialog.showVersionWarning = !GameManager.instance.isBeta && active.Exists(mod => mod.requiredGameVersion > GameManager.instance.buildNumber);
        if (showErrorPanel)
            LoadContentDialog.ShowErrorPanel();
        else if (LoadContentDialog.showVersionWarning)
            LoadContentDialog.ShowVersionPanel();
        else
            LoadContentDialog.Hide();
        FinalizeLoadedModContent();
    }

    private void LoadBundle(string path, bool isForAuthor = false)
    {
        ContentPack? pack = null;
        try
        {
            pack = currentLoadingMod.bundle = ContentPack.Open(path);
            openBundles.Add(pack);
            multiLangConst.Learn(pack);
            var first = pack.Prefix + ContentPack.FirstFile;
            if (!Content.Has<Template>(first) && !Content.Has<Template>(pack.Prefix + "scene"))       // a pack may be just a scene
                throw new InvalidDataException(GameManager.Localized($"缺少 {ContentPack.FirstFile}.xml", $"it has no {ContentPack.FirstFile}.xml"));
            if (Content.Has<Template>(first) && Content.Load<Template>(first) is { } whole)
                Register(whole.Root);
            if (isForAuthor)
                pack.ReadAll();
        }
        catch (Exception failure)
        {
            Log.Warning($"{path}: {failure}");
            Complain(GameManager.Localized("无法读取内容包 ", "Could not load content mod at ") + path + GameManager.Localized("，原因：", ", details: ") + failure.Message);
        }
        foreach (var mistake in pack?.Mistakes ?? [])
            Complain(mistake);
    }

    /// <summary>Reports a mistake in a pack. The rest of the pack can still be used.</summary>
    private void Complain(string message)
    {
        showErrorPanel = true;
        mistakes.Add($"- {currentLoadingMod}: {message}");
        LoadContentDialog.AppendError(mistakes[^1]);
    }

    private void WarnOfMemory(int loaded)
    {
        GC.Collect();
        var (used, whole) = (GC.GetTotalMemory(forceFullCollection: false) / 1_000_000, GC.GetGCMemoryInfo().TotalAvailableMemoryBytes / 1_000_000);
        if (loaded == 0 || whole <= 0 || (float)used / (whole - RUNTIME_EXPECTED_RAM_USAGE_MEGABYTES) <= 0.9f)
            return;
        showErrorPanel = true;
        LoadContentDialog.AppendError(string.Format(null, GameManager.Localized(
            "同时读取的大型模组过多，游戏可能变慢。可以关闭其中几个。已用内存：{0} MB，系统可用内存：{1} MB",
            "You are loading a lot of heavy mods at one time, so game performance may suffer. You can unsubscribe from a few mods to solve this issue. Memory in use: {0} MB, Available system memory: {1} MB"), used, whole));
    }
}
