/*
 * Lists the mods, lets the player switch them on and off, and offers to reload their content. Each
 * time the page opens it looks for new mods, and ReloadPanels builds the rows from nothing, with
 * modOfPanel linking each row to its mod. A click on a row's switch arrives at UserWantsToToggle,
 * which finds the mod in that table and shows the reload button if the mod has game content.
 */
namespace Game;

/// <summary>The menu page with a row for each mod.</summary>
public sealed class ModPage : Component
{
    public const int PANEL_SPACING = 180;

    public static ModPage? instance;

    public SceneObject? modPanelPrefab;
    /// <summary>The parent of the page's rows, which grows downwards with their number.</summary>
    public RectTransform? panelContainer;
    public Button? reloadModContentButton;
    /// <summary>Shown if the player has no mods. It tells him where he finds examples to copy.</summary>
    public SceneObject? noModsPanel;
    public Text? modsFolder, samplesFolder;

    private readonly Dictionary<ModPanel, ModInformation> modOfPanel = [];
    private float containerHeight;

    protected override void OnCreated()
    {
        instance = this;
        Widgets.Fill(this);
        reloadModContentButton!.Clicked += ReloadModContentButtonPressed;
        GameManager.onLanguageChanged += OnLanguageChanged;
    }

    protected override void OnEnabled()
    {
        ModManager.instance.FindNewMods();
        ReloadPanels();
        // Needs both finished loading and at least one mod that waits to be reloaded. This also
        // hides a button that an earlier toggle left visible.
        reloadModContentButton!.Object.SetActive(ModManager.instance.contentHasFinishedLoading && ModManager.instance.mods.Exists(static mod => mod.IsToBeReloaded));
        Run(ReapplyPanelStates());
    }

    protected override void OnFrame()
    {
        if (!Input.IsPressed(KeyCode.L) && !Input.IsReleased(KeyCode.L))
            return;
        foreach (var (panel, mod) in modOfPanel)
            if (mod.contentError)
                continue;       // a broken mod goes on showing its error
            else if (Input.IsPressed(KeyCode.L))
                panel.ShowLoading();
            else
            {
                // EndLoading releases the colour override, even that of a disabled mod, so the
                // mod's own state has to be applied after it.
                panel.EndLoading();
                mod.ReapplyPanelState();
            }
    }

    /// <summary>
    /// The event is static and would otherwise go on calling a destroyed page.
    /// </summary>
    protected override void OnDestroyed() => GameManager.onLanguageChanged -= OnLanguageChanged;

    public void ReloadPanels()
    {
        foreach (var row in panelContainer!.Transform.Children.ToArray())
            row.Object.Destroy();
        // Height and table must start empty along with the rows: otherwise new rows would begin
        // below the space of the old ones, and OnFrame would reach destroyed panels.
        containerHeight = 0;
        modOfPanel.Clear();
        panelContainer.SizeDelta = panelContainer.SizeDelta with { Y = 0 };
        foreach (var mod in ModManager.instance.mods)
            AddPanelForMod(mod);
        // Hidden mods get no row, so this panel also appears if all mods are hidden.
        noModsPanel!.SetActive(modOfPanel.Count == 0);
        modsFolder!.Value = ModManager.ModStagingPath;
        samplesFolder!.Value = ModManager.SamplesFolder;
    }

    public void AddPanelForMod(ModInformation mod)
    {
        if (mod.hideInModList)
            return;
        var panel = modPanelPrefab!.Copy(panelContainer!.Object).Get<ModPanel>()!;
        // Each row lies below the earlier ones: the third is placed at −360, and the container is
        // then 540 high.
        RectTransform.Of(panel.Object).AnchoredPosition = new Vector2(0, -containerHeight);
        mod.SetupPanel(panel);
        modOfPanel[panel] = mod;
        containerHeight += PANEL_SPACING;
        panelContainer.SizeDelta = panelContainer.SizeDelta with { Y = containerHeight };
    }

    public void UserWantsToToggle(ModPanel panel)
    {
        var mod = modOfPanel[panel];
        mod.ToggleEnabled();
        if (mod.content?.HasGameContent() == true)
            reloadModContentButton!.Object.SetActive(true);
    }

    public void ReloadModContentButtonPressed()
    {
        ModManager.instance.ReloadModContent();
        reloadModContentButton!.Object.SetActive(false);
    }

    /// <summary>Rebuilds the rows a moment later, because the language changes only after this call.</summary>
    private void OnLanguageChanged(string language)
    {
        // A hidden page can skip this, as OnEnabled builds the rows anew.
        if (IsActiveAndEnabled)
            Schedule("texts", ReloadPanels, 0);
    }

    private static IEnumerator<Wait> ReapplyPanelStates()
    {
        yield return Wait.EndOfFrame;
        foreach (var mod in ModManager.instance.mods)
            mod.ReapplyPanelState();
    }
}
