using MoonSharp.Interpreter;

namespace Engine;

/// <summary>
/// Leaves out functions of scripts that had to be stopped again and again: each time costs a fifth of a second. A function counts as one,
/// whatever in the game calls it and however many objects have it.
/// </summary>
internal sealed class Patience(Script script)
{
    public const int Most = 5;
    /// <summary>Seconds in which that must happen: a slow moment comes to everybody.</summary>
    private const float memory = 10;
    private readonly Dictionary<object, (int Count, float First)> stops = [];
    private readonly HashSet<object> leftOut = [];

    public bool HasEndedFor(Closure? function, DynValue[] arguments) => leftOut.Count > 0 && function is not null && leftOut.Contains(PlaceOf(function, arguments));

    /// <summary>True when this was once too often.</summary>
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

    /// <summary>That of a pack, in which its functions find their names.</summary>
    public static Table? WorldOf(Closure? function)
    {
        for (var i = 0; i < function?.GetUpvaluesCount(); i++)
            if (function.GetUpvalueName(i) == "_ENV")
                return function.GetUpvalue(i).Table;
        return null;
    }

    /// <summary>Where the function begins. All packs share that which makes objects of classes: there the class counts, which comes first.</summary>
    private object PlaceOf(Closure function, DynValue[] arguments) =>
        arguments is [{ Type: DataType.Table, Table: var first }, ..] && ReferenceEquals(WorldOf(function), script.Globals) ? first : function.EntryPointByteCodeLocation;
}
