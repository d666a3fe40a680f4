namespace Game;

/// <summary>
/// The names of a network's callbacks by what they mean, and what is made of each. An empty name is never called; <paramref name="Others"/>
/// only go into the log.
/// </summary>
public sealed record AdCallbacks(string Show, string Close, string Complete, string LoadFailed, string LoadOk, params string[] Others)
{
    /// <summary>
    /// The callback with which the network says that the player has skipped the advertisement, which then counts as watched. With
    /// <see cref="Skipped"/> it does not.
    /// </summary>
    public string SkipAsComplete { get; init; } = "";
    public string Skipped { get; init; } = "";

    public string ShowSays { get; init; } = "ADVIDEO_SHOW";
    public string CompleteSays { get; init; } = "ADVideoComplete";
    public string SkippedSays { get; init; } = "TTnSkipped";
    /// <summary>
    /// The message that is passed on when nothing could be loaded. Where <see cref="PassesReason"/> is on, the network's own reason
    /// follows.
    /// </summary>
    public string FailSays { get; init; } = "ADVideoLoadFail";
    public bool PassesReason { get; init; }
    /// <summary>Whether somebody who has watched to the end gets a reward when it closes.</summary>
    public bool Rewards { get; init; }
    public bool TellsClose { get; init; } = true;
    public bool TellsLoadOk { get; init; }
}
