namespace Game;

/// <summary>A tug of war. Kills score, and a side wins with a large lead, or by holding every flag of the level.</summary>
public sealed partial class PointMatch : GameModeBase
{
    public Text blueScoreText = null!, redScoreText = null!, blueFlagsText = null!, redFlagsText = null!;
    public Image blueBar = null!, redBar = null!;
    /// <summary>The marker at the point where the score bars of both sides meet. It is shown as soon as they do.</summary>
    public Image intercept = null!;

    [State] public int blueScore, redScore, blueFlags, redFlags;
    /// <summary>The lead in score that wins the match.</summary>
    [State] public int victoryPoints = 2000;
    private Color blue, red;
    private TimedAction bluePulse = new(0.5f), redPulse = new(0.5f);

    protected override void OnCreated()
    {
        base.OnCreated();
        Widgets.Fill(this);
        (blue, red) = (blueBar.Color, redBar.Color);
        UpdateUi();
    }

    public override MatchOptions IgnoredOptions => MatchOptions.Length;

    public override void StartGame()
    {
        base.StartGame();
        ActorManager.CreateDefaultAiActors(ignoreBalance: false);
    }

    public override void ActorDied(Actor actor, Vector3 position, bool wasSilentKill)
    {
        base.ActorDied(actor, position, wasSilentKill);
        if (!wasSilentKill)
            AddScore(actor.team == 1 ? 1 : 0, actor.team == 0 ? 1 : 0);
    }

    public void AddScore(int blue, int red)
    {
        blueScore += blue;
        redScore += red;
        if (blue > 0)
            bluePulse.Start();
        if (red > 0)
            redPulse.Start();
        UpdateUi();
        if (blueScore >= redScore + victoryPoints)
            Win(0);
        else if (redScore >= blueScore + victoryPoints)
            Win(1);
    }

    public static int ScoreMultiplier(int flags) => flags;

    public void UpdateUi()
    {
        (blueScoreText.Value, redScoreText.Value) = (blueScore.ToString(), redScore.ToString());
        (blueFlagsText.Value, redFlagsText.Value) = (blueFlags.ToString(), redFlags.ToString());
        (blueBar.FillAmount, redBar.FillAmount) = ((float)blueScore / victoryPoints, (float)redScore / victoryPoints);
        intercept.Enabled = blueScore + redScore >= victoryPoints;
        var meeting = Math.Clamp((float)(blueScore + victoryPoints - redScore) / (2 * victoryPoints), 0, 1);
        var place = intercept.RectTransform;
        (place.AnchorMin, place.AnchorMax) = (place.AnchorMin with { X = meeting }, place.AnchorMax with { X = meeting });
    }

    protected override void OnFrame()
    {
        if (!bluePulse.Done())
            blueBar.Color = Color.Lerp(Color.White, blue, bluePulse.Ratio());
        if (!redPulse.Done())
            redBar.Color = Color.Lerp(Color.White, red, redPulse.Ratio());
    }

    public override void CapturePointChangedOwner(CapturePoint capturePoint, int oldOwner, bool initialOwner)
    {
        base.CapturePointChangedOwner(capturePoint, oldOwner, initialOwner);
        UpdateFlags(initialOwner);
    }

    public void UpdateFlags(bool initialOwner)
    {
        var points = ActorManager.instance.spawnPoints;
        blueFlags = points.Count(point => !point.isGhostSpawn && point.owner == 0);
        redFlags = points.Count(point => !point.isGhostSpawn && point.owner == 1);
        UpdateUi();
        if (initialOwner)
            return;
        for (var team = 0; team < 2; team++)
            if (!ActorManager.TeamHasAnySpawnPoints(team))
                Win(team);
    }

    /// <summary>Ends the match at once: otherwise it would last for ever if nobody goes for the points that are still neutral.</summary>
    protected override void SideIsGone(int team) => Win(1 - team);

    public override void OnSurrender() => BattleResult.SetWinner(1 - GameManager.PlayerTeam());
}
