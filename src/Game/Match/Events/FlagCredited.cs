namespace Game;

/// <summary>Somebody stood at a flag when his side took it.</summary>
public readonly record struct FlagCredited(Actor Actor);
