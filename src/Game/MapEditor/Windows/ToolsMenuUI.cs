/*
 * Connects the toolbar to the editor in both directions. Buttons and toggles call MapEditorUI,
 * MeTools or MapEditor, while onToolChanged leads back to ToolChanged, which marks the toggle of a
 * tool that was chosen elsewhere. Marking a toggle can call its own handler again, so the handlers
 * for placing and terrain first check whether their tool is already current. OnStarted sets the
 * editor references and attaches the handlers before it sets the first values.
 */
namespace Game;

/// <summary>The toolbar: opens windows, picks the tool and switches what is seen and heard.</summary>
[Order(EditorOrder.Windows)]
public sealed class ToolsMenuUI : Component
{
    public Button? buttonSave, buttonLoad, buttonPlay, buttonExit, buttonOrientation, buttonMaterials, buttonAssets, buttonLevelDetails, buttonEditorSettings, buttonHelp;
    public Toggle? toggleNavMesh, toggleNight, toggleMute, toggleSelect, toggleTranslate, toggleRotate, toggleScale, toggleTerrain, togglePlace, togglePhoto;
    private MapEditor editor = null!;
    private MapEditorUI editorUI = null!;

    public void SetToolOrientation(MeTools.Orientation orientation)
    {
        // Any orientation other than Global is labelled LOCAL. Label and tool are set together
        // here, so changing the orientation elsewhere would leave the label behind.
        buttonOrientation!.SetText(multiLangConst.GetValue(orientation == MeTools.Orientation.Global ? "GLOBAL" : "LOCAL"));
        MeTools.instance.SetOrientation(orientation);
    }

    public void ToggleToolOrientation() =>
        SetToolOrientation(MeTools.instance.GetOrientation() == MeTools.Orientation.Global ? MeTools.Orientation.WithSelection : MeTools.Orientation.Global);

    protected override void OnCreated() => Widgets.Fill(this);

    protected override void OnStarted()
    {
        (editor, editorUI) = (MapEditor.instance!, MapEditor.instance!.GetEditorUI());
        MeTools.instance.onToolChanged += ToolChanged;
        buttonSave!.Clicked += editorUI.ShowOnlySaveDialog;
        buttonLoad!.Clicked += editorUI.ShowOnlyLoadDialog;
        buttonPlay!.Clicked += editorUI.ShowOnlyPlayDialog;
        buttonMaterials!.Clicked += editorUI.ShowOnlyMaterialBrowser;
        buttonAssets!.Clicked += editorUI.ShowOnlyAssetBrowser;
        buttonLevelDetails!.Clicked += editorUI.ShowOnlyLevelDetails;
        buttonEditorSettings!.Clicked += editorUI.ShowOnlyEditorSettings;
        buttonHelp!.Clicked += editorUI.ShowOnlyHelp;
        buttonExit!.Clicked += ExitButtonClicked;
        buttonOrientation!.Clicked += ToggleToolOrientation;
        Bind(toggleSelect, MeTools.instance.SwitchToNoopTool);
        Bind(toggleTranslate, MeTools.instance.SwitchToTranslateTool);
        Bind(toggleRotate, MeTools.instance.SwitchToRotateTool);
        Bind(toggleScale, MeTools.instance.SwitchToScaleTool);
        Bind(togglePlace, SwitchToPlaceTool);
        Bind(toggleTerrain, SwitchToTerrainTool);
        togglePhoto!.Changed += SwitchToPhotoMode;
        toggleNavMesh!.Changed += ToggleNavMesh;
        toggleNight!.Changed += isOn => (isOn ? (Action)editor.NightTime : editor.DayTime)();
        toggleMute!.Changed += isOn =>
        {
            // The argument is evaluated first, so the preference is already set when the sound
            // changes, and the next line stores it.
            editor.MuteAudio(MapEditorPrefs.muteAudio = isOn);
            Preferences.Save();
        };
        // The starting values come after the handlers are attached, so that a Changed event they
        // raise also takes effect in the editor.
        SetToolOrientation(MeTools.Orientation.Global);
        toggleMute.IsOn = editor.IsAudioMuted();
        // PlayMap reads this toggle, so a test match starts with the night setting chosen here.
        toggleNight.IsOn = GameManager.GameParameters().nightMode;
    }

    /// <summary>
    /// Reacts only to switching on. Going from move to rotate also turns the move toggle off, and
    /// acting on that could bring back the tool just left.
    /// </summary>
    private static void Bind(Toggle? toggle, Action switchTool) => toggle!.Changed += isOn =>
    {
        if (isOn)
            switchTool();
    };

    public void SwitchToPhotoMode(bool doIt)
    {
        if (doIt)
            MeTools.instance.SwitchToPhotoTool();
    }

    /// <summary>Opens the palette, since placing begins with the choice of a thing.</summary>
    private void SwitchToPlaceTool()
    {
        // Once a thing is chosen, ToolChanged marks this toggle. Without this check, that could
        // drop the place tool and open the palette again.
        if (MeTools.instance.IsCurrent<PlaceTool>())
            return;
        MeTools.instance.SwitchToNoopTool();
        // Called directly, so that the mark moves from Place to Select even if the switch raised
        // no event.
        ToolChanged();
        // Must come last, because a tool change runs ShowOnlyTool, which hides the asset browser.
        editorUI.ShowOnlyAssetBrowser();
    }

    /// <summary>Marks the button of the current tool, wherever that was chosen.</summary>
    private void ToolChanged()
    {
        // A tool without a toggle gives null, and the marks then stay as they are.
        var toggle = MeTools.instance.GetCurrent() switch
        {
            NoopTool => toggleSelect,
            TranslateTool => toggleTranslate,
            RotateTool => toggleRotate,
            ScaleTool => toggleScale,
            TerrainTool => toggleTerrain,
            PlaceTool => togglePlace,
            PhotoTool => togglePhoto,
            _ => null,
        };
        if (toggle)
            toggle.IsOn = true;
    }

    private static void SwitchToTerrainTool()
    {
        // Keeps a terrain tool that is already current, so marking the toggle does not replace it
        // with the height tool.
        if (!MeTools.instance.IsCurrent<TerrainTool>())
            MeTools.instance.SwitchToTerrainHeightTool();
    }

    /// <summary>Shows or hides the paths through the map. They are worked out anew each time they are shown.</summary>
    private void ToggleNavMesh(bool isOn)
    {
        if (isOn)
            editor.Run(GenerateNavMesh());
        else
            editor.HideNavMesh();
    }

    private IEnumerator<Wait> GenerateNavMesh()
    {
        var scan = editor.GenerateNavMeshAsync();
        // The failure is read only after the scan has ended, as it is not known before.
        yield return Wait.Routine(scan);
        if (scan.Failure is { } failure)
            MessageUI.ShowFailure("The ways through this map cannot be found.", failure);
    }

    private static void ExitButtonClicked() => MessageUI.ShowQuestion(UnsavedChanges.QUESTION, "Exit", box =>
    {
        // No, or closing the box without an answer, which gives None, keeps the editor open.
        if (box.GetDialogResult() == MessageUI.DialogResult.Yes)
            GameManager.ReturnToMenu();
    });
}
