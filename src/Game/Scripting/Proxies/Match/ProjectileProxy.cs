namespace Game;

/// <summary>A shot on its way.</summary>
[Proxy("Projectile")]
public static class ProjectileProxy
{
    extension(Projectile self)
    {
        public Vector3 velocity { get => self.velocity; set => self.velocity = value; }
        public Actor? source { get => self.source; set => self.source = value; }
        public Weapon? sourceWeapon => self.sourceWeapon;
        public bool isTravellingTowardsPlayer => self.travellingTowardsPlayer;
        public float distanceTravelled => self.travelDistance;
        public float damage { get => self.configuration.damage; set => self.configuration.damage = value; }
        public float balanceDamage { get => self.configuration.balanceDamage; set => self.configuration.balanceDamage = value; }
        public float impactForce { get => self.configuration.impactForce; set => self.configuration.impactForce = value; }
        public float gravityMultiplier { get => self.configuration.gravityMultiplier; set => self.configuration.gravityMultiplier = value; }
    }
}
