/*
 * Undo only switches the placed objects off, so that Redo can bring back the same instances.
 */
namespace Game;

/// <summary>Undoes the placing of objects on the map.</summary>
public sealed class PlaceAction(MapEditorObject[] editorObjects) : UndoableAction
{
    public override void Undo() => ForEach(thing => thing.Delete());
    public override void Redo() => ForEach(thing => thing.Undelete());
    public override void Discard() => ForEach(thing => thing.Destroy());
    public override long SizeInBytes() => editorObjects.Length * DeleteAction.SIZE_OF_OBJECT;

    /// <summary>
    /// Skips objects that were destroyed in the meantime, since the array still refers to them.
    /// </summary>
    private void ForEach(Action<MapEditorObject> act)
    {
        foreach (var thing in editorObjects)
            if (thing)
                act(thing);
    }
}
