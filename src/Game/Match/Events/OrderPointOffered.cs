namespace Game;

/// <summary>A place where the player can send his squad waits for a sign. Whoever shows it takes it.</summary>
public readonly record struct OrderPointOffered(SquadOrderPoint Point);
