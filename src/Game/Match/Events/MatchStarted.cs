namespace Game;

/// <summary>The level is ready, both sides are in it, and the first frame of the match follows.</summary>
public readonly record struct MatchStarted();
