namespace Game;

/// <summary>A new round has begun, over other points.</summary>
public readonly record struct RoundBegan(FlagSet Points);
