namespace Game;

public partial class Projectile
{
    /// <summary>How a shot flies and what it does.</summary>
    [SharedRecord, ForAuthors]
    public sealed class Configuration : ILasting
    {
        /// <summary>Metres a second.</summary>
        public float speed = 300;
        /// <summary>Seconds after which the shot is gone.</summary>
        public float lifetime = 2;
        /// <summary>Health that it takes, of which a soldier has 100 and the player 200; and balance, without which a soldier falls over.</summary>
        public float damage = 70, balanceDamage = 60;
        /// <summary>How hard it pushes what it meets.</summary>
        public float impactForce = 200;
        /// <summary>Metres across of the mark that it leaves.</summary>
        public float impactDecalSize = 0.2f;
        /// <summary>Things on layer 21 do not stop it.</summary>
        public bool passThroughPenetrateLayer = true;
        /// <summary>It goes through crates, tents and whatever else has the tag "Piercable".</summary>
        public bool piercing;
        /// <summary>The player hears it fly past, at the pitch <see cref="flybyPitch"/>; 1 is usual.</summary>
        public bool makesFlybySound;
        public float flybyPitch = 1;
        /// <summary>Recordings of it as it passes; without them it sounds like a bullet.</summary>
        [ContentName] public string flybySound = "";
        /// <summary>Share of the damage that is left along the way, and the metres at which that curve ends.</summary>
        public Curve damageDropOff = even;
        public float dropoffEnd = 300;
        /// <summary>0 flies straight, 1 falls as all things do.</summary>
        public float gravityMultiplier = 1;
        /// <summary>It keeps the speed of whoever fires it, as a bomb does.</summary>
        public bool inheritVelocity;
        private static readonly Curve even = Curve.Linear(new(0, 1), new(1, 1));
    }
}
