namespace Game;

/// <summary>Somebody appeared in the battle, alive: for the first time or after his death.</summary>
public readonly record struct ActorSpawned(Actor Actor);
