namespace Game;

/// <summary>Tells whoever watches a match (a script that drives it, a log) what happens in it.</summary>
public static class MatchEvents
{
    /// <summary>The name of what happened, with its details by name.</summary>
    public static event Action<string, (string Name, object Value)[]>? Happened;

    /// <summary>Announces something. What it is called ("spawn", "kill", "capture", "order", "board", "win") is how watchers ask for it.</summary>
    public static void Raise(string name, params ReadOnlySpan<(string Name, object Value)> details) => Happened?.Invoke(name, details.ToArray());

    [ResetsStatics]
    private static void Reset() => Happened = null;
}
