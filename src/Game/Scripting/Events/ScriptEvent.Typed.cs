namespace Game;

/// <summary>An event that hands its listeners one value.</summary>
public sealed class ScriptEvent<T> : ScriptEvent
{
    /// <summary>
    /// Tells all listeners. <see cref="ScriptEvent.isConsumed"/> says right afterwards whether one of them dealt with it.
    /// </summary>
    public void Invoke(T subject)
    {
        isConsumed = false;
        if (HasListeners)
            InvokeScripts(subject);
    }
}

/// <summary>An event that hands its listeners two values.</summary>
public sealed class ScriptEvent<T1, T2> : ScriptEvent
{
    public void Invoke(T1 first, T2 second)
    {
        isConsumed = false;
        if (HasListeners)
            InvokeScripts(first, second);
    }
}

/// <summary>An event that hands its listeners three values.</summary>
public sealed class ScriptEvent<T1, T2, T3> : ScriptEvent
{
    public void Invoke(T1 first, T2 second, T3 third)
    {
        isConsumed = false;
        if (HasListeners)
            InvokeScripts(first, second, third);
    }
}
