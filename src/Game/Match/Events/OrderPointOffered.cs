namespace Game;

/// <summary>
/// There is a new place to which the player can send his squad. Whoever shows a marker for it calls <see cref="MatchEvents.Take"/>.
/// </summary>
public readonly record struct OrderPointOffered(SquadOrderPoint Point);
