namespace Game;

/// <summary>Tells whoever watches a match (a script that drives it, a log) what happens in it.</summary>
public static class MatchEvents
{
    private static readonly Dictionary<string, int> counts = [];

    /// <summary>The name of what happened, with its details by name.</summary>
    public static event Action<string, (string Name, object Value)[]>? Happened;

    /// <summary>Announces something. What it is called ("spawn", "kill", "capture", "order", "board", "win") is how watchers ask for it.</summary>
    public static void Raise(string name, params ReadOnlySpan<(string Name, object Value)> details)
    {
        counts[name] = Count(name) + 1;
        Happened?.Invoke(name, details.ToArray());
    }

    /// <summary>How often it has happened since the match began.</summary>
    public static int Count(string name) => counts.GetValueOrDefault(name);

    internal static void Forget() => counts.Clear();

    [ResetsStatics]
    private static void Reset()
    {
        counts.Clear();
        Happened = null;
    }
}
