using MoonSharp.Interpreter;

namespace Game;

/// <summary>The event or change of a value that a method of a script is reacting to right now.</summary>
[Proxy("CurrentEvent")]
public static class WCurrentEventProxy
{
    /// <summary>The data that was passed when the listener or monitor was added.</summary>
    public static DynValue listenerData => ValueMonitor.invokingMonitor?.monitorData ?? ScriptEvent.Current?.GetCurrentInvokingListenerData() ?? DynValue.Nil;
    public static bool isConsumed => ScriptEvent.Current is { isConsumed: true };
    /// <summary>Marks the event as handled by the script, so that the game does not react to it in its usual way.</summary>
    public static void Consume() => ScriptEvent.Current?.Consume();
}
