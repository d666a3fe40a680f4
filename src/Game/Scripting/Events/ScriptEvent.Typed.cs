namespace Game;

/// <summary>An event with one thing to tell.</summary>
public sealed class ScriptEvent<T> : ScriptEvent
{
    /// <summary>Tells all listeners; ask <see cref="ScriptEvent.isConsumed"/> right after.</summary>
    public void Invoke(T subject)
    {
        isConsumed = false;
        if (HasListeners)
            InvokeScripts(subject);
    }
}

/// <summary>The same with two things to tell.</summary>
public sealed class ScriptEvent<T1, T2> : ScriptEvent
{
    public void Invoke(T1 first, T2 second)
    {
        isConsumed = false;
        if (HasListeners)
            InvokeScripts(first, second);
    }
}

/// <summary>The same with three things to tell.</summary>
public sealed class ScriptEvent<T1, T2, T3> : ScriptEvent
{
    public void Invoke(T1 first, T2 second, T3 third)
    {
        isConsumed = false;
        if (HasListeners)
            InvokeScripts(first, second, third);
    }
}
