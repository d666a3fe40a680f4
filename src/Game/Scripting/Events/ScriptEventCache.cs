using System.Runtime.CompilerServices;

namespace Game;

/// <summary>Keeps the events of an object's widgets: one for scripts for each of the engine's, however often scripts ask for it.</summary>
public sealed class ScriptEventCache : Component
{
    private readonly Dictionary<(Component, string), ScriptEvent> events = [];

    /// <summary>The event of that name, which <paramref name="wire"/> ties to the widget's own when it is asked for the first time.</summary>
    public static T GetOrCreateEvent<T>(Component widget, Action<T> wire, [CallerMemberName] string name = "") where T : ScriptEvent, new()
    {
        var cache = widget.Get<ScriptEventCache>() is { IsAlive: true } known ? known : widget.Object.Add<ScriptEventCache>();
        if (cache.events.TryGetValue((widget, name), out var found))
            return (T)found;
        var made = new T();
        wire(made);
        cache.events[(widget, name)] = made;
        return made;
    }
}
