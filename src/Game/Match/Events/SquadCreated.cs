namespace Game;

/// <summary>A squad was formed. Its first order follows.</summary>
public readonly record struct SquadCreated(Squad Squad);
