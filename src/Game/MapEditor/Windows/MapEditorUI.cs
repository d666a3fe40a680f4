/*
 * Shows the editor's windows through one pattern: the ShowOnly methods call HideAll, then show
 * their own window or sidebar. A tool change arrives through onToolChanged and leads to
 * ShowOnlyTool, which closes windows and picks the sidebar. OnFrame polls the close input, closes
 * at most one window per press, and lets BringSidebarBack restore the sidebar after the last
 * window it watches is gone.
 */
namespace Game;

/// <summary>
/// The editor's screen with all its windows and sidebars. It shows one at a time, chooses the sidebar for the current tool, and starts test
/// matches.
/// </summary>
[Order(EditorOrder.Windows)]
public sealed partial class MapEditorUI : Component
{
    public ToolsMenuUI? toolsMenu;
    public SaveMapUI? saveMapWindow;
    public LoadMapUI? loadMapWindow;
    public HelpUI? helpWindow;
    public ColorPickerUI? colorPickerWindow;
    public TextureBrowserUI? textureBrowser;
    public MaterialBrowserUI? materialBrowser;
    public AssetBrowserUI? assetBrowser;
    public TabbedWindow? levelDetailsWindow;
    public EditorSettingsUI? editorSettingsWindow;
    public PropertiesSidebarUI? propertiesSidebar;
    public TerrainSidebarUI? terrainSidebar;
    public HierarchySidebarUI? hierarchySidebar;
    public SelectionRectangle? selectionRectangle;
    public ProgressUI? progressWindow;
    public SystemMessagesUI? systemMessages;
    public SceneObject? nightVisionIndicator, photoFrame;
    private bool wasClosing;

    /// <summary>Whether a question or a progress bar is shown, which blocks everything else.</summary>
    public bool HasModalWindow => MessageUI.GetInstance().IsVisible() || progressWindow!.IsVisible();

    public void ShowOnlySaveDialog() => ShowOnly(saveMapWindow);
    public void ShowOnlyHelp() => ShowOnly(helpWindow);
    public void ShowOnlyEditorSettings() => ShowOnly(editorSettingsWindow);
    public void ShowOnlyLevelDetails() => ShowOnly(levelDetailsWindow);

    /// <summary>Opens the window with the level's settings, at the tab that has this type of component.</summary>
    public void ShowOnlyLevelDetails<T>() where T : Component
    {
        // This opens the window at its first tab. The Show inside ShowWithTab then returns at
        // once, and the first tab stays if none holds a T.
        ShowOnlyLevelDetails();
        levelDetailsWindow!.ShowWithTab<T>();
    }

    public void ShowOnlyAssetBrowser() => ShowOnly(assetBrowser);

    public void ShowOnlyLoadDialog()
    {
        loadMapWindow!.SetMode(SceneConstructor.Mode.Edit);
        ShowOnly(loadMapWindow);
    }

    public void ShowOnlyMaterialBrowser()
    {
        materialBrowser!.SetMode(MaterialBrowserUI.Mode.Browse);
        // HideAll leaves this browser alone, so if it is already open, Show does nothing and only
        // the mode changes.
        ShowOnly(materialBrowser);
    }

    protected override void OnCreated() => Utils.SetChildrenActive(Object, true);

    protected override void OnStarted()
    {
        MeTools.instance.onToolChanged += ShowOnlyTool;
        selectionRectangle!.Hide();
        photoFrame!.SetActive(false);
        hierarchySidebar!.Show();
        hierarchySidebar.Collapse();
        nightVisionIndicator!.GetInChildren<Text>(includeInactive: true)!.Value = multiLangConst.Fill($"NIGHT VISION ({KestinInput.GetInput(KestinInput.KeyBinds.Goggles).PositiveLabel()})");
        nightVisionIndicator.SetActive(false);
    }

    protected override void OnFrame()
    {
        if (nightVisionIndicator!.ActiveSelf != NightVision.isEnabled)
            nightVisionIndicator.SetActive(NightVision.isEnabled);
        // Compares with the previous frame, so input held for ten frames closes one window, not
        // ten.
        if (MeInput.instance!.CloseWindow && !wasClosing)
            CloseTopWindow();
        wasClosing = MeInput.instance.CloseWindow;
        // Runs after the closing, so the sidebar returns in the same frame.
        BringSidebarBack();
    }

    /// <summary>
    /// A message box goes first, and its asker gets None, which ShowOnlyPlayDialog treats as a
    /// cancel. A progress bar swallows the input, so no window behind it closes.
    /// </summary>
    private void CloseTopWindow()
    {
        if (MessageUI.GetInstance().IsVisible())
            MessageUI.GetInstance().Hide();
        else if (progressWindow!.IsVisible())
            return;
        else if (TopWindow() is { IsAlive: true } window)
            window.Hide();
    }

    private void ShowOnly(WindowBase? window)
    {
        // A save window that is open here reports Canceled to its callback before anything new is
        // shown.
        HideAll();
        window!.Show();
    }
}
