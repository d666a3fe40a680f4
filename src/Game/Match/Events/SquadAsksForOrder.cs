namespace Game;

/// <summary>A squad has nothing to do. A listener may take it: then he gives the order.</summary>
public readonly record struct SquadAsksForOrder(Squad Squad);
