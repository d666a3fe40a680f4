namespace Game;

/// <summary>Somebody came to life.</summary>
public readonly record struct ActorSpawned(Actor Actor);
