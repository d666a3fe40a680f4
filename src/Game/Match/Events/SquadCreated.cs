namespace Game;

/// <summary>A squad came together. Its first order follows.</summary>
public readonly record struct SquadCreated(Squad Squad);
