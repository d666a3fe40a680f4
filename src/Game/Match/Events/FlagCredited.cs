namespace Game;

/// <summary>Somebody gets the credit for a captured flag: he stood at it when his side took it.</summary>
public readonly record struct FlagCredited(Actor Actor);
