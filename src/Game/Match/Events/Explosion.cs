namespace Game;

/// <summary>Something blew up. It has not hurt anybody yet.</summary>
public readonly record struct Explosion(Vector3 Point, float Range, Actor? Source);
