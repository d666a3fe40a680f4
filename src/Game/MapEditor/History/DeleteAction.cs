/*
 * Undo and redo switch the same objects on and off, so nothing is built anew, and the selection is
 * set to match.
 */
namespace Game;

/// <summary>Undoes a deletion. Deleted objects are only switched off, and this switches them on again.</summary>
public sealed class DeleteAction(Selection selection) : UndoableAction
{
    internal const long SIZE_OF_OBJECT = 262144;

    private readonly MapEditor editor = MapEditor.instance!;

    public override void Undo()
    {
        foreach (var obj in Deletable())
            obj.Undelete();
        editor.SetSelection(selection);
    }

    public override void Redo()
    {
        foreach (var obj in Deletable())
            obj.Delete();
        editor.SetSelection(selection.RemoveDestroyed());
    }

    /// <summary>
    /// A step dropped from the redo stack was undone before, so its objects are back on the map;
    /// only those still deleted are destroyed.
    /// </summary>
    public override void Discard()
    {
        foreach (var obj in Deletable())
            if (obj.IsDeleted())
                obj.Destroy();
    }

    /// <summary>
    /// 3200 objects reach the history's limit of 800 MiB.
    /// </summary>
    public override long SizeInBytes() => selection.GetLength() * SIZE_OF_OBJECT;

    private IEnumerable<SelectableObject> Deletable() => selection.GetObjects().Where(obj => obj && !obj.IsActionDisabled(MapEditor.Action.Delete));
}
