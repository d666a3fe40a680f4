namespace Game;

/// <summary>
/// The meter that decides a skirmish: locked for the first minutes, then it moves towards the victory of the side that holds more points.
/// </summary>
public sealed partial class SkirmishMode
{
    private const float DOMINATION_RATE_SLOW = 0.001f, DOMINATION_RATE_FAST = 0.0022f, DOMINATION_RATE_FULL = 0.015f;
    private const float DOMINATION_LOW_ENEMY_COUNT_MULTIPLIER = 2;
    private const int DOMINATION_LOW_ENEMY_COUNT_THRESHOLD = 5;

    /// <summary>The position of the meter: at 1 team 0 wins, at 0 team 1 does.</summary>
    [State] public float domination = 0.5f;
    /// <summary>The team that holds more points; −1 for neither.</summary>
    [State] public int dominatingTeam = -1;
    /// <summary>Whether the dominating team leads by two points at least, and whether it holds all points of the level.</summary>
    [State] public bool fastDomination, fullDomination;
    [State] public TimedAction lockDominationAction = new(180);
    /// <summary>
    /// For each team: whether only a few enemies are left and no reinforcements will come for them. The meter then moves faster for this
    /// team.
    /// </summary>
    [State] public bool[] speedupDomination = new bool[2];
    private int shownSeconds;

    public float GetNormalizedDominationForTeam(int team) => team == 0 ? domination : 1 - domination;

    /// <summary>Announces that a point has changed hands. If that has given another side the lead, only the lead is announced.</summary>
    public override void CapturePointChangedOwner(CapturePoint capturePoint, int oldOwner, bool initialOwner)
    {
        if (UpdateFlagUI())
            base.CapturePointChangedOwner(capturePoint, oldOwner, initialOwner);
    }

    /// <summary>
    /// Counts and shows the points of both sides, and finds out who leads. Returns false if another side has just taken the lead.
    /// </summary>
    public bool UpdateFlagUI()
    {
        var points = ActorManager.instance.spawnPoints;
        var blue = points.Count(point => !point.isGhostSpawn && point.owner == 0);
        var red = points.Count(point => !point.isGhostSpawn && point.owner == 1);
        (blueFlags.Value, redFlags.Value) = (blue.ToString(), red.ToString());
        var leader = blue > red ? 0 : red > blue ? 1 : -1;
        if (leader != -1)
            fullDomination = Math.Max(blue, red) == points.Length;
        fastDomination = Math.Abs(blue - red) > 1;
        var hasTurned = leader != -1 && leader != dominatingTeam;
        if (hasTurned && gameStarted && lockDominationAction.TrueDone())
            OverlayUi.ShowOverlayText(GameManager.GetRichTextColorTeamName(leader) + GameManager.Localized("占据上风", " IS DOMINATING"), 3.5f);
        dominatingTeam = leader;
        return !hasTurned;
    }

    private void MoveDomination()
    {
        for (var team = 0; team < 2; team++)
            speedupDomination[team] = ActorManager.AliveActorsOnTeam(1 - team).Count <= DOMINATION_LOW_ENEMY_COUNT_THRESHOLD && reinforcementWavesRemaining[1 - team] == 0;
        if (!gameStarted)
            return;
        if (!lockDominationAction.TrueDone())
        {
            info.Enabled = !GameManager.HasWinner;
            padlock.SetActive(info.Enabled);
            ShowLock((int)MathF.Ceiling(lockDominationAction.Remaining()));
            return;
        }
        if (dominatingTeam != -1)
        {
            var rate = fullDomination ? DOMINATION_RATE_FULL : fastDomination ? DOMINATION_RATE_FAST : DOMINATION_RATE_SLOW;
            if (speedupDomination[dominatingTeam])
                rate *= DOMINATION_LOW_ENEMY_COUNT_MULTIPLIER;
            var step = rate * Clock.FrameTime;
            domination = dominatingTeam == 0 ? MathF.Min(domination + step, 1) : MathF.Max(domination - step, 0);
        }
        blueArrow.SetActive(dominatingTeam == 0);
        redArrow.SetActive(dominatingTeam == 1);
        padlock.SetActive(false);
        info.Enabled = false;
        blueBar.AnchorMax = blueBar.AnchorMax with { X = domination };
        if (domination is 0 or 1)
            Win((int)(1 - domination));
    }

    private void ShowLock(int seconds)
    {
        if (seconds == shownSeconds)
            return;
        shownSeconds = seconds;
        info.Value = GameManager.Localized("解锁倒计时 ", "UNLOCK IN ") + seconds;
    }
}
