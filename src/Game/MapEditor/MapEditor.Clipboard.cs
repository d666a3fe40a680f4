namespace Game;

/// <summary>Copies, deletes and brings back.</summary>
public sealed partial class MapEditor
{
    /// <summary>Is inactive, and so is all that lies in it.</summary>
    private SceneObject clipboard = null!;
    private readonly List<MapEditorObject> objectsInClipboard = [];

    private void HandleClipboard()
    {
        if (input.DuplicateSelection)
            MeTools.instance.SwitchToPlaceTool(Clone(selection.GetObjects()));
        else if (input.CopySelection || input.CutSelection)
            Copy(cuts: input.CutSelection);
        else if (input.Paste)
            MeTools.instance.SwitchToPlaceTool([.. objectsInClipboard.Where(thing => thing).Select(thing => thing.Clone()).OfType<MapEditorObject>().Select(TakeOut)]);
    }

    private void Copy(bool cuts)
    {
        foreach (var old in objectsInClipboard)
            if (old)
                old.Object.Destroy();
        objectsInClipboard.Clear();
        if (selection.Empty)
            return;
        foreach (var clone in Clone(selection.GetObjects()))
        {
            clone.Transform.SetParent(clipboard.Transform);
            objectsInClipboard.Add(clone);
        }
        if (cuts)
            DeleteSelection(Action.Clone);
    }

    private void HandleDeletion()
    {
        if (input.DeleteSelectedObjects)
            DeleteSelection(Action.Delete);
    }

    /// <summary>The step is recorded first: what it drops from the history may hold the same things, and destroys what is deleted by then.</summary>
    /// <param name="needed">What a thing must allow besides, to go.</param>
    private void DeleteSelection(Action needed)
    {
        var doomed = selection.GetObjects().Where(obj => !obj.IsActionDisabled(Action.Delete) && !obj.IsActionDisabled(needed)).ToArray();
        if (doomed.Length > 0)
            AddUndoableAction(new DeleteAction(new(doomed)));
        foreach (var obj in doomed)
            obj.Delete();
        SetSelection(Selection.empty);
    }

    /// <summary>Takes back and repeats by keys.</summary>
    private void HandleHistory()
    {
        if (input.UndoAction && actionHistory.CanUndo)
        {
            actionHistory.Undo();
            AfterHistory();
        }
        if (input.RedoAction && actionHistory.CanRedo)
        {
            actionHistory.Redo();
            AfterHistory();
        }
    }

    /// <summary>The outlines and lists show what came back or went.</summary>
    private void AfterHistory()
    {
        Changes++;
        SetSelection(selection);
    }

    private static MapEditorObject[] Clone(SelectableObject[] objects) =>
        [.. objects.Where(obj => !obj.IsActionDisabled(Action.Clone)).Select(obj => obj.Get<MapEditorObject>()).OfType<MapEditorObject>().Select(thing => thing.Clone()).OfType<MapEditorObject>()];

    private static MapEditorObject TakeOut(MapEditorObject clone)
    {
        clone.Transform.SetParent(null);
        return clone;
    }
}
