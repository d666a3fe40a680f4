namespace Game;

/// <summary>A place of the level that belongs to a side and where its soldiers come to life.</summary>
public partial class SpawnPoint : Component
{
    public enum Team { Neutral = -1, Blue, Red }
    public enum DefenseStrategy { Default, NeverAutoDefend, AlwaysAutoDefend, AlwaysManTurrets }

    public Team defaultOwner = Team.Neutral;
    /// <summary>−1 is nobody's.</summary>
    public int owner = -1;
    public string shortName = "SPAWN";
    /// <summary>Its children mark the places where soldiers appear.</summary>
    public Transform? spawnpointContainer;
    public float protectRange = 60;
    public DefenseStrategy defenseStrategy;
    public VehicleFilter vehicleFilter = new();
    /// <summary>Left out of the count of flags.</summary>
    public bool isGhostSpawn;
    public readonly List<SpawnPoint> allNeighbors = [], outgoingNeighbors = [], incomingNeighbors = [];
    public readonly List<VehicleSpawner> vehicleSpawners = [];
    public readonly List<TurretSpawner> turretSpawners = [];

    /// <summary>Takes the spawners, turrets and cover around it into its care.</summary>
    public void FindNearbyStuff() { }
    public void FindCoverPoints() { }

    /// <param name="initialOwner">True while the starting owners are handed out, false for a capture.</param>
    public virtual void SetOwner(int team, bool initialOwner) => owner = team;

    public void SetGhost(bool isGhost) => isGhostSpawn = isGhost;

    public virtual Vector3 GetSpawnPosition() => spawnpointContainer && spawnpointContainer.Children.Count > 0
        ? Dice.Game.Pick(spawnpointContainer.Children).Position
        : Transform.Position;

    public virtual Vector3 RandomPatrolPosition() => GetSpawnPosition();
    public virtual bool IsSafe() => true;
    public virtual bool IsFrontLine() => outgoingNeighbors.Exists(neighbor => neighbor.owner != owner);
    public virtual float GetCaptureRange() => 0;
    public virtual bool IsInsideCaptureRange(Vector3 position) => false;

    /// <param name="passengers">−1 for any number.</param>
    public Vehicle? GetAvailableVehicle(VehicleFilter filter, int passengers = -1) => null;
    public Vehicle? GetAvailableRoamingVehicle() => null;
}
