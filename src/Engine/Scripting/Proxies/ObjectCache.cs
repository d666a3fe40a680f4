using System.Runtime.CompilerServices;
using MoonSharp.Interpreter;

namespace Engine;

/// <summary>
/// Sees to it that one object always meets scripts as one and the same value of a type: they compare such values and keep them as keys.
/// It keeps no object alive.
/// </summary>
public sealed class ObjectCache
{
    private readonly ConditionalWeakTable<object, DynValue> known = [];

    public DynValue? Get(object value) => known.TryGetValue(value, out var proxy) ? proxy : null;

    public void Add(object value, DynValue proxy) => known.AddOrUpdate(value, proxy);

    /// <summary>Forgets destroyed objects that somebody still holds: no script will be handed one again.</summary>
    public void Clean()
    {
        foreach (var (value, _) in known)
            if (CanRemove(value))
                known.Remove(value);
    }

    public static bool CanRemove(object? value) => value is null or EngineObject { IsAlive: false };
}
