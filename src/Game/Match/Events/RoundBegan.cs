namespace Game;

/// <summary>A new round has begun, in which the sides fight over another set of capture points.</summary>
public readonly record struct RoundBegan(FlagSet Points);
