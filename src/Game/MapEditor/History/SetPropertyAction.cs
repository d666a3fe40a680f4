namespace Game;

/// <summary>A change of a setting that can be undone, for one object or for several that had different values before.</summary>
public sealed class SetPropertyAction(PropertyBinding property, object? newValue) : UndoableAction
{
    public readonly PropertyBinding property = property;
    /// <summary>The latest value. While a slider is dragged, this value changes, instead of a new step being added each time.</summary>
    public object? newValue = newValue;
    private readonly object?[] oldValues = property.GetValues();

    public override void Undo() => property.SetValues(oldValues);
    public override void Redo() => property.SetValue(newValue);
    public override long SizeInBytes() => 100;
}
