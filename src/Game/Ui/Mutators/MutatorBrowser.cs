namespace Game;

/// <summary>The menu page with a panel for each mutator.</summary>
public sealed class MutatorBrowser : Component
{
    public static MutatorBrowser? instance;

    public SceneObject? uiEntryPrefab;
    public RectTransform? contentPanel;
    private TileColumns tiles = null!;
    private uint? shownVersion;

    protected override void OnCreated()
    {
        instance = this;
        Widgets.Fill(this);
        tiles = new(contentPanel!);
        GameManager.onLanguageChanged += OnLanguageChanged;
    }

    protected override void OnFrame() => tiles.Fit();

    protected override void OnDestroyed() => GameManager.onLanguageChanged -= OnLanguageChanged;

    /// <summary>Makes the panels anew if mods have brought other mutators since the page was last seen.</summary>
    protected override void OnEnabled()
    {
        if (shownVersion == ModManager.instance.contentVersion)
            return;
        shownVersion = ModManager.instance.contentVersion;
        SetupEntries();
    }

    public void SetupEntries()
    {
        ClearEntries();
        foreach (var mutator in ModManager.instance.loadedMutators)
            AddEntry(mutator);
    }

    public void ClearEntries() => tiles.Clear();
    public void AddEntry(MutatorEntry mutator) => tiles.Add(uiEntryPrefab!).Get<MutatorEntryPanel>()!.SetMutator(mutator);

    public static void OpenMutatorConfig(MutatorEntry mutator)
    {
        MainMenu.instance!.OpenPageIndex(MainMenu.PAGE_MUTATOR_CONFIG);
        MutatorConfigurationMenu.instance!.SetMutator(mutator);
    }

    /// <summary>
    /// Called when the player changes the language. The texts are written anew a moment later, as the language itself changes only after
    /// this call.
    /// </summary>
    private void OnLanguageChanged(string language) => Schedule("texts", SetupEntries, 0);
}
