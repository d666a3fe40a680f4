namespace Engine;

/// <summary>
/// What the generated code knows about a component type: how to make one, set its fields from a template and copy them. Templates find
/// component types here, by class name, and nowhere else.
/// </summary>
[ProcessWide]
public abstract class ComponentKind
{
    private static readonly Dictionary<string, Func<ComponentKind>> makers = [];
    private static readonly Dictionary<string, ComponentKind> byName = [];

    public abstract string Name { get; }
    public abstract Type Type { get; }
    /// <summary>
    /// Whether the component is a service: the game has exactly one, which other code finds by its type. Packs cannot bring such a component.
    /// </summary>
    public abstract bool IsService { get; }
    /// <summary>What the page for authors says about the component; null if it is not meant for authors of maps and packs.</summary>
    public virtual ComponentHelp? Help => null;
    public abstract Component Make();

    /// <summary>Sets a field from a template. False when the type has no such field.</summary>
    public abstract bool Set(Component target, string field, FieldValue value);

    public abstract void Copy(Component from, Component to);

    /// <summary>
    /// The name of the first field that must be filled, since it is declared as never null, but is still empty; null if there is none.
    /// </summary>
    public virtual string? Missing(Component component) => null;

    public static IEnumerable<string> Names => makers.Keys;

    public static void Register(string name, Func<ComponentKind> kind)
    {
        if (!makers.TryAdd(name, kind))
            throw new InvalidOperationException($"Two component classes are called {name}; templates could not tell them apart");
    }

    public static ComponentKind? Find(string name)
    {
        if (byName.TryGetValue(name, out var kind))
            return kind;
        return makers.TryGetValue(name, out var make) ? byName[name] = make() : null;
    }

    /// <summary>The generated code for a type; null for types that no other class can reach, such as private and generic ones.</summary>
    public static ComponentKind? Of(Type type)
    {
        var name = type.Name;
        for (var outer = type.DeclaringType; outer is not null; outer = outer.DeclaringType)
            name = $"{outer.Name}.{name}";
        return Find(name) is { } kind && kind.Type == type ? kind : null;
    }
}
