namespace Game;

/// <summary>
/// The rules of a match. The base brings the dead back in waves, forms squads with orders and vehicles from them, hands out the spawn
/// points and ends the match; each mode overrides what it does differently.
/// </summary>
public abstract partial class GameModeBase : Component
{
    public static GameModeBase? instance;

    public GameModeType gameModeType;
    public string gameModeName = "NEW GAME MODE";
    public bool allowDefaultRespawn = true;
    /// <summary>Passed to the victory screen: the battle may go on behind it.</summary>
    public bool canContinuePlayingAfterGameEnd = true;
    private Canvas? canvas;
    private float startTime;

    /// <summary>Soldiers appear at points and nowhere else.</summary>
    public virtual bool NeedsPoints => true;

    public float ElapsedTime() => Clock.Time - startTime;

    protected override void OnCreated()
    {
        instance = this;
        startTime = Clock.Time;
        canvas = GetInChildren<Canvas>(includeInactive: true);
        MatchEvents.Listen<PointChangedOwner>(Audience.Rules, ChangeOwner);
        MatchEvents.Listen<ActorDied>(Audience.Rules, CountTheDead);
    }

    /// <summary>Shows or hides what the mode itself tells the player.</summary>
    internal void ShowSigns(bool shown)
    {
        if (canvas)
            canvas.Enabled = shown;
    }

    /// <summary>Begins the match; a mode creates its bots here.</summary>
    public virtual void StartGame()
    {
        SetupDefaultLevelLayout();
        if (HandsOutFlags && GameManager.GameParameters().configFlags)
            return;
        OnPointsHandedOut();
        if (!GameManager.IsSpectating())
            OpenLoadoutWhileDeadAfterDelay(1);
    }

    /// <summary>Each point has its first owner: from the level, or from the player, who does it after the start and may put some out of play.</summary>
    protected virtual void OnPointsHandedOut() { }

    public virtual void SetupOrders() => OrderManager.SetupDefaultOrders(true, true, true, true);

    /// <summary>Hears that the player leaves the field to the enemy.</summary>
    public virtual void OnSurrender() { }

    public virtual void ActorDied(Actor actor, Vector3 position, bool wasSilentKill) { }

    /// <summary>Lets a mode make some orders more pressing than others.</summary>
    public virtual int ModifyOrderPriority(Order order, int currentPriority) => currentPriority;

    public virtual WeaponManager.LoadoutSet? GetLoadout(Actor actor) => actor.controller.GetLoadout();

    public void OpenLoadoutWhileDeadAfterDelay(float delay) => Schedule(nameof(OpenLoadoutWhileDead), OpenLoadoutWhileDead, delay);

    /// <summary>For modes that put the player before his weapons at once; the deploy screen opens by itself otherwise.</summary>
    public virtual void OpenLoadoutWhileDead() { }

    /// <summary>Off where the player carries what the mode gives him.</summary>
    public virtual bool OffersLoadout => true;

    /// <summary>Whether the player has a single life: then he needs time to choose what he carries, and cannot exchange that life for another choice.</summary>
    public virtual bool GivesOneLife => false;

    /// <summary>Off for modes that lead the player by signs of their own.</summary>
    public virtual bool NamesFlags => true;

    /// <summary>Whether it means anything now who holds this point.</summary>
    public virtual bool IsAtStake(SpawnPoint point) => true;

    /// <summary>Off where the player cannot choose who begins with which flag, whatever the match was set up with.</summary>
    protected virtual bool HandsOutFlags => true;

    /// <summary>What the player may have set for the match, and what changes nothing here.</summary>
    public virtual MatchOptions IgnoredOptions => MatchOptions.None;

    /// <summary>Where the player begins when he has no choice.</summary>
    public virtual string? StartPlace => null;

    public virtual void Win(int winningTeam)
    {
        if (Decide(winningTeam))
            BattleResult.SetWinner(winningTeam);
    }

    /// <summary>Shows the victory, once for each match.</summary>
    protected bool Decide(int winningTeam)
    {
        if (GameManager.HasWinner || MatchEvents.Raise(new MatchEnds(winningTeam)))
            return false;
        VictoryUi.EndGame(winningTeam, canContinuePlayingAfterGameEnd && !IsOneSideGone);
        return true;
    }

    /// <summary>Nobody of a side lives, and it has no place where its dead could come back.</summary>
    private static bool IsOneSideGone => IsGone(0) || IsGone(1);

    private static bool IsGone(int team) => ActorManager.AllActorsOnTeamAreDead(team) && !ActorManager.TeamHasAnySpawnPoint(team);

    private void CountTheDead(ActorDied death) => EndForGood();

    /// <summary>Behind a victory the battle goes on only as long as there are two sides.</summary>
    private void EndForGood()
    {
        if (GameManager.HasWinner && IsOneSideGone)
            VictoryUi.EndGame(VictoryUi.Winner, allowContinueBattle: false);
    }
}
