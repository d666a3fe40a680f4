namespace Game;

/// <summary>
/// A change that can be undone. It holds old and new values, never a way to get them. It is made before the change, reads the old values
/// then, and is handed to <see cref="MapEditor.AddUndoableAction"/> once the change is done; only deletions are handed over before.
/// </summary>
public abstract class UndoableAction
{
    public abstract void Undo();
    public abstract void Redo();

    /// <summary>Called when the history drops this step for good: things that only the step kept alive can go.</summary>
    public virtual void Discard() { }

    /// <summary>Roughly how much memory the step takes, for the limit of the history.</summary>
    public abstract long SizeInBytes();
}
