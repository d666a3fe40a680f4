namespace Game;

/// <summary>A shot has left its weapon and begins to fly.</summary>
public readonly record struct ProjectileSpawned(Projectile Projectile);
