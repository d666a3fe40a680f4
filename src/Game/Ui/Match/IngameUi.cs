namespace Game;

/// <summary>
/// The player's part of the HUD: his health, rounds, hits, the flag he stands at, his squad, his level and his streak. Others tell it what
/// happened; texts are written only when what they say has changed.
/// </summary>
public sealed partial class IngameUi : Component
{
    private const int FIRST_STEPS = 30, FIRST_ORDERS = 10;
    private const float WALK_TO_VEHICLE = 40, CALLING_DISTANCE = 25;

    /// <summary>The HUD of the running match. It is null outside a match; the static operations then do nothing.</summary>
    public static IngameUi? instance;

    /// <summary>The hint that tells a wounded player what heals him.</summary>
    public SceneObject? recoverHealthTip;
    /// <summary>The hints that tell a falling player how to open his parachute, and then how to steer it.</summary>
    public SceneObject? parachuteTip, glideTip;
    public SceneObject? ladderTip, stepOffTip, vehicleTip;
    /// <summary>The hints that tell the player how to get a squad, and what to do with it.</summary>
    public SceneObject? callTip, ordersTip;
    /// <summary>A cross for aiming, always hidden: the game's weapons have sights, and some weapon mods draw a cross of their own.</summary>
    public SceneObject? sightTexture;
    public Text? gameTimeText;
    private SceneObject[] hints = [];
    private Canvas canvas = null!;
    internal bool forceHide;
    private bool wasShown, hasBeenAboard, canCall, learnsToLead, isAwaited;
    private int seconds, secondsAsLeader, secondsAwaited;

    internal static Actor? Player => ActorManager.instance ? ActorManager.instance.player : null;

    /// <summary>Whether this part of the HUD is shown. The markers over the battle come and go with it.</summary>
    public static bool IsShown => instance && instance.canvas.Enabled;

    /// <summary>
    /// Whether the player still waits for his first life, in a match in which nobody chooses weapons. Messages are shown even then.
    /// </summary>
    public static bool IsBeforeFirstLife => instance && !instance.forceHide && !GameManager.gameOver
        && GameModeBase.instance is { IsAlive: true, OffersLoadout: false } && !instance.wasShown;

    protected override void OnCreated()
    {
        instance = this;
        canvas = Get<Canvas>()!;
        Widgets.Fill(this);
        flagSign = flagIndicatorParent!.Get<FadingSign>()!;
        hints = [recoverHealthTip!, parachuteTip!, glideTip!, ladderTip!, stepOffTip!, vehicleTip!, callTip!, ordersTip!];
        sightTexture.Switch(false);
        damageVignette!.Color = default;
        HideVehicleBar(cancelCoroutine: true);
        HideFlagIndicator();
        Hide();
        BeginOffers();
        BeginLevel();
        BeginStreak();
        BeginListening();
        ShowTime();
        Schedule(nameof(CountSecond), CountSecond, 1, 1);
    }

    public void Show()
    {
        wasShown = true;
        canvas.Enabled = !forceHide;
    }

    public void Hide() => canvas.Enabled = false;

    public static void SetVisibility(bool visible)
    {
        if (!instance)
            return;
        instance.forceHide = !visible;
        // The dead see it in their next life, and a photo shows the battle alone.
        instance.canvas.Enabled = visible && !Viewfinder.IsOpen && Player is { IsAlive: true, dead: false };
    }

    public static void ToggleVisibility()
    {
        if (instance)
            SetVisibility(instance.forceHide);
    }

    protected override void OnFrame()
    {
        ShowReload();
        RaiseSupplySigns();
        if (!GameManager.gameOver && !GameManager.IsSpectating() && !Viewfinder.IsOpen && Input.IsPressed(KeyCode.End))
            ToggleVisibility();
        FollowVehicle();
        ShowSquad();
        ShowPlace();
        ShowHint();
    }

    protected override void OnLateFrame() => FadeBlows();

    /// <summary>Shows the hint that fits the player's situation, for instance on a ladder or under a parachute, and hides all others.</summary>
    private void ShowHint()
    {
        var hint = Player is { IsAlive: true, dead: false } player ? HintFor(player) : null;
        foreach (var tip in hints)
            tip.SetActive(tip == hint);
    }

    private SceneObject? HintFor(Actor player)
    {
        if (player.parachuteDeployed)
            return glideTip;
        if ((player.CanDeployParachute() || FpsActorController.instance!.hasBailedOut) && !player.IsSwimming())
            return parachuteTip;
        if (player.IsOnLadder())
            return player.CanExitLadderAtTop() ? stepOffTip : null;
        if (player.IsSeated())
            return isAwaited ? ordersTip : null;        // the vehicle shows all other hints itself
        if (FpsActorController.instance!.LadderInReach())
            return ladderTip;
        if (player.IsWounded() && RunForever.ins.IsReviewMode)
            return recoverHealthTip;
        var lesson = learnsToLead ? ordersTip : canCall ? callTip : seconds < FIRST_STEPS && !hasBeenAboard && HasVehicleNear(player) ? vehicleTip : null;
        var isBusy = VehicleUi.MayGetIn(player) || player.IsAiming() || FpsActorController.instance.IsUnderFire();
        return isBusy ? null : lesson;
    }

    /// <summary>Notes what the player has done: whoever has led a squad or driven once needs no more hints about that.</summary>
    private void CountSkills()
    {
        var player = FpsActorController.instance;
        hasBeenAboard |= player && player.actor.IsSeated();
        var leads = player && player.playerSquad is { members.Count: > 1 };
        if (leads)
            secondsAsLeader++;
        learnsToLead = leads && secondsAsLeader <= FIRST_ORDERS && player!.playerSquad!.shouldFollow;
        isAwaited = leads && DriverWaits(player!) && secondsAwaited++ < FIRST_ORDERS;
        canCall = secondsAsLeader == 0 && player && player.SoldierToCall(CALLING_DISTANCE);
    }

    /// <summary>Whether a man of the player's own squad drives him and does not know where to go.</summary>
    private static bool DriverWaits(FpsActorController player) => player.actor.seat is { IsAlive: true, vehicle: { IsAlive: true } vehicle } && vehicle.IsStill()
        && vehicle.Driver() is { IsAlive: true, controller: AiActorController { IsAlive: true } driver } && driver.squad == player.playerSquad && !driver.HasPath();

    private static bool HasVehicleNear(Actor player)
    {
        foreach (var vehicle in ActorManager.instance.vehicles)
            if (!vehicle.isTurret && !vehicle.burning && vehicle.IsEmpty() && !vehicle.claimedBySquad && VehicleUi.IsOpenTo(player, vehicle)
                && Vector3.Distance(vehicle.Transform.Position, player.Position()) < WALK_TO_VEHICLE)
                return true;
        return false;
    }

    private void CountSecond()
    {
        seconds++;
        ShowTime();
        CountSkills();
    }

    private void ShowTime() => gameTimeText!.Value = TimeText(seconds);

    internal static string TimeText(int seconds) => $"{seconds / 60}:{seconds % 60:00}";
}
