namespace Game;

/// <summary>The level stands, both sides are in it, and the first frame of the match follows.</summary>
public readonly record struct MatchStarted();
