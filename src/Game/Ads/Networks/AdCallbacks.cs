namespace Game;

/// <summary>
/// What a network calls back, by what it means, and what is made of it. An empty name is never called; <paramref name="Others"/> are only
/// written down.
/// </summary>
public sealed record AdCallbacks(string Show, string Close, string Complete, string LoadFailed, string LoadOk, params string[] Others)
{
    /// <summary>Skipped by the player, which counts as watched, or does not.</summary>
    public string SkipAsComplete { get; init; } = "";
    public string Skipped { get; init; } = "";

    public string ShowSays { get; init; } = "ADVIDEO_SHOW";
    public string CompleteSays { get; init; } = "ADVideoComplete";
    public string SkippedSays { get; init; } = "TTnSkipped";
    /// <summary>Before what the network itself says about a failure, where <see cref="PassesReason"/> is on.</summary>
    public string FailSays { get; init; } = "ADVideoLoadFail";
    public bool PassesReason { get; init; }
    /// <summary>Whoever watched to the end gets something when it closes.</summary>
    public bool Rewards { get; init; }
    public bool TellsClose { get; init; } = true;
    public bool TellsLoadOk { get; init; }
}
