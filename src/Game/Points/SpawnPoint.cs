namespace Game;

/// <summary>
/// A point of the level that belongs to a side, and where its soldiers spawn. Neighbouring points are linked, and the battle moves from one to the
/// next. The vehicles, turrets, cover and landing zones around a point belong to it.
/// </summary>
public partial class SpawnPoint : Component
{
    public enum Team { Neutral = -1, Blue, Red }
    public enum DefenseStrategy { Default, NeverAutoDefend, AlwaysAutoDefend, AlwaysManTurrets }

    /// <summary>
    /// Plays animations of parts of the level when the point gets a new owner, with a different clip for each side. Nothing is played for a clip
    /// without a name.
    /// </summary>
    public sealed class CaptureAnimation
    {
        public SimpleClipPlayer[] animators = [];
        public string neutralCapturedAnimation = "", blueCapturedAnimation = "", redCapturedAnimation = "";
    }

    public Team defaultOwner = Team.Neutral;
    /// <summary>The side that owns the point; −1 for nobody.</summary>
    [State] public int owner = -1;
    public string shortName = "SPAWN";
    /// <summary>The object whose children mark the positions where soldiers spawn.</summary>
    public Transform? spawnpointContainer;
    /// <summary>The distance in metres within which vehicles, turrets and cover belong to the point.</summary>
    public float protectRange = 60;
    public DefenseStrategy defenseStrategy;
    public VehicleFilter vehicleFilter = new();
    public CaptureAnimation? captureAnimation;
    public bool refreshTurretsOnCaptured = true, isRelevantPathfindingPoint = true;
    /// <summary>Whether the point is only a place to spawn: it isn't counted as a flag, and nobody is ordered to attack or defend it.</summary>
    [State] public bool isGhostSpawn;
    [State] public SquadOrderPoint? squadOrderPoint;
    public readonly List<SpawnPoint> allNeighbors = [], outgoingNeighbors = [], incomingNeighbors = [];
    [State] public int nAirConnections, nLandConnections, nWaterConnections;
    /// <summary>
    /// The areas of connected ground at the point for soldiers, cars and boats, by their numbers. All bits are set if there is none.
    /// </summary>
    [State] public uint closestInfantryNavmeshArea = uint.MaxValue, closestCarNavmeshArea = uint.MaxValue, closestBoatNavmeshArea = uint.MaxValue;

    protected override void OnCreated()
    {
        if (spawnpointContainer)
            PutMarksOnGround(spawnpointContainer);
    }

    /// <summary>Gives the point to a side, or to nobody.</summary>
    /// <param name="initialOwner">True when the first owners are set at the start of a match, false for a capture.</param>
    public virtual void SetOwner(int team, bool initialOwner)
    {
        owner = team;
        if (!initialOwner)
            OrderManager.NewOwnerOfSpawn(this);
        if (squadOrderPoint)
            squadOrderPoint.type = OrderOfPlayer;
        MatchEvents.Raise(new SpawnPointChanged(this));
        if (captureAnimation is { } animation)
            Play(animation, team);
        if (team is not (0 or 1) || !refreshTurretsOnCaptured)
            return;
        foreach (var spawner in turretSpawners)
            spawner.ActivateTurret(team);
    }

    private SquadOrderPoint.ObjectiveType OrderOfPlayer =>
        owner >= 0 && owner == GameManager.PlayerTeam() ? SquadOrderPoint.ObjectiveType.Defend : SquadOrderPoint.ObjectiveType.Attack;

    /// <summary>Adds the point to the places on the screen to which the player can send his squad.</summary>
    internal void ShowToSquadLeader(string picture)
    {
        if (!squadOrderPoint)
            squadOrderPoint = OrderManager.CreateOrderPoint(Transform, OrderOfPlayer, picture);
        (squadOrderPoint.targetText, squadOrderPoint.maxIssueDistance) = (shortName, 400);
        squadOrderPoint.Transform.LocalPosition = Vector3.UnitY;
    }

    private static void Play(CaptureAnimation animation, int team)
    {
        var clip = team switch { -1 => animation.neutralCapturedAnimation, 0 => animation.blueCapturedAnimation, 1 => animation.redCapturedAnimation, _ => "" };
        if (clip == "")
            return;
        foreach (var animator in animation.animators)
            animator.Play(clip);
    }

    public void SetGhost(bool isGhost)
    {
        isGhostSpawn = isGhost;
        MatchEvents.Raise(new SpawnPointChanged(this));
    }

    public virtual bool IsSafe() => true;

    public virtual bool IsFrontLine()
    {
        foreach (var neighbor in allNeighbors)
            if (neighbor.owner != owner)
                return true;
        return false;
    }

    public virtual float GetCaptureRange() => 0;
    public virtual bool IsInsideCaptureRange(Vector3 position) => false;
    public virtual bool IsInsideTransportDropRange(Vector3 position) => IsInsideProtectRange(position);
    public bool IsInsideProtectRange(Vector3 position) => (position - Transform.Position).ToGround().Length() < protectRange;

    public uint GetClosestNavmeshArea(PathfindingBox.Type type) => type switch
    {
        PathfindingBox.Type.Car => closestCarNavmeshArea,
        PathfindingBox.Type.Boat => closestBoatNavmeshArea,
        _ => closestInfantryNavmeshArea,
    };

    /// <summary>Whether boats can reach this point. In a level without links between points, this is assumed.</summary>
    public bool IsAtWater => !SpawnPointNeighborManager.instance || nWaterConnections > 0 || landingZones.Count > 0;

    public bool IsNeighborTo(SpawnPoint other) => allNeighbors.Contains(other);
}
