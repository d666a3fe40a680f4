using System.Runtime.CompilerServices;
using MoonSharp.Interpreter;

namespace Engine;

/// <summary>
/// Makes sure that scripts always get the same value for the same object, since they compare these values and use them as keys of tables. It
/// does not keep objects alive.
/// </summary>
public sealed class ObjectCache
{
    private readonly ConditionalWeakTable<object, DynValue> known = [];

    public DynValue? Get(object value) => known.TryGetValue(value, out var proxy) ? proxy : null;

    public void Add(object value, DynValue proxy) => known.AddOrUpdate(value, proxy);

    /// <summary>Forgets objects that were destroyed but are still held by somebody: scripts never get them again.</summary>
    public void Clean()
    {
        foreach (var (value, _) in known)
            if (CanRemove(value))
                known.Remove(value);
    }

    public static bool CanRemove(object? value) => value is null or EngineObject { IsAlive: false };
}
