namespace Game;

/// <summary>A squad got an order.</summary>
public readonly record struct SquadGotOrder(Squad Squad, Order Order);
