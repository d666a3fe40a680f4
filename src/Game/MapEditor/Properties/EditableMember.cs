namespace Game;

/// <summary>
/// A member that map authors can set. A source generator lists these for every class that implements <see cref="IPropertyContainer"/> or
/// <see cref="IPropertyChangeNotify"/>, so that the editor needs no reflection.
/// </summary>
public sealed record EditableMember(string Name, Type Type, Func<object, object?> Get, Action<object, object?> Set)
{
    [ProcessWide]
    private static readonly Dictionary<Type, EditableMember[]> known = [];

    /// <summary>
    /// How the editor shows the member. Null for a member without a <see cref="ShowInMapEditorAttribute"/>: it is saved in map files, but not
    /// listed with an object's settings.
    /// </summary>
    public ShowInMapEditorAttribute? Mark { get; init; }
    public (float min, float max)? Range { get; init; }
    public bool IsHidden { get; init; }

    /// <summary>
    /// The editable members of a class: those that it declares itself, the marked ones of its base classes, and the one called "Name".
    /// </summary>
    public static EditableMember[] Of(Type type)
    {
        if (known.TryGetValue(type, out var members))
            return members;
        Log.Error($"{type.Name} has nothing that authors of maps can set: it is no {nameof(IPropertyContainer)}");
        return [];
    }

    /// <summary>Registers the editable members of a class. Generated code calls this.</summary>
    public static void Register(Type type, EditableMember[] members) => known[type] = members;
}
