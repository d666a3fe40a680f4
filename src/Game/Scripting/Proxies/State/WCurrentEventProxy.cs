using MoonSharp.Interpreter;

namespace Game;

/// <summary>The event or value of which a method is hearing at this moment.</summary>
[Proxy("CurrentEvent")]
public static class WCurrentEventProxy
{
    /// <summary>What was given when the listener or monitor was added.</summary>
    public static DynValue listenerData => ValueMonitor.invokingMonitor?.monitorData ?? ScriptEvent.Current?.GetCurrentInvokingListenerData() ?? DynValue.Nil;
    public static bool isConsumed => ScriptEvent.Current is { isConsumed: true };
    /// <summary>Says that the script deals with it: the game leaves out what would have followed.</summary>
    public static void Consume() => ScriptEvent.Current?.Consume();
}
