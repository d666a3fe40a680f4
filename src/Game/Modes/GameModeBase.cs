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
    /// <summary>Living soldiers that each team may have at once.</summary>
    public int[] maxActiveSoldiersAllowed = [int.MaxValue, int.MaxValue];
    public bool canContinuePlayingAfterGameEnd = true;
    /// <summary>Time to the next wave.</summary>
    public TimedAction respawnWaveAction = new(1);
    private float startTime;

    public float ElapsedTime() => Clock.Time - startTime;

    protected override void OnCreated()
    {
        instance = this;
        startTime = Clock.Time;
    }

    /// <summary>Begins the match; a mode creates its bots here.</summary>
    public virtual void StartGame() { }

    public virtual void SetupOrders() => OrderManager.SetupDefaultOrders(true, true, true, true);

    public virtual void OnSurrender() { }

    public virtual void ActorDied(Actor actor, Vector3 position, bool wasSilentKill) { }

    /// <summary>The player chose his weapons: soldiers may come.</summary>
    public virtual void PlayerAcceptedLoadoutFirstTime() { }

    /// <summary>Lets a mode make some orders more pressing than others.</summary>
    public virtual int ModifyOrderPriority(Order order, int currentPriority) => currentPriority;

    public virtual WeaponManager.LoadoutSet? GetLoadout(Actor actor) => actor.controller.GetLoadout();

    public virtual void CapturePointChangedOwner(CapturePoint capturePoint, int oldOwner, bool initialOwner) { }

    public virtual void Win(int winningTeam)
    {
        VictoryUi.EndGame(winningTeam, canContinuePlayingAfterGameEnd);
        BattleResult.SetWinner(winningTeam);
    }

    [ResetsStatics]
    private static void Reset() => instance = null;
}
