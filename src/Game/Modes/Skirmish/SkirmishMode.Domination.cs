namespace Game;

/// <summary>The meter: locked for the first minutes, then it creeps towards the end of whoever holds more points.</summary>
public sealed partial class SkirmishMode
{
    private const float DOMINATION_RATE_SLOW = 0.001f, DOMINATION_RATE_FAST = 0.0022f, DOMINATION_RATE_FULL = 0.015f;
    private const float DOMINATION_LOW_ENEMY_COUNT_MULTIPLIER = 2;
    private const int DOMINATION_LOW_ENEMY_COUNT_THRESHOLD = 5;

    /// <summary>1: team 0 has won the meter; 0: team 1 has.</summary>
    [State] public float domination = 0.5f;
    /// <summary>Who holds more points; −1 for nobody.</summary>
    [State] public int dominatingTeam = -1;
    /// <summary>By two points at least; all points of the level.</summary>
    [State] public bool fastDomination, fullDomination;
    [State] public TimedAction lockDominationAction = new(180);
    /// <summary>The enemy is all but beaten.</summary>
    [State] public bool[] speedupDomination = new bool[2];
    private int shownSeconds;

    public float GetNormalizedDominationForTeam(int team) => team == 0 ? domination : 1 - domination;

    /// <summary>A change of hands is announced, unless the news is that the whole battle has turned.</summary>
    public override void CapturePointChangedOwner(CapturePoint capturePoint, int oldOwner, bool initialOwner)
    {
        if (UpdateFlagUI())
            base.CapturePointChangedOwner(capturePoint, oldOwner, initialOwner);
    }

    /// <returns>Nobody has just come to dominate.</returns>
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
            OverlayUi.ShowOverlayText(GameManager.GetRichTextColorTeamName(leader) + " IS DOMINATING", 3.5f);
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
        info.Value = $"UNLOCK IN {seconds}";
    }
}
