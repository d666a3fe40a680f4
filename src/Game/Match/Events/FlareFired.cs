namespace Game;

/// <summary>Somebody has called for help with a signal flare.</summary>
public readonly record struct FlareFired(Actor Actor);
