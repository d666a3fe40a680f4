/*
 * Holds the state of the current match in one component, which the static methods reach through
 * `instance`. StartLevel stores the chosen map and parameters; PlayerTeam and IsSpectating read
 * them back from there, and LoadingScreen takes the map from `lastMapEntry`. Questions about the
 * kind of scene are answered from the active scene's index or name and need no instance. Whatever
 * reads `instance` has to run after OnCreated has set it.
 */
namespace Game;

/// <summary>
/// The one service that lives as long as the game: it knows which match is played and with what, follows every scene that is loaded and
/// starts and ends the match in it.
/// </summary>
[Order(FrameOrder.GameManager)]
public sealed partial class GameManager : Component
{
    /// <summary>
    /// Lies outside the team indices 0 and 1, so PlayerTeam has to be checked for it before it is
    /// used to index `teamInfo.team`.
    /// </summary>
    public const int SPECTATOR_TEAM = -1;

    public static GameManager instance = null!;
    public static bool gameOver;

    /// <summary>A match runs.</summary>
    public bool ingame;
    public GameModeParameters gameModeParameters = new();
    public InstantActionMaps.MapEntry? lastMapEntry;
    public GameInfoContainer teamInfo = new();
    public bool isPlayingCampaign, isZombieMode, isDifficultZombieMode, testContentModMode;
    public GameModeType currentGameMode = GameModeType.Battalion;

    protected override void OnCreated() => instance = this;

    public static bool IsInCustomLevel() => Scenes.Active.BuildIndex == -1;
    /// <summary>
    /// Custom levels have index -1 and would fail the comparison, hence the separate test. Index 4
    /// counts as a level, while 2 (main menu) and 3 (loading screen) do not.
    /// </summary>
    public static bool IsIngame() => IsInCustomLevel() || Scenes.Active.BuildIndex > 3;
    public static bool IsInMainMenu() => Scenes.Active.BuildIndex == 2;
    public static bool IsInLoadingScreen() => Scenes.Active.BuildIndex == 3;
    public static bool IsInMapEditor() => Scenes.Active.Name == "MapEditor";
    public static GameModeParameters GameParameters() => instance.gameModeParameters;
    public static int PlayerTeam() => GameParameters().playerTeam;
    public static bool IsSpectating() => PlayerTeam() == SPECTATOR_TEAM;
    public static bool IsPlayingCampaign() => instance.isPlayingCampaign;
    public static bool IsTestingContentMod() => instance.testContentModMode;
    /// <summary>
    /// Only a scale of exactly 0 counts as paused; a slowed clock, say 0.5, does not.
    /// </summary>
    public static bool IsPaused() => Clock.Scale == 0;

    /// <summary>
    /// Has to run before the loading screen starts, because that reads `lastMapEntry` once, in
    /// OnStarted.
    /// </summary>
    public static void StartLevel(InstantActionMaps.MapEntry entry, GameModeParameters parameters)
    {
        instance.lastMapEntry = entry;
        instance.gameModeParameters = parameters;
    }

    public static void RestartLevel() { }
    public static void ReturnToMenu() { }
    public static void ReturnToCampaignLobby() { }
    public static void PauseGame() => Clock.Scale = 0;
    /// <summary>
    /// Sets normal speed, whatever the scale was before the pause.
    /// </summary>
    public static void UnpauseGame() => Clock.Scale = 1;
    public static void ShowConfigFlagsScreen() { }
    public void OnAllContentLoaded() { }
    public static void OnOptionsApplied() { }

    [ResetsStatics]
    private static void Reset()
    {
        instance = null!;
        gameOver = false;
    }
}
