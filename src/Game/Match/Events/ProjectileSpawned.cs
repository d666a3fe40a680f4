namespace Game;

/// <summary>A projectile was fired and begins to fly.</summary>
public readonly record struct ProjectileSpawned(Projectile Projectile);
