namespace Game;

/// <summary>
/// The names under which an advertising network reports its events, and how the game reacts to each. An empty name stands for an event that
/// the network never reports; those in <paramref name="Others"/> are only logged.
/// </summary>
public sealed record AdCallbacks(string Show, string Close, string Complete, string LoadFailed, string LoadOk, params string[] Others)
{
    /// <summary>
    /// The name under which the network reports that the player skipped an advertisement, if that counts as watched. If it doesn't, the name
    /// is in <see cref="Skipped"/> instead.
    /// </summary>
    public string SkipAsComplete { get; init; } = "";
    public string Skipped { get; init; } = "";

    public string ShowSays { get; init; } = "ADVIDEO_SHOW";
    public string CompleteSays { get; init; } = "ADVideoComplete";
    public string SkippedSays { get; init; } = "TTnSkipped";
    /// <summary>
    /// The message that the game passes on when no advertisement could be loaded. If <see cref="PassesReason"/> is set, the network's own
    /// reason is appended.
    /// </summary>
    public string FailSays { get; init; } = "ADVideoLoadFail";
    public bool PassesReason { get; init; }
    /// <summary>Whether the player gets a reward when he closes an advertisement that he has watched to the end.</summary>
    public bool Rewards { get; init; }
    public bool TellsClose { get; init; } = true;
    public bool TellsLoadOk { get; init; }
}
