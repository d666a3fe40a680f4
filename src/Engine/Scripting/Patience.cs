using MoonSharp.Interpreter;

namespace Engine;

/// <summary>
/// Prevents script functions from being called again once they had to be stopped too often, as each time costs a fifth of a second. A function
/// counts as one, whatever in the game calls it and however many objects have it.
/// </summary>
internal sealed class Patience(Script script)
{
    public const int Most = 5;
    /// <summary>Seconds within which <see cref="Most"/> stops are too many: a single slow moment is forgiven.</summary>
    private const float memory = 10;
    private readonly Dictionary<object, (int Count, float First)> stops = [];
    private readonly HashSet<object> leftOut = [];

    public bool HasEndedFor(Closure? function, DynValue[] arguments) => leftOut.Count > 0 && function is not null && leftOut.Contains(PlaceOf(function, arguments));

    /// <summary>Records that a function had to be stopped. Returns true if it will not be called again.</summary>
    public bool EndsWith(Closure? function, DynValue[] arguments)
    {
        if (function is null)
            return false;
        var (place, now) = (PlaceOf(function, arguments), Clock.UnscaledTime);
        var (count, first) = stops.GetValueOrDefault(place, (0, now));
        stops[place] = (count, first) = now - first < memory ? (count + 1, first) : (1, now);
        return count >= Most && leftOut.Add(place);
    }

    public void Begin()
    {
        stops.Clear();
        leftOut.Clear();
    }

    /// <summary>The table of the pack in which a function looks up its names.</summary>
    public static Table? WorldOf(Closure? function)
    {
        for (var i = 0; i < function?.GetUpvaluesCount(); i++)
            if (function.GetUpvalueName(i) == "_ENV")
                return function.GetUpvalue(i).Table;
        return null;
    }

    /// <summary>
    /// The key by which a function is known here: the place of its code. All packs share the function that makes objects of classes; for that
    /// one the key is the class, which is its first argument.
    /// </summary>
    private object PlaceOf(Closure function, DynValue[] arguments) =>
        arguments is [{ Type: DataType.Table, Table: var first }, ..] && ReferenceEquals(WorldOf(function), script.Globals) ? first : function.EntryPointByteCodeLocation;
}
