using MoonSharp.Interpreter;

namespace Game;

/// <summary>The event or the changed value because of which a method is called at this moment.</summary>
[Proxy("CurrentEvent")]
public static class WCurrentEventProxy
{
    /// <summary>The data that was given when the listener or monitor was added.</summary>
    public static DynValue listenerData => ValueMonitor.invokingMonitor?.monitorData ?? ScriptEvent.Current?.GetCurrentInvokingListenerData() ?? DynValue.Nil;
    public static bool isConsumed => ScriptEvent.Current is { isConsumed: true };
    /// <summary>Says that the script deals with the event: the game leaves out what it would have done.</summary>
    public static void Consume() => ScriptEvent.Current?.Consume();
}
