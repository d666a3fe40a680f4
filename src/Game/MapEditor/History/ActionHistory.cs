namespace Game;

/// <summary>
/// The steps that can be undone and those that can be redone, the latest last. Old steps are forgotten when there are too many, or too
/// large ones.
/// </summary>
public sealed class ActionHistory
{
    public const int ITEM_LIMIT = 800;
    public const long SIZE_LIMIT = 800L * 1024 * 1024;

    private readonly LinkedList<UndoableAction> undoStack = new(), redoStack = new();

    public bool CanUndo => undoStack.Count > 0;
    public bool CanRedo => redoStack.Count > 0;

    /// <summary>Records a change that was already made.</summary>
    public void Add(UndoableAction action)
    {
        undoStack.AddLast(action);
        // The latest step stays however large it is: whoever deletes his whole map by mistake wants it back.
        for (var size = SizeInBytes(); undoStack.Count > 1 && (undoStack.Count > ITEM_LIMIT || size > SIZE_LIMIT);)
        {
            size -= undoStack.First!.Value.SizeInBytes();
            undoStack.RemoveFirst();
        }
        foreach (var undone in redoStack)
            undone.Discard();
        redoStack.Clear();
    }

    public void Undo() => Move(undoStack, redoStack)?.Undo();
    public void Redo() => Move(redoStack, undoStack)?.Redo();

    public long SizeInBytes() => undoStack.Sum(action => action.SizeInBytes());

    /// <summary>
    /// The latest step if it is of this kind, otherwise null. A change that merely goes on can then be added to it instead of becoming a new step.
    /// </summary>
    public T? TopOfUndoStack<T>() where T : UndoableAction => undoStack.Last?.Value as T;

    private static UndoableAction? Move(LinkedList<UndoableAction> from, LinkedList<UndoableAction> to)
    {
        if (from.Last is not { } last)
            return null;
        from.RemoveLast();
        to.AddLast(last);
        return last.Value;
    }
}
