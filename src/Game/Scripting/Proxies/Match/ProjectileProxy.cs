namespace Game;

/// <summary>A shot that flies: a bullet, rocket, shell or bomb.</summary>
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
        public float damage { get => self.configuration.damage; set => self.Lasting.damage = value; }
        public float balanceDamage { get => self.configuration.balanceDamage; set => self.Lasting.balanceDamage = value; }
        public float impactForce { get => self.configuration.impactForce; set => self.Lasting.impactForce = value; }
        public float gravityMultiplier { get => self.configuration.gravityMultiplier; set => self.Lasting.gravityMultiplier = value; }

        /// <summary>
        /// The projectile's settings, for a script that changes them. All projectiles of this kind share them, so the original values are
        /// restored after the match.
        /// </summary>
        private Projectile.Configuration Lasting
        {
            get
            {
                Originals.Remember(self.configuration);
                return self.configuration;
            }
        }
    }
}
