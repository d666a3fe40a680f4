/*
 * Starts a map by its name, in the mode last given to SetMode. The list is handed a callback that
 * writes into the name field, so a picked name and a typed one take the same way: the button or
 * Enter calls Load, which looks up the file for the text in that field.
 */
namespace Game;

/// <summary>Opens one of the player's maps, to edit or to play it.</summary>
public sealed class LoadMapUI : WindowBase
{
    public ListView? mapList;
    public InputWithText? mapName;
    public Toggle? showAutosaveFiles;
    public Button? buttonLoad, buttonCancel;
    private SceneConstructor.Mode mode = SceneConstructor.Mode.Edit;

    public void SetMode(SceneConstructor.Mode mode)
    {
        Initialize();
        this.mode = mode;
        buttonLoad!.SetText(multiLangConst.GetValue(mode == SceneConstructor.Mode.Edit ? "LOAD" : "PLAY"));
    }

    protected override void OnCreated() => Widgets.Fill(this);

    protected override void OnInitialize()
    {
        buttonLoad!.Clicked += Load;
        buttonCancel!.Clicked += Hide;
        showAutosaveFiles!.Changed += _ => FillList();
        mapName!.onEndEdit += _ =>
        {
            // Leaving the field for a click elsewhere, such as on Cancel, ends the edit too, and
            // that must not load a map.
            if (Enter.WasPressed)
                Load();
        };
    }

    protected override void OnShow()
    {
        // Set without the event, because its handler would fill the list a second time.
        showAutosaveFiles!.SetWithoutEvent(MapEditorPrefs.showAutosaveFiles);
        FillList();
    }

    private void FillList() => MapList.Fill(mapList!, showAutosaveFiles!.IsOn, "load", mapName!.SetText);

    private void Load()
    {
        // The window stores this choice only here, even if no map is found. After Cancel, the next
        // opening goes back to the stored one.
        MapEditorPrefs.showAutosaveFiles = showAutosaveFiles!.IsOn;
        var name = mapName!.GetText();
        try
        {
            var file = name.Length > 0 ? MapDescriptor.GetFilePathToLoad(name) : "";
            if (File.Exists(file))
                UnsavedChanges.AskBefore(() => SceneConstructor.GotoLoadingScreen(file, mode, nightMode: false));
            else
                MessageUI.ShowMessage("No map descriptor was found with that name. Please try another name, or select a map from the list.\r\n\r\n" + multiLangConst.Fill($"Entered name: '{name}'"), "Not found");
        }
        catch (Exception failure)
        {
            MessageUI.ShowFailure("An error occurred while trying to load the map descriptor.", failure);
        }
    }
}
