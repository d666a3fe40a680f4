namespace Game;

/// <summary>A shot left its weapon and begins to fly.</summary>
public readonly record struct ProjectileSpawned(Projectile Projectile);
