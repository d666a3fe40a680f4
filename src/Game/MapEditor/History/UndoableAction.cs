namespace Game;

/// <summary>
/// A change that can be undone. It stores the old and the new values themselves, not functions that find them. Create it before the change,
/// so that it can read the old values, and pass it to <see cref="MapEditor.AddUndoableAction"/> after the change; only deletions are passed
/// before.
/// </summary>
public abstract class UndoableAction
{
    public abstract void Undo();
    public abstract void Redo();

    /// <summary>Called when the history drops this step for good. Objects that were kept only for this step can be destroyed now.</summary>
    public virtual void Discard() { }

    /// <summary>Roughly how much memory the step takes, for the limit of the history.</summary>
    public abstract long SizeInBytes();
}
