namespace Game;

/// <summary>Changes the scene: from the menu into a level and back.</summary>
public sealed partial class GameManager
{
    private const int MENU = 2, LOADING_SCREEN = 3;
    internal static readonly Vector3 earthGravity = new(0, -9.81f, 0);
    private bool isInNoGameplayScene;
    /// <summary>The player's own match settings, put aside while a campaign sets up its battles; null otherwise.</summary>
    private (GameInfoContainer Teams, GameModeParameters Parameters, bool AreChosen, InstantActionMaps.MapEntry? Map)? ownMatch;

    /// <summary>Whether the current level was built from a map file, and is not one of the game's own scenes.</summary>
    public static bool IsInCustomLevel() => Scenes.Active.BuildIndex == -1;
    /// <summary>Whether the current scene is a level, even if no match has begun in it.</summary>
    public static bool IsIngame() => !instance.isInNoGameplayScene && (IsInCustomLevel() || Scenes.Active.BuildIndex > LOADING_SCREEN);
    public static bool IsInMainMenu() => Scenes.Active.BuildIndex == MENU;
    public static bool IsInLoadingScreen() => Scenes.Active.BuildIndex == LOADING_SCREEN;
    public static bool IsInMapEditor() => Scenes.Active.Name == "MapEditor";

    public static void ReturnToMenu() => Scenes.Load(MENU);
    public static void ReturnToCampaignLobby() => Scenes.Load("CommandRoom");

    /// <summary>Leaves a match that is over.</summary>
    public static void OnGameEnded()
    {
        if (IsPlayingCampaign())
            ReturnToCampaignLobby();
        else
            ReturnToMenu();
    }

    private void OnSceneLoaded(Scene scene, LoadMode mode)
    {
        CancelAll();
        Preferences.Save();     // keeps what the player has earned in the battle
        if (scene.Name != "MapEditor-GameScene")
            MapEditor.isTestingMap = false;
        UnpauseGame();
        LeaveNothingOfTheLastScene();
        isInNoGameplayScene = Scenes.Find<NoGameplayScene>();
        var constructor = Scenes.Find<SceneConstructor>();
        if (constructor)
            constructor.OnSceneConstructed(OnLevelConstructed);
        else
            OnLevelConstructed();
    }

    private static void LeaveNothingOfTheLastScene()
    {
        MatchEvents.ForgetDestroyed();
        Input.IsCursorLocked = false;
        KestinInput.ignoreNumberRowBinds = false;
        EffectUi.Clear();
        Physics.Gravity = earthGravity;
        RenderSettings.Reset();
        MouseLook.paused = false;
        SetTeamColors(ColorScheme.Blue, ColorScheme.Red);
        SoundMixer.Find("Effects")?.TransitionTo("Default", 0);
    }

    private void OnLevelConstructed()
    {
        DecalManager.ResetDecals();
        UpdateSceneLight();
        if (IsIngame())
        {
            UpdateIngameTargetFrameRate();
            Run(StartIngameLevel());
        }
        else
        {
            FramePace.Limit = IsInLoadingScreen() ? 0 : GetClampedScreenRefreshRate();      // a level is built between frames: the more of them, the sooner it is done
            var comesFromMatch = ingame;
            ingame = false;
            if (!IsInLoadingScreen())
                LeaveMatch(comesFromMatch);
        }
        Options.ApplyAtEndOfFrame();
    }

    /// <summary>Equips the teams of the next battle with what they have in the campaign.</summary>
    internal void ArmForCampaign(GameInfoContainer teams)
    {
        ownMatch ??= (teamInfo, gameModeParameters, hasNonDefaultGameModeParameters, lastMapEntry);
        teamInfo = teams;
    }

    private void LeaveCampaign()
    {
        isPlayingCampaign = false;
        if (ownMatch is { } own)
            (teamInfo, gameModeParameters, hasNonDefaultGameModeParameters, lastMapEntry) = own;
        ownMatch = null;
    }

    private void LeaveMatch(bool comesFromMatch)
    {
        generateNavCache = false;
        if (restartArmed && lastMapEntry is { } entry)
        {
            // A restart leads through the menu. That must not end a campaign: its battle begins anew as what it was.
            restartArmed = false;
            StartLevel(entry, gameModeParameters);
            return;
        }
        if (IsInMainMenu() || IsInMapEditor())
            LeaveCampaign();
        if (comesFromMatch)
            Collector.GiveBack();
    }
}
