using MoonSharp.Interpreter;

namespace Game;

/// <summary>
/// Something that happens in the game, for scripts to listen to. A listener may consume it, to act in the game's place. Listeners are removed
/// when their scripts end.
/// </summary>
public class ScriptEvent
{
    /// <summary>The events whose listeners run at this moment, the innermost last.</summary>
    private static readonly Stack<ScriptEvent> callStack = new();

    private readonly List<EventListener> eventListeners = [];
    private EventListener? invokingListener;
    /// <summary>
    /// Whether a listener consumed the event in the call under way. Calls can nest, when a listener makes the same thing happen again: each
    /// has its own answer.
    /// </summary>
    private bool isTaken;

    /// <summary>
    /// Whether a listener consumed the event, so that the caller does nothing more. Scripts and callers read this; <see cref="isTaken"/>
    /// keeps the answers of nested calls apart.
    /// </summary>
    public bool isConsumed;

    private sealed record EventListener(ScriptedBehaviour Script, string MethodName, DynValue Data);

    public static ScriptEvent? Current => callStack.TryPeek(out var innermost) ? innermost : null;

    public bool HasListeners => eventListeners.Count > 0;

    /// <summary>Calls the method whenever this event happens. Adding the same listener again changes nothing.</summary>
    public void AddListener(ScriptedBehaviour script, string methodName, DynValue data)
    {
        if (!script.HasMethod(methodName))
            throw new ScriptRuntimeException($"cannot find method '{methodName}'");
        RemoveInvalidListeners();
        if (!eventListeners.Exists(known => known.Script == script && known.MethodName == methodName))
        {
            eventListeners.Add(new(script, methodName, data));
            script.Hears(this);
        }
    }

    public void RemoveListener(ScriptedBehaviour script, string methodName)
    {
        var at = eventListeners.FindIndex(known => known.Script == script && known.MethodName == methodName);
        if (at >= 0)
            eventListeners.RemoveAt(at);
    }

    public void RemoveInvalidListeners() => eventListeners.RemoveAll(static known => !known.Script);

    public void Consume() => isConsumed = isTaken = true;

    /// <summary>Data that the running listener was added with. Its method reads it as CurrentEvent.listenerData.</summary>
    public DynValue GetCurrentInvokingListenerData() => invokingListener?.Data ?? DynValue.Nil;

    /// <summary>Tells all listeners in the order in which they were added. Listeners may be added and removed meanwhile.</summary>
    protected void InvokeScripts(params ReadOnlySpan<object?> arguments)
    {
        RemoveInvalidListeners();
        if (eventListeners.Count == 0)
            return;
        var (outer, monitor, wasTaken) = (invokingListener, ValueMonitor.invokingMonitor, isTaken);
        isTaken = false;
        ValueMonitor.invokingMonitor = null;        // the data of listeners comes first, even if a monitor's method raised this event
        callStack.Push(this);
        try
        {
            foreach (var listener in eventListeners.ToArray())
                if (listener.Script)
                {
                    (invokingListener, isConsumed) = (listener, isTaken);
                    listener.Script.Call(listener.MethodName, arguments);
                }
        }
        finally
        {
            callStack.Pop();
            (invokingListener, ValueMonitor.invokingMonitor) = (outer, monitor);
            (isConsumed, isTaken) = (isTaken, wasTaken);
        }
    }

    [ResetsStatics]
    private static void Reset() => callStack.Clear();
}
