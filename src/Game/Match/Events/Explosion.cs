namespace Game;

/// <summary>Something has exploded. Nobody was damaged yet.</summary>
public readonly record struct Explosion(Vector3 Point, float Range, Actor? Source);
