namespace Game;

/// <summary>Something that scripts listen to, and that they may take upon themselves.</summary>
public class ScriptEvent
{
    /// <summary>A listener dealt with it: the caller does nothing more.</summary>
    public bool isConsumed;
}

/// <summary>The same with three things to tell.</summary>
public sealed class ScriptEvent<T1, T2, T3> : ScriptEvent
{
    public event Action<T1, T2, T3>? Raised;

    /// <summary>Tells all listeners; ask <see cref="ScriptEvent.isConsumed"/> right after.</summary>
    public void Invoke(T1 first, T2 second, T3 third)
    {
        isConsumed = false;
        Raised?.Invoke(first, second, third);
    }
}
