namespace Game;

/// <summary>
/// Rounds over three points at a time. A side that holds one of them fills its bar, faster with more points and with time; once the bars meet,
/// the stronger side pushes the other one back. A full bar costs the other side a battalion, and the battle moves to other points.
/// </summary>
public sealed partial class DominationMode : GameModeBase
{
    private const int BATTALIONS = 3, ELSEWHERE_PENALTY = 6;
    private const float NEW_ROUND_START_TIME = 90;
    private const float SPEEDUP_CAPTURE_MULTIPLIER = 3, SPEEDUP_CAPTURE_START_TIME = 60, SPEEDUP_CAPTURE_MAX_TIME = 300;
    /// <summary>The part of the bar that a side fills each second, by how many of the three points it holds.</summary>
    private static readonly float[] DOMINATION_SPEED = [0, 1 / 210f, 1 / 180f, 1 / 100f];

    [State] public int[] remainingBattalions = [BATTALIONS, BATTALIONS];
    [State] public float[] dominationRatio = new float[2];
    [State] public FlagSet? activeFlagSet;
    [State] public bool runDomination, barsHaveMet;
    private List<FlagSet> allFlagSets = [];
    private float dominationStartTime;
    private TimedAction startDominationAction = new(NEW_ROUND_START_TIME);

    protected override void OnCreated()
    {
        base.OnCreated();
        Widgets.Fill(this);
        var match = GameManager.GameParameters();
        if (match.useConquestRules)
            for (var team = 0; team < 2; team++)
                remainingBattalions[team] = Math.Clamp(match.conquestBattalions[team], 0, BATTALIONS);
    }

    public override bool IsAtStake(SpawnPoint point) => activeFlagSet?.Contains(point) != false;

    public override MatchOptions IgnoredOptions => MatchOptions.Length;

    public override void StartGame()
    {
        base.StartGame();
        ActorManager.CreateDefaultAiActors(ignoreBalance: false);
        UpdateBattalionsUI();
    }

    protected override void OnPointsHandedOut()
    {
        AddBlips();
        allFlagSets = FlagSet.FindAll(ActorManager.instance.spawnPoints);
        if (allFlagSets.Count > 0)
            GenerateNewRound(favorTeam: -1);
        else
            Log.Error("Domination needs capture points, and this level has none");
    }

    /// <summary>
    /// Begins a round over the points with the best <see cref="FlagSet.GetScore"/>, which favours the given team. The last round's points are
    /// taken again only where there are no others.
    /// </summary>
    private void GenerateNewRound(int favorTeam)
    {
        Array.Clear(dominationRatio);
        barsHaveMet = false;
        var (next, best) = (allFlagSets[0], float.MinValue);
        foreach (var set in allFlagSets)
            if (!set.Equals(activeFlagSet) && set.GetScore(favorTeam) is var score && score > best)
                (next, best) = (set, score);
        activeFlagSet = next;
        ResetFlagUI(next);
        MatchEvents.Raise(new RoundBegan(next));
    }

    /// <summary>Makes orders for points outside the round less pressing.</summary>
    public override int ModifyOrderPriority(Order order, int currentPriority) =>
        order.type is Order.OrderType.Attack or Order.OrderType.Defend or Order.OrderType.Move && activeFlagSet?.Contains(order.target) == false
            ? currentPriority - ELSEWHERE_PENALTY : currentPriority;

    public override void PlayerAcceptedLoadoutFirstTime()
    {
        base.PlayerAcceptedLoadoutFirstTime();
        if (activeFlagSet is not null)
            Run(StartRound());
    }

    private IEnumerator<Wait> StartRound()
    {
        startDominationAction.Start();
        yield return Wait.Seconds(NEW_ROUND_START_TIME);
        runDomination = true;
        dominationStartTime = Clock.Time;
    }

    protected override void OnLateFrame()
    {
        if (runDomination && !GameManager.HasWinner)
            UpdateDomination(activeFlagSet!.OwnedBy(0), activeFlagSet.OwnedBy(1));
        UpdateBarUI();
        UpdateFlagUI();
    }

    /// <summary>How many times faster the bars fill when the round has lasted this many seconds.</summary>
    internal static float Speedup(float roundTime) => 1 + (SPEEDUP_CAPTURE_MULTIPLIER - 1)
        * Math.Clamp((roundTime - SPEEDUP_CAPTURE_START_TIME) / (SPEEDUP_CAPTURE_MAX_TIME - SPEEDUP_CAPTURE_START_TIME), 0, 1);

    internal void UpdateDomination(int blueFlags, int redFlags)
    {
        var step = Clock.FrameTime * Speedup(Clock.Time - dominationStartTime);
        if (!barsHaveMet || blueFlags != redFlags)
            for (var team = 0; team < 2; team++)
            {
                dominationRatio[team] += step * DOMINATION_SPEED[team == 0 ? blueFlags : redFlags];
                if (dominationRatio[team] < 1)
                    continue;
                EndDominationRound(team);
                return;
            }
        var (blueGrows, redGrows) = (blueFlags > 0, redFlags > 0);
        if (dominationRatio[0] + dominationRatio[1] > 1)
        {
            barsHaveMet = true;
            if (redFlags < blueFlags)
                (dominationRatio[1], redGrows) = (1 - dominationRatio[0], false);
            else if (blueFlags < redFlags)
                (dominationRatio[0], blueGrows) = (1 - dominationRatio[1], false);
        }
        ShowArrows(blueGrows, redGrows);
    }

    private void EndDominationRound(int winner)
    {
        var loser = 1 - winner;
        remainingBattalions[loser]--;
        UpdateBattalionsUI();
        runDomination = false;
        ShowArrows(blue: false, red: false);
        if (remainingBattalions[loser] < 1)
        {
            Win(winner);
            return;
        }
        GenerateNewRound(favorTeam: loser);
        Run(StartRound());
        OverlayUi.ShowOverlayText(GameManager.GetRichTextColorTeamName(loser) + GameManager.Localized("损失了一个营", " LOST A BATTALION"), 3.5f);
    }

    /// <summary>Ends the match at once: otherwise everybody would wait for minutes until the bars are full.</summary>
    protected override void SideIsGone(int team) => Win(1 - team);

    public override void Win(int winningTeam)
    {
        if (Decide(winningTeam))
            BattleResult.SetWinner(winningTeam, remainingBattalions[0], remainingBattalions[1]);
    }

    public override void OnSurrender() => Win(1 - GameManager.PlayerTeam());
}
