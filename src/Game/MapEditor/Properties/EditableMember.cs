namespace Game;

/// <summary>
/// A member that the author of a map can set. The compiler lists them for all classes that are an <see cref="IPropertyContainer"/> or an
/// <see cref="IPropertyChangeNotify"/>, so that nobody has to look for members while the editor runs.
/// </summary>
public sealed record EditableMember(string Name, Type Type, Func<object, object?> Get, Action<object, object?> Set)
{
    [ProcessWide]
    private static readonly Dictionary<Type, EditableMember[]> known = [];

    /// <summary>
    /// How the editor shows the member. Null for a member that is only saved in map files; if it is shown all the same, it goes by its name
    /// in the code.
    /// </summary>
    public ShowInMapEditorAttribute? Mark { get; init; }
    public (float min, float max)? Range { get; init; }
    public bool IsHidden { get; init; }

    /// <summary>The members of a class: those that it declares itself, the marked ones of its base classes, and its name.</summary>
    public static EditableMember[] Of(Type type)
    {
        if (known.TryGetValue(type, out var members))
            return members;
        Log.Error($"{type.Name} has nothing that authors of maps can set: it is no {nameof(IPropertyContainer)}");
        return [];
    }

    /// <summary>Adds the members of a class to the list. Generated code calls this.</summary>
    public static void Register(Type type, EditableMember[] members) => known[type] = members;
}
