namespace Game;

/// <summary>The match is decided, by victory or surrender.</summary>
public readonly record struct MatchWon(int Winner);
