namespace Game;

/// <summary>
/// What the compiler found out about a member that the author of a map can set: those of all classes that are an
/// <see cref="IPropertyContainer"/> or hear of changes. Nobody has to look for members while the editor runs.
/// </summary>
public sealed record EditableMember(string Name, Type Type, Func<object, object?> Get, Action<object, object?> Set)
{
    [ProcessWide]
    private static readonly Dictionary<Type, EditableMember[]> known = [];

    /// <summary>Null for members that only files keep; where they are shown, it is under their own name.</summary>
    public ShowInMapEditorAttribute? Mark { get; init; }
    public (float min, float max)? Range { get; init; }
    public bool IsHidden { get; init; }

    /// <summary>Those of the class itself, marked ones of its bases, and its name.</summary>
    public static EditableMember[] Of(Type type)
    {
        if (known.TryGetValue(type, out var members))
            return members;
        Log.Error($"{type.Name} has nothing that authors of maps can set: it is no {nameof(IPropertyContainer)}");
        return [];
    }

    /// <summary>For the generated code.</summary>
    public static void Register(Type type, EditableMember[] members) => known[type] = members;
}
