using System.Runtime.CompilerServices;

namespace Game;

/// <summary>Keeps the script events of an object's widgets, so that a script gets the same event each time it asks.</summary>
public sealed class ScriptEventCache : Component
{
    private readonly Dictionary<(Component, string), ScriptEvent> events = [];

    /// <summary>
    /// The event of that name. When it is asked for the first time, <paramref name="wire"/> ties it to the widget's own event.
    /// </summary>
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
