namespace Game;

/// <summary>Finds the mods, and keeps the list of them.</summary>
public sealed partial class ModManager
{
    [State] public readonly List<ModInformation> mods = [];
    [State] public readonly Dictionary<ulong, ModInformation> modWithitemId = [];

    /// <summary>Reads the list of mods from their folders again.</summary>
    /// <returns>False when the folder of one mod cannot be read; the others are still listed.</returns>
    public bool ReloadMods()
    {
        StopRoutines();
        mods.Clear();
        modWithitemId.Clear();
        FindOwnMaps();
        foreach (var folder in FindFolders())
            mods.Add(new ModInformation(folder));
        mods.Sort(static (one, other) => (other.fileCreatedTime, one.title).CompareTo((one.fileCreatedTime, other.title)));
        if (ModPage.instance)
            ModPage.instance.ReloadPanels();        // the row of a mod says so if its folder cannot be read
        if (!mods.TrueForAll(mod => mod.HasLoadedContent()))
            return false;
        ContentChanged();
        return true;
    }

    /// <summary>The folder of the mods that come with the game. They are copied into the player's own folder.</summary>
    public static string SamplesFolder => Path.GetFullPath(Path.Combine(Content.Folders[^1], "../mods"));

    /// <summary>
    /// Reads the mods again if mods, packs or maps were added to the player's folder or removed from it while the game runs.
    /// </summary>
    public void FindNewMods()
    {
        if (noContentMods || !contentHasFinishedLoading)
            return;
        if (modStagingPathOverride.Length == 0 && Directory.Exists(SamplesFolder))
            foreach (var sample in Directory.GetDirectories(SamplesFolder))
                LayOut(sample);
        if (FilesOf(mods).SequenceEqual(FilesOf(FindFolders().Append(MapDescriptor.DATA_PATH).Where(Directory.Exists).Select(folder => new ModInformation(folder)))))
            return;
        ReloadMods();
        // Both sides get their usual equipment back when packs are read, so this is done only if there are any.
        if (openBundles.Count > 0 || mods.Exists(static mod => mod.IsToBeReloaded))
            ReloadModContent();
    }

    /// <summary>The folders of some mods, and all packs and maps in them.</summary>
    private static IEnumerable<string> FilesOf(IEnumerable<ModInformation> mods) =>
        mods.SelectMany(static mod => (mod.content?.allContent ?? []).Select(static file => file.FullName).Append(mod.path)).Order();

    /// <summary>
    /// Copies a mod of the game into the player's folder, switched off. This is done only once: a mod that he has deleted does not come back.
    /// </summary>
    private static void LayOut(string sample)
    {
        var mod = new ModInformation { title = Path.GetFileName(sample) };
        var target = Path.Combine(ModStagingPath, mod.title);
        if (Preferences.Has(mod.PlayerPreferenceKey()) || Directory.Exists(target))
            return;
        mod.SetEnabled(false);
        try
        {
            foreach (var file in Directory.GetFiles(sample, "*", SearchOption.AllDirectories))
            {
                var copy = Path.Combine(target, Path.GetRelativePath(sample, file));
                Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
                File.Copy(file, copy);
            }
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{target}: {failure.Message}");
        }
    }

    /// <summary>The folders of all mods. There are none if the system does not let the game read them; the menu opens anyway.</summary>
    private static string[] FindFolders()
    {
        try
        {
            return Directory.Exists(ModStagingPath) ? Directory.GetDirectories(ModStagingPath) : [];
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The mods cannot be found: {failure.Message}");
            return [];
        }
    }

    /// <summary>Finds the player's own maps again, since he may have made new ones in the map editor.</summary>
    private void FindOwnMaps()
    {
        mods.RemoveAll(mod => mod.hideInModList);
        if (Directory.Exists(MapDescriptor.DATA_PATH))
            mods.Add(new ModInformation(MapDescriptor.DATA_PATH) { hideInModList = true, enabled = true });      // even if a mod of that name is off
        ContentChanged();
    }

    /// <summary>The mods that the player has switched on.</summary>
    public List<ModInformation> GetActiveMods() => mods.FindAll(mod => mod.IsActive());

    public static void LoadTextureFile(FileInfo file, Action<Texture> use)
    {
        try
        {
            use(PictureFile.Read(file.FullName));
        }
        catch (Exception failure)
        {
            Log.Warning($"{file.FullName}: {failure.Message}");
        }
    }
}
