namespace Game;

/// <summary>Something thrown that bounces and goes off after a while.</summary>
public class GrenadeProjectile : Projectile;
