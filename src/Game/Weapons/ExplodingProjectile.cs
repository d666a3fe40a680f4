namespace Game;

/// <summary>A shot that ends in a blast.</summary>
public class ExplodingProjectile : Projectile
{
    public ExplosionConfiguration explosionConfiguration = new();

    /// <summary>How far a blast reaches and what it does there.</summary>
    public sealed class ExplosionConfiguration
    {
        public float damage = 300, balanceDamage = 300, infantryDamageMultiplier = 1, force = 500;
        public float damageRange = 6, balanceRange = 9;
        /// <summary>Share of the damage over the way to the edge.</summary>
        public Curve damageFalloff = Curve.Linear(new(0, 1), new(1, 0)), balanceFalloff = Curve.Linear(new(0, 1), new(1, 0));
    }
}
