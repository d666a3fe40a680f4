using MoonSharp.Interpreter;

namespace Engine;

/// <summary>
/// Leaves out functions of scripts that had to be stopped again and again: each time costs a fifth of a second. A function counts as one,
/// whatever in the game calls it and however many objects have it.
/// </summary>
internal sealed class Patience
{
    public const int Most = 5;
    /// <summary>Seconds in which that must happen: a slow moment comes to everybody.</summary>
    private const float memory = 10;
    private readonly Dictionary<int, (int Count, float First)> stops = [];
    private readonly HashSet<int> leftOut = [];

    public bool HasEndedFor(Closure? function) => leftOut.Count > 0 && function is not null && leftOut.Contains(function.EntryPointByteCodeLocation);

    /// <summary>True when this was once too often.</summary>
    public bool EndsWith(Closure? function)
    {
        if (function is null)
            return false;
        var (place, now) = (function.EntryPointByteCodeLocation, Clock.UnscaledTime);
        var (count, first) = stops.GetValueOrDefault(place, (0, now));
        stops[place] = (count, first) = now - first < memory ? (count + 1, first) : (1, now);
        return count >= Most && leftOut.Add(place);
    }

    public void Begin()
    {
        stops.Clear();
        leftOut.Clear();
    }
}
