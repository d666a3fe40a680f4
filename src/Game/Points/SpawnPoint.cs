namespace Game;

/// <summary>
/// A place of the level that belongs to a side, and where its soldiers appear. Points are joined with their neighbours, and the battle goes
/// from one to the next. The vehicles, turrets, cover and landing zones around a point belong to it.
/// </summary>
public partial class SpawnPoint : Component
{
    public enum Team { Neutral = -1, Blue, Red }
    public enum DefenseStrategy { Default, NeverAutoDefend, AlwaysAutoDefend, AlwaysManTurrets }

    /// <summary>Moves parts of the level when the owner changes. For a clip without a name nothing is played.</summary>
    public sealed class CaptureAnimation
    {
        public SimpleClipPlayer[] animators = [];
        public string neutralCapturedAnimation = "", blueCapturedAnimation = "", redCapturedAnimation = "";
    }

    public Team defaultOwner = Team.Neutral;
    /// <summary>The side that owns the point; −1 for nobody.</summary>
    [State] public int owner = -1;
    public string shortName = "SPAWN";
    /// <summary>The object whose children mark the places where soldiers appear.</summary>
    public Transform? spawnpointContainer;
    /// <summary>Distance in metres within which vehicles, turrets and cover belong to the point.</summary>
    public float protectRange = 60;
    public DefenseStrategy defenseStrategy;
    public VehicleFilter vehicleFilter = new();
    public CaptureAnimation? captureAnimation;
    public bool refreshTurretsOnCaptured = true, isRelevantPathfindingPoint = true;
    /// <summary>Whether the point is left out when flags are counted.</summary>
    [State] public bool isGhostSpawn;
    [State] public SquadOrderPoint? squadOrderPoint;
    public readonly List<SpawnPoint> allNeighbors = [], outgoingNeighbors = [], incomingNeighbors = [];
    [State] public int nAirConnections, nLandConnections, nWaterConnections;
    /// <summary>
    /// Numbers of the areas of connected ground below the point, for men, cars and boats. All bits are set where there is none.
    /// </summary>
    [State] public uint closestInfantryNavmeshArea = uint.MaxValue, closestCarNavmeshArea = uint.MaxValue, closestBoatNavmeshArea = uint.MaxValue;

    protected override void OnCreated()
    {
        if (spawnpointContainer)
            PutMarksOnGround(spawnpointContainer);
    }

    /// <summary>Gives the point to a side, or to nobody.</summary>
    /// <param name="initialOwner">True while the starting owners are handed out, false for a capture.</param>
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

    /// <summary>Shows the point to the player as a place to which he can send his squad.</summary>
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

    /// <summary>Whether boats come to this point. In a level without links between points they always try.</summary>
    public bool IsAtWater => !SpawnPointNeighborManager.instance || nWaterConnections > 0 || landingZones.Count > 0;

    public bool IsNeighborTo(SpawnPoint other) => allNeighbors.Contains(other);
}
