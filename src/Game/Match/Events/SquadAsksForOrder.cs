namespace Game;

/// <summary>A squad has nothing to do. A listener that gives it an order itself calls <see cref="MatchEvents.Take"/>.</summary>
public readonly record struct SquadAsksForOrder(Squad Squad);
