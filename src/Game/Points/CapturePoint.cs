namespace Game;

/// <summary>A spawn point that can be captured by standing in the zone around its flag.</summary>
public sealed partial class CapturePoint : SpawnPoint
{
    public const int NEUTRAL_TEAM = -1;
    private const float BASE_CAPTURE_RATE = 0.025f, CAPTURE_RATE_PER_PERSON = 0.01f, BASE_NEUTRALIZE_RATE_MULTIPLIER = 3;
    private const float FIRST_CONTROL = 0.01f;

    public string pointName = "";
    /// <summary>The size of the zone, a cylinder, in metres: its radius, and how far it reaches below and above the point.</summary>
    public float captureRange = 25, captureFloor = 5, captureCeiling = 20;
    /// <summary>The shape of the zone, if it is not a cylinder.</summary>
    public TriggerVolume? captureVolume;
    public float captureRate = 1;
    public bool canCapture = true;
    /// <summary>How far the flag has been raised for <see cref="pendingOwner"/>, from 0 to 1.</summary>
    [State] public float control = 1;
    [State] public int pendingOwner = NEUTRAL_TEAM;
    /// <summary>Whether any attacker was in the zone when it was last checked.</summary>
    [State] public bool isContested;
    /// <summary>Whether soldiers of both sides were in the zone when it was last checked.</summary>
    [State] public bool isFoughtOver;
    /// <summary>Whether any attacker in the zone was in a vehicle when it was last checked.</summary>
    [State] public bool isUnderAttackByVehicles;
    private TimedAction unsafeAction = new(6);
    private float lastOwnerUpdateTime;

    protected override void OnCreated()
    {
        base.OnCreated();
        FindContestedPlaces();
    }

    /// <summary>
    /// Restarts the capture clock when the point appears. Otherwise the time while it was hidden would count, and the first soldier to arrive would
    /// capture it at once.
    /// </summary>
    protected override void OnEnabled() => lastOwnerUpdateTime = Clock.Time;

    protected override void OnStarted()
    {
        base.OnStarted();
        PrepareSigns();
    }

    protected override void OnFrame()
    {
        HoistFlag();
        DrawEdge();
    }

    /// <summary>
    /// Moves the flag in favour of the side with more soldiers in the zone: first the old flag comes down, three times as fast as a flag goes
    /// up, then that side's own flag rises.
    /// </summary>
    /// <param name="attackingActors">The soldiers who are capturing the point from its owner, as indices into the registry.</param>
    public void UpdateOwner(List<int> attackingActors, int team0Count, int team1Count)
    {
        var elapsed = Clock.Time - lastOwnerUpdateTime;
        lastOwnerUpdateTime = Clock.Time;
        Array.Fill(contestedSpawnpointIsSafe, true);
        isContested = canCapture && attackingActors.Count > 0;
        isFoughtOver = canCapture && team0Count > 0 && team1Count > 0;
        isUnderAttackByVehicles = false;
        if (!canCapture)
            return;
        foreach (var index in attackingActors)
        {
            var attacker = ActorManager.instance.actors[index];
            attacker.MarkHighPriorityTarget(10);
            isUnderAttackByVehicles |= attacker.IsSeated();
            UpdateContestedSpawnpointSafeFlags(attacker.Position());
        }
        if (team0Count != team1Count)
            Pull(team0Count > team1Count ? 0 : 1, elapsed * captureRate * (BASE_CAPTURE_RATE + CAPTURE_RATE_PER_PERSON * Math.Abs(team0Count - team1Count)));
        if (isContested)
            unsafeAction.Start();
        if (flagRenderer)
            flagRenderer.Enabled = control > 0;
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
        if (owner != NEUTRAL_TEAM)
            SetOwner(NEUTRAL_TEAM, initialOwner: false);
        control = FIRST_CONTROL;
        SetPendingOwner(team);
    }

    public override void SetOwner(int team, bool initialOwner)
    {
        TintZone(team);
        if (initialOwner)
            control = team == NEUTRAL_TEAM ? 0 : 1;
        var oldOwner = owner;
        base.SetOwner(team, initialOwner);
        SetPendingOwner(team);
        MatchEvents.Raise(new PointChangedOwner(this, oldOwner, initialOwner));
    }

    public void SetPendingOwner(int team)
    {
        pendingOwner = team;
        ColorFlag();
    }

    /// <summary>Whether no enemy has stood in the zone for some seconds.</summary>
    public override bool IsSafe() => unsafeAction.TrueDone();
    public override float GetCaptureRange() => captureRange;
    public override bool IsInsideTransportDropRange(Vector3 position) => (position - Transform.Position).ToGround().Length() < captureRange;

    public override bool IsInsideCaptureRange(Vector3 position)
    {
        var height = position.Y - Transform.Position.Y;
        return height > -captureFloor && height < captureCeiling && IsInsideTransportDropRange(position);
    }
}
