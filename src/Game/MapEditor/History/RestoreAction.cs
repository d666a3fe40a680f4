namespace Game;

/// <summary>
/// Undoes a drag. It stores the position, rotation or scale of each object before and after the drag, relative to the root of the map, so that they
/// can be restored exactly.
/// </summary>
public abstract class RestoreAction<T> : UndoableAction where T : struct
{
    private readonly SelectableObject[] objects;
    private readonly T[] initial;
    private T[] final = [];

    protected RestoreAction(Selection selection)
    {
        objects = selection.GetObjects();
        initial = Read();
    }

    /// <summary>
    /// Whether the drag has changed any value. If it ended where it began, there is nothing to undo, and only rounding errors are removed.
    /// </summary>
    public bool HasChanged()
    {
        if (!initial.Zip(Read()).All(pair => IsSame(pair.First, pair.Second)))
            return true;
        Write(initial);
        return false;
    }

    public override void Undo()
    {
        final = Read();
        Write(initial);
    }

    public override void Redo() => Write(final);

    public override long SizeInBytes() => (initial.Length + final.Length) * 24 + objects.Length * 32;

    protected abstract T Get(Transform place);
    protected abstract void Set(Transform place, T value);
    /// <summary>Whether two values are equal, apart from rounding errors that add up during a drag.</summary>
    protected abstract bool IsSame(T one, T other);

    protected static bool IsNear(Vector3 one, Vector3 other) => Vector3.DistanceSquared(one, other) < 1e-8f;

    private T[] Read() => Array.ConvertAll(objects, obj => Get(obj.Transform));

    private void Write(T[] values)
    {
        for (var i = 0; i < objects.Length; i++)
            if (objects[i])
                Set(objects[i].Transform, values[i]);
    }
}
