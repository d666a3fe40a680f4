namespace Game;

/// <summary>Anything with seats, including turrets. Its weapons belong to its seats.</summary>
[Proxy("Vehicle")]
public static class VehicleProxy
{
    extension(Vehicle self)
    {
        public string name => self.name;
        /// <summary>The side whose soldiers sit in the vehicle; −1 if it is empty.</summary>
        public int team => self.ownerTeam;
        public List<Seat> seats => self.seats;
        public Actor? driver => self.Driver();
        public Rigidbody? rigidbody => self.rigidbody;
        /// <summary>The vehicle's health. Changing it neither sets the vehicle on fire nor destroys it; use Damage for that.</summary>
        public float health { get => self.health; set => self.health = value; }
        public float maxHealth { get => self.maxHealth; set => self.maxHealth = value; }
        public float playerDistance => self.playerDistance;
        /// <summary>How many metres others keep away from the vehicle.</summary>
        public float avoidanceRadius => self.GetAvoidanceCoarseRadius();
        public bool isDead => self.dead;
        public bool isBurning => self.burning;
        public bool isTurret => self.isTurret;
        public bool isCar => self is ArcadeCar;
        public bool isBoat => self is Boat;
        public bool isHelicopter => self is Helicopter;
        public bool isAirplane => self is Plane;
        public bool isEmpty => self.IsEmpty();
        public bool isFull => self.IsFull();
        public bool isInWater => self.IsInWater();
        public bool hasDriver => self.HasDriver();
        public bool hasCountermeasures => self.hasCountermeasures;
        public bool canSeePlayer => self.canSeePlayer;
        public bool playerIsInside => self.playerIsInside;
        public bool isBeingLocked => self.IsBeingLocked();
        public bool isTrackedByMissile => self.IsBeingTrackedByMissile();
        public IEnumerable<Projectile> GetTrackingMissiles() => self.trackingMissiles;
        public void Damage(Actor? source, float amount) => self.Damage(source, amount);
        /// <summary>Repairs the vehicle. Returns false if it was not damaged.</summary>
        public bool Repair(float amount) => self.Repair(amount);
        public Seat? GetEmptySeat(bool allowDriverSeat) => self.GetEmptySeat(allowDriverSeat);
    }
}
