namespace Game;

/// <summary>An event with one thing to tell.</summary>
public sealed class ScriptEvent<T> : ScriptEvent
{
    public event Action<T>? Raised;

    /// <summary>Tells all listeners; ask <see cref="ScriptEvent.isConsumed"/> right after.</summary>
    public void Invoke(T subject)
    {
        isConsumed = false;
        Raised?.Invoke(subject);
    }
}
