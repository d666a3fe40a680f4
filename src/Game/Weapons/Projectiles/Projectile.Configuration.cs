namespace Game;

public partial class Projectile
{
    /// <summary>How a shot flies and what it does; seconds, metres, metres a second.</summary>
    [SharedRecord]
    public sealed class Configuration : ILasting
    {
        public float speed = 300, impactForce = 200, lifetime = 2;
        public float damage = 70, balanceDamage = 60;
        public float impactDecalSize = 0.2f;
        public bool passThroughPenetrateLayer = true, piercing, makesFlybySound;
        public float flybyPitch = 1;
        /// <summary>Recordings of it as it passes; without them it sounds like a bullet.</summary>
        [ContentName] public string flybySound = "";
        /// <summary>Metres at which the curve of the damage ends.</summary>
        public float dropoffEnd = 300;
        public Curve damageDropOff = even;
        public float gravityMultiplier = 1;
        public bool inheritVelocity;
        private static readonly Curve even = Curve.Linear(new(0, 1), new(1, 1));
    }
}
