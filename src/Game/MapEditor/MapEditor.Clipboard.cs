namespace Game;

/// <summary>Copies, cuts, pastes and deletes things; undoes and redoes changes.</summary>
public sealed partial class MapEditor
{
    /// <summary>The parent of the copies of what was cut or copied. It is inactive, and so is all that lies in it.</summary>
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

    /// <summary>
    /// Deletes the selected things, after recording the undo step. In the other order they could be lost for good: a new step discards the
    /// steps that were taken back, and destroys those of their things that are deleted at that moment.
    /// </summary>
    /// <param name="needed">Things that do not allow this action are left out, too. To cut a thing, it must also be possible to clone it.</param>
    private void DeleteSelection(Action needed)
    {
        var doomed = selection.GetObjects().Where(obj => !obj.IsActionDisabled(Action.Delete) && !obj.IsActionDisabled(needed)).ToArray();
        if (doomed.Length > 0)
            AddUndoableAction(new DeleteAction(new(doomed)));
        foreach (var obj in doomed)
            obj.Delete();
        SetSelection(Selection.empty);
    }

    /// <summary>Undoes and redoes by keys.</summary>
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

    /// <summary>Refreshes outlines and lists after an undo or redo, since things may have come back or gone.</summary>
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
