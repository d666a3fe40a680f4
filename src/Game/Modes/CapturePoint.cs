namespace Game;

/// <summary>A spawn point that changes hands: whoever stands in its zone pulls the flag to his side.</summary>
public sealed class CapturePoint : SpawnPoint
{
    private const float BASE_CAPTURE_RATE = 0.025f, CAPTURE_RATE_PER_PERSON = 0.01f, BASE_NEUTRALIZE_RATE_MULTIPLIER = 3, MAX_PATROL_RADIUS = 70;

    public string pointName = "";
    /// <summary>The zone is a cylinder: radius, depth below and height above the point.</summary>
    public float captureRange = 25, captureFloor = 5, captureCeiling = 20;
    /// <summary>Replaces the cylinder.</summary>
    public TriggerVolume? captureVolume;
    public float captureRate = 1;
    /// <summary>Its children mark the places where defenders appear while the point is fought over.</summary>
    public Transform? contestedSpawnpointContainer;
    public bool canCapture = true;

    /// <summary>0 to 1: how far the flag belongs to <see cref="pendingOwner"/>.</summary>
    public float control = 1;
    public int pendingOwner = -1;
    public bool isContested, isUnderAttackByVehicles;

    private TimedAction unsafeAction = new(6);
    private float lastOwnerUpdateTime;

    protected override void OnCreated()
    {
        base.OnCreated();
        lastOwnerUpdateTime = Clock.Time;
    }

    /// <summary>The larger party in the zone pulls at the flag: first down, three times as fast, then up for itself.</summary>
    /// <param name="attackingActors">Places of those in the registry who take the point from its owner.</param>
    public void UpdateOwner(List<int> attackingActors, int team0Count, int team1Count)
    {
        var elapsed = Clock.Time - lastOwnerUpdateTime;
        lastOwnerUpdateTime = Clock.Time;
        isContested = canCapture && attackingActors.Count > 0;
        if (!canCapture)
            return;
        foreach (var attacker in attackingActors)
            ActorManager.instance.actors[attacker].MarkHighPriorityTarget(10);
        if (team0Count != team1Count)
            Pull(team0Count > team1Count ? 0 : 1, elapsed * captureRate * (BASE_CAPTURE_RATE + CAPTURE_RATE_PER_PERSON * Math.Abs(team0Count - team1Count)));
        if (isContested)
            unsafeAction.Start();
    }

    private void Pull(int team, float step)
    {
        if (team == pendingOwner)
        {
            control = MathF.Min(control + step, 1);
            if (control < 1 || team == owner)
                return;
            SetOwner(team, initialOwner: false);
            foreach (var actor in ActorManager.ActorsOnTeam(team))
                if (actor.GetCurrentCapturePoint() == this)
                    actor.OnGotFlagCapture();
            return;
        }
        control -= step * BASE_NEUTRALIZE_RATE_MULTIPLIER;
        if (control > 0)
            return;
        if (owner != -1)
            SetOwner(-1, initialOwner: false);
        (control, pendingOwner) = (0.01f, team);
    }

    public override void SetOwner(int team, bool initialOwner)
    {
        var oldOwner = owner;
        if (initialOwner)
            control = team == -1 ? 0 : 1;
        base.SetOwner(team, initialOwner);
        pendingOwner = team;
        if (GameModeBase.instance)
            GameModeBase.instance.CapturePointChangedOwner(this, oldOwner, initialOwner);
        if (!initialOwner)
            MatchEvents.Raise("capture", ("point", shortName), ("team", team));
    }

    /// <summary>No enemy stood in the zone for a while.</summary>
    public override bool IsSafe() => unsafeAction.TrueDone();
    public override float GetCaptureRange() => captureRange;
    public override float GotoRadius() => MathF.Min(captureRange * 0.9f, MAX_PATROL_RADIUS);
    public override bool IsInsideTransportDropRange(Vector3 position) => (position - Transform.Position).ToGround().Length() < captureRange;

    public override bool IsInsideCaptureRange(Vector3 position)
    {
        var way = position - Transform.Position;
        return way.ToGround().Length() < captureRange && way.Y >= -captureFloor && way.Y <= captureCeiling;
    }
}
