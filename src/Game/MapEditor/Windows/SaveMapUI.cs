namespace Game;

/// <summary>Saves the map under a name that the player picks or types, with the paths through it if he wants.</summary>
public sealed class SaveMapUI : WindowBase
{
    public enum DialogResult { Saved, Canceled }
    public delegate void Callback(DialogResult result, string? filePath);

    private static readonly char[] edges = [' ', '\t', '.'];

    public ListView? mapList;
    public InputWithText? mapName;
    public Button? buttonSave, buttonCancel;
    public Toggle? togglePathfinding;
    private DialogResult dialogResult;
    private string? savedFilePath;
    private Callback? callback;
    private Routine? saving;

    /// <summary>Sets the function that gets the dialog's result. It is called once.</summary>
    public void SetCallback(Callback callback) => this.callback = callback;

    /// <summary>Saves under the name that the map has. The player is asked only if another map has that name, too.</summary>
    public void QuickSave()
    {
        if (MapEditor.HasDescriptorFilePath())
            MapEditor.instance!.Run(SaveRoutine(isQuick: true));
    }

    /// <summary>Whether each capture point has a neighbour. Without one, nobody ever goes to a point.</summary>
    public static bool AreAllNeighboursAssigned()
    {
        var points = MapEditor.instance!.FindObjectsToSave<MeoCapturePoint>();
        var joined = points.SelectMany(point => point.GetNeighboursToSave()).SelectMany(link => new[] { link.capturePointA, link.capturePointB }).ToHashSet();
        return Array.TrueForAll(points, joined.Contains);
    }

    protected override void OnCreated() => Widgets.Fill(this);

    protected override void OnInitialize()
    {
        buttonSave!.Clicked += Save;
        buttonCancel!.Clicked += Hide;
        mapName!.onEndEdit += _ =>
        {
            if (Enter.WasPressed)
                Save();
        };
    }

    protected override void OnShow()
    {
        (dialogResult, savedFilePath) = (DialogResult.Canceled, null);
        if (MapEditor.HasDescriptorFilePath())
            mapName!.SetText(Path.GetFileNameWithoutExtension(MapEditor.descriptorFilePath));
        MapList.Fill(mapList!, includeAutosaves: false, "save", mapName!.SetText);
        mapName!.input!.Select();
    }

    protected override void OnHide()
    {
        var ended = callback;
        callback = null;
        ended?.Invoke(dialogResult, savedFilePath);
    }

    /// <summary>Saves the map. A second press while the first one waits for an answer does nothing.</summary>
    private void Save()
    {
        if (saving is null or { IsDone: true })
            saving = MapEditor.instance!.Run(SaveRoutine(isQuick: false));
    }

    private IEnumerator<Wait> SaveRoutine(bool isQuick)
    {
        var savesPaths = !isQuick && togglePathfinding!.IsOn;
        if (savesPaths && !AreAllNeighboursAssigned())
            yield return Waiting(MessageUI.ShowMessageRoutine("Neighbours are unassigned. Pathfinding will not work as expected.\r\n\r\nUse the NEIGHBOURS dialog to correct the problem.", "Warning"));
        if (LosesSpawnPoints())
            yield return Waiting(MessageUI.ShowMessageRoutine("Spawn points are saved with the nearest capture point, but this map has none. They will be missing when you open the map again.\r\n\r\nPlace a capture point, then save once more.", "Warning"));
        var name = mapName!.GetText().Trim(edges);
        if (!IsUsable(name))
            yield break;
        var file = MapDescriptor.GetFilePathToSave(name);
        // The open map may come from another folder, and have the name of a map in this one.
        if ((!isQuick || file != MapEditor.descriptorFilePath) && File.Exists(file))
        {
            var answer = MessageUI.DialogResult.None;
            yield return Waiting(MessageUI.ShowQuestionRoutine("Overwrite existing file?", "Overwrite", chosen => answer = chosen));
            if (answer != MessageUI.DialogResult.Yes)
                yield break;
        }
        var failure = (Exception?)null;
        if (savesPaths)
        {
            var scan = MapEditor.instance!.GenerateNavMeshAsync();
            yield return Wait.Routine(scan);
            failure = scan.Failure;
        }
        // No more questions follow, so the author can go on, and may even save again while this file is written.
        if (isQuick)
            MapEditor.instance!.GetEditorUI().ShowOnlyTool();
        var changes = MapEditor.instance!.Changes;
        if (failure is null)
        {
            var save = new MapSaving(new() { savePathfinding = savesPaths });
            foreach (var wait in save.Steps(file))
                yield return wait;
            failure = save.Failure;
        }
        if (failure is not null)
        {
            Show();
            MessageUI.ShowFailure("An error occurred while saving the map descriptor to disk. Please try another name and with pathfinding disabled.", failure);
            yield break;
        }
        MapIcon.TakeOver(file, MapEditor.descriptorFilePath);
        MapEditor.descriptorFilePath = file;
        MapEditor.instance.OnMapSaved(changes);
        // After a quick save the window may already be open again, for another name.
        if (!isQuick)
        {
            (dialogResult, savedFilePath) = (DialogResult.Saved, file);
            Hide();
        }
        SystemMessagesUI.ShowMessage("Saved");
        MatchEvents.Raise(new MapSavedByPlayer(name));
    }

    private static bool LosesSpawnPoints() =>
        MapEditor.instance!.FindObjectsToSave<MeoCapturePoint>().Length == 0 && MapEditor.instance.FindObjectsToSave<MeoSpawnPoint>().Length > 0;

    private static bool IsUsable(string name)
    {
        if (name.Length == 0)
            MessageUI.ShowMessage("Please enter a file name. We need to know what to call this map!", "Enter a file name");
        else if (!UserFiles.IsPlainName(name))
            MessageUI.ShowMessage("The entered file name contains invalid characters. Use only alpha numeric characters such as ABC and 123.", "Invalid file name");
        else if (name.StartsWith(MapDescriptor.AUTOSAVE_PREFIX, StringComparison.OrdinalIgnoreCase))
            MessageUI.ShowMessage("Names like this are for automatic saves, which replace each other. Please choose another name.", "Invalid file name");
        else
            return true;
        return false;
    }

    private static Wait Waiting(IEnumerator<Wait> routine) => Wait.Routine(MapEditor.instance!.Run(routine));
}
