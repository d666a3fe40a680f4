/*
 * Decides anew in each late frame whether the player is dead and waiting, and shows the canvas
 * only then. From the spawn point selected on the minimap and the timer of the game mode it
 * chooses what he sees: the countdown, a hint, or the notice that his side has no point. OnDeath
 * starts the delay after which the hint may appear.
 */
namespace Game;

/// <summary>Tells a dead player where and when he will come back.</summary>
public sealed class SpawnCountdownUi : Component
{
    private const float FULL_SECONDS = 10;

    public static SpawnCountdownUi? instance;

    public Image? respawnImage;
    public SceneObject? respawnPanel;
    public Text? respawnTimeBigText, respawnHintText, respawnTimeText;
    /// <summary>The text that tells the player that he cannot come back, because his side has no point.</summary>
    public Text? nowhereText;
    private TimedAction respawnHintAction = new(5);
    private Canvas canvas = null!;
    /// <summary>
    /// What the countdown was last built from. The language is part of it, so that a switch of
    /// language rebuilds the text even within the same second.
    /// </summary>
    private (int Seconds, string Place, string Language) shown;

    protected override void OnCreated()
    {
        instance = this;
        canvas = Get<Canvas>()!;
        Widgets.Fill(this);
        canvas.Enabled = false;
    }

    public static void OnDeath()
    {
        if (instance)
            instance.respawnHintAction.Start();
    }

    /// <summary>What a spawn point is called in the player's language.</summary>
    public static string ShowSpawn(string shortName) => GameModeBase.ShowSpawn(shortName);

    protected override void OnLateFrame()
    {
        var (player, mode) = (FpsActorController.instance, GameModeBase.instance);
        var isWaiting = player && mode && mode.allowDefaultRespawn && player.actor is { dead: true, isDeactivated: false }
            && !LoadoutUi.IsOpen() && !ConfigFlagsUi.IsOpen() && !GameManager.IsSpectating() && GameManager.stage < MatchStage.Ending && !Viewfinder.IsOpen;
        canvas.Enabled = isWaiting;
        if (!isWaiting)
            return;
        var point = MinimapUi.SelectedSpawnPoint();
        var ownPoint = point && point.owner == player!.actor.team;
        // Set before the hint below, which stays hidden while this notice is shown.
        nowhereText!.Enabled = !ActorManager.TeamHasAnySpawnPoint(player!.actor.team);
        nowhereText.Value = MapEditor.isTestingMap ? GameManager.Localized("这张地图上没有己方的据点。按 Esc 返回地图编辑器，为双方各放置一个据点。",
            "Your side has no capture point on this map. Esc leads back to the editor: put one down for each side.") : NoPointText;
        respawnHintText!.Enabled = !ownPoint && !nowhereText.Enabled && respawnHintAction.TrueDone() && LoadoutUi.HasBeenOpen();
        respawnTimeText!.Enabled = ownPoint && mode!.ShowRemainingTimeToPlayerSpawn();
        respawnPanel!.SetActive(respawnTimeText.Enabled);
        // The text is enabled only if a point of the player's side is selected, so point is not
        // null here.
        if (respawnTimeText.Enabled)
            ShowTime(mode!.TimeToPlayerRespawn(), point!.shortName);
    }

    internal static string NoPointText => GameManager.Localized("己方没有据点：夺取一个之前，谁也无法归队。", "Your side holds no point: nobody comes back until it takes one.");

    private void ShowTime(int seconds, string place)
    {
        var now = (seconds, place, GameManager.gameLanguage);
        if (now == shown)
            return;
        shown = now;
        respawnTimeText!.Value = TimeText(seconds, place);
        respawnTimeBigText!.Value = seconds.ToString();
        // Full at ten seconds: 4 seconds left give 4 / 10 = 0.4. The constant is a float, which
        // keeps the division from being cut to a whole number.
        respawnImage!.FillAmount = seconds / FULL_SECONDS;
    }

    internal static string TimeText(int seconds, string place) => GameManager.Localized(
        $"即将在 {GameModeBase.PlaceName(place)} 复活  倒计时 {seconds}", $"Will resurrect at the {GameModeBase.PlaceName(place)} in {seconds} seconds");
}
