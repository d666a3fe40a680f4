namespace Game;

public partial class Projectile
{
    /// <summary>Settings of a shot: how it flies and what it does to whatever it hits.</summary>
    [SharedRecord, ForAuthors]
    public sealed class Configuration : ILasting
    {
        /// <summary>Speed of the shot, in metres a second.</summary>
        public float speed = 300;
        /// <summary>Seconds after which the shot is gone.</summary>
        public float lifetime = 2;
        /// <summary>
        /// Health that a hit takes, of which a soldier has 100 and the player 200; and balance, without which a soldier falls over.
        /// </summary>
        public float damage = 70, balanceDamage = 60;
        /// <summary>How hard the shot pushes what it meets.</summary>
        public float impactForce = 200;
        /// <summary>Width in metres of the mark that a hit leaves.</summary>
        public float impactDecalSize = 0.2f;
        /// <summary>
        /// Whether the shot goes through things on layer 21. This layer is for things on which soldiers can stand but which need not stop
        /// shots.
        /// </summary>
        public bool passThroughPenetrateLayer = true;
        /// <summary>Whether the shot goes through crates, tents and whatever else has the tag "Piercable".</summary>
        public bool piercing;
        /// <summary>Whether the player hears the shot fly past, at the pitch <see cref="flybyPitch"/>; 1 is usual.</summary>
        public bool makesFlybySound;
        public float flybyPitch = 1;
        /// <summary>Recordings of the shot as it flies past; without them it sounds like a bullet.</summary>
        [ContentName] public string flybySound = "";
        /// <summary>The share of the damage that is left at each distance; the curve ends at <see cref="dropoffEnd"/> metres.</summary>
        public Curve damageDropOff = even;
        public float dropoffEnd = 300;
        /// <summary>How strongly gravity pulls the shot: with 0 it flies straight, with 1 it falls as all things do.</summary>
        public float gravityMultiplier = 1;
        /// <summary>Whether the shot keeps the speed of whoever fires it, as a bomb does.</summary>
        public bool inheritVelocity;
        private static readonly Curve even = Curve.Linear(new(0, 1), new(1, 1));
    }
}
