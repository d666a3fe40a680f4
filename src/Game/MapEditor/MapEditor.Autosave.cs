namespace Game;

/// <summary>Saves the map automatically at intervals, using ten files in turn.</summary>
public sealed partial class MapEditor
{
    private const int AUTOSAVES = 10;

    /// <summary>The interval between automatic saves in seconds; 0 or less switches them off.</summary>
    [State] public float autosaveInterval;
    private float lastAutosave;
    private int savedChanges, autosavedChanges = -1;
    private Routine? saving;

    /// <summary>The number of changes so far, including undo and redo.</summary>
    public int Changes { get; private set; }

    /// <summary>Whether the map was changed since it was opened or last saved.</summary>
    public bool HasUnsavedChanges => Changes != savedChanges;

    /// <summary>Must be called when the map was saved, so that <see cref="HasUnsavedChanges"/> is up to date.</summary>
    /// <param name="changes">The value of <see cref="Changes"/> when saving began. Later changes are not in the file.</param>
    public void OnMapSaved(int changes) => savedChanges = changes;

    private void HandleAutosave()
    {
        if (autosaveInterval <= 0 || Clock.UnscaledTime - lastAutosave < autosaveInterval || input.DragObjectInScene || saving is { IsDone: false })
            return;
        lastAutosave = Clock.UnscaledTime;
        // Unchanged maps are not saved again: while the author is away, ten equal saves would replace all older ones.
        if (HasUnsavedChanges && Changes != autosavedChanges)
            saving = Run(Autosave());
    }

    private IEnumerator<Wait> Autosave()
    {
        var file = FindAutosaveFile();
        yield return Wait.Frame;        // on a slow disk, looking for the file takes a frame of its own
        var changes = Changes;
        var save = new MapSaving(new() { isAutosave = true });
        foreach (var wait in save.Steps(file))
            yield return wait;
        if (save.Failure is { } failure)
        {
            Log.Error("Unable to autosave map descriptor. See next exception for details.");
            Log.Error(failure.ToString());
        }
        else
        {
            autosavedChanges = changes;
            SystemMessagesUI.ShowMessage(multiLangConst.Fill($"Autosaved as '{Path.GetFileNameWithoutExtension(file)}'"));
        }
    }

    /// <summary>The file for the next automatic save: the first that does not exist yet, else the oldest.</summary>
    internal static string FindAutosaveFile()
    {
        var files = Enumerable.Range(0, AUTOSAVES).Select(slot => MapDescriptor.GetFilePathToSave(MapDescriptor.AUTOSAVE_PREFIX + slot)).ToArray();
        return Array.Find(files, file => !File.Exists(file)) ?? files.MinBy(File.GetLastWriteTimeUtc)!;
    }
}
