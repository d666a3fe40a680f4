namespace Game;

/// <summary>Something thrown that falls and lies like any other thing.</summary>
public class RigidbodyProjectile : Projectile;
