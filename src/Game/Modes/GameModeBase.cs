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
    /// <summary>Whether the player may choose on the victory screen to go on with the battle.</summary>
    public bool canContinuePlayingAfterGameEnd = true;
    private Canvas? canvas;
    private float startTime;

    /// <summary>Whether soldiers can only appear at spawn points, so that a level without any cannot be played.</summary>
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

    /// <summary>Shows or hides the mode's own HUD elements, such as the score.</summary>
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

    /// <summary>
    /// Called when the capture points have got their first owners. That is at the start of the match or, if the player decides who owns
    /// which point, as soon as he has done so; he may also have put some points out of play.
    /// </summary>
    protected virtual void OnPointsHandedOut() { }

    public virtual void SetupOrders() => OrderManager.SetupDefaultOrders(true, true, true, true);

    /// <summary>Called when the player surrenders.</summary>
    public virtual void OnSurrender() { }

    public virtual void ActorDied(Actor actor, Vector3 position, bool wasSilentKill) { }

    /// <summary>Returns the priority of an order. A mode can override this to make some orders more pressing than others.</summary>
    public virtual int ModifyOrderPriority(Order order, int currentPriority) => currentPriority;

    public virtual WeaponManager.LoadoutSet? GetLoadout(Actor actor) => actor.controller.GetLoadout();

    public void OpenLoadoutWhileDeadAfterDelay(float delay) => Schedule(nameof(OpenLoadoutWhileDead), OpenLoadoutWhileDead, delay);

    /// <summary>Does nothing here, as the deploy screen opens by itself. A mode can override it to show the player his weapons at once.</summary>
    public virtual void OpenLoadoutWhileDead() { }

    /// <summary>Whether the player may choose his weapons; false where the mode gives him some.</summary>
    public virtual bool OffersLoadout => true;

    /// <summary>
    /// Whether the player has a single life. Then he gets time to choose what he carries, and cannot give up that life to choose again.
    /// </summary>
    public virtual bool GivesOneLife => false;

    /// <summary>Whether the points' names are shown to the player; false for modes that lead him by markers of their own.</summary>
    public virtual bool NamesFlags => true;

    /// <summary>Whether it currently matters who holds this point.</summary>
    public virtual bool IsAtStake(SpawnPoint point) => true;

    /// <summary>Whether the player can choose which side holds which point at the start; false for modes that ignore this match setting.</summary>
    protected virtual bool HandsOutFlags => true;

    /// <summary>The settings of a match that have no effect in this mode.</summary>
    public virtual MatchOptions IgnoredOptions => MatchOptions.None;

    /// <summary>The name of the place where the player begins, for modes that leave him no choice; else null.</summary>
    public virtual string? StartPlace => null;

    public virtual void Win(int winningTeam)
    {
        if (Decide(winningTeam))
            BattleResult.SetWinner(winningTeam);
    }

    /// <summary>
    /// Shows the victory screen, once for each match. Returns false if somebody has won already, or if a listener has stopped this victory.
    /// </summary>
    protected bool Decide(int winningTeam)
    {
        if (GameManager.HasWinner || MatchEvents.Raise(new MatchEnds(winningTeam)))
            return false;
        VictoryUi.EndGame(winningTeam, canContinuePlayingAfterGameEnd && !IsOneSideGone);
        return true;
    }

    /// <summary>Whether all soldiers of one side are dead and it has no place where they could come back.</summary>
    private static bool IsOneSideGone => IsGone(0) || IsGone(1);

    private static bool IsGone(int team) => ActorManager.AllActorsOnTeamAreDead(team) && !ActorManager.TeamHasAnySpawnPoint(team);

    private void CountTheDead(ActorDied death) => CheckSide(death.Actor.team);

    /// <summary>
    /// Checks whether all of this side is gone, and if so calls <see cref="SideIsGone"/>. If the match is won already and the battle only
    /// goes on behind the victory screen, the battle ends instead.
    /// </summary>
    private void CheckSide(int team)
    {
        if (!IsGone(team))
            return;
        if (GameManager.HasWinner)
            VictoryUi.EndGame(VictoryUi.Winner, allowContinueBattle: false);
        else
            SideIsGone(team);
    }

    /// <summary>Called when all soldiers of a side are dead and it has lost every place where they could come back.</summary>
    protected virtual void SideIsGone(int team) { }
}
