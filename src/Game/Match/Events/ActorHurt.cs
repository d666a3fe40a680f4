namespace Game;

/// <summary>Somebody lost health or balance. If that was the last of his health, <see cref="ActorDied"/> follows.</summary>
public readonly record struct ActorHurt(Actor Actor, Actor? Source, bool IsByBomb);
