namespace Game;

/// <summary>The battle moves to other points.</summary>
public readonly record struct RoundBegan(FlagSet Points);
