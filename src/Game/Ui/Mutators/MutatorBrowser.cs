namespace Game;

/// <summary>The menu page with a panel for each mutator. Panels fill a column from below, then the next one to its right.</summary>
public sealed class MutatorBrowser : Component
{
    public const int SPACING_X = 360, MIN_SPACING_Y = 220;

    public static MutatorBrowser? instance;

    public SceneObject? uiEntryPrefab;
    public RectTransform? contentPanel;
    private int column, row, rows = 3;
    private float entryHeight;
    private uint? shownVersion;

    protected override void OnCreated()
    {
        instance = this;
        Widgets.Fill(this);
    }

    /// <summary>Mods may have brought others since the page was last seen.</summary>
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

    public void ClearEntries()
    {
        (column, row) = (0, 0);
        rows = Math.Max(1, (int)(RectTransform.Of(contentPanel!.Canvas!.Object).Size.Y * 0.7f / MIN_SPACING_Y));
        entryHeight = 1f / rows;
        foreach (var panel in contentPanel!.Transform.Children.ToArray())
            panel.Object.Destroy();
    }

    public void AddEntry(MutatorEntry mutator)
    {
        var panel = uiEntryPrefab!.Copy(contentPanel!.Object).Get<MutatorEntryPanel>()!;
        panel.SetMutator(mutator);
        var place = RectTransform.Of(panel.Object);
        place.AnchorMin = place.AnchorMax = new Vector2(0, entryHeight * (row + 0.5f));
        place.AnchoredPosition = new Vector2((column + 0.5f) * SPACING_X, 0);
        contentPanel.SizeDelta = contentPanel.SizeDelta with { X = (column + 1) * SPACING_X };
        if (++row == rows)
            (column, row) = (column + 1, 0);
    }

    public static void OpenMutatorConfig(MutatorEntry mutator)
    {
        MainMenu.instance!.OpenPageIndex(MainMenu.PAGE_MUTATOR_CONFIG);
        MutatorConfigurationMenu.instance!.SetMutator(mutator);
    }

    [ResetsStatics]
    private static void Reset() => instance = null;
}
