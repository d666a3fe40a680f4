namespace Game;

/// <summary>A soldier gets the credit for a captured flag, because he stood at it when his side took it.</summary>
public readonly record struct FlagCredited(Actor Actor);
