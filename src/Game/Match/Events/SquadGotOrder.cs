namespace Game;

/// <summary>A squad was told what to do.</summary>
public readonly record struct SquadGotOrder(Squad Squad, Order Order);
