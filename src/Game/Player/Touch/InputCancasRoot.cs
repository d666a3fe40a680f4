namespace Game;

/// <summary>
/// The canvas of the touch controls. It exists as long as the game runs, but is only shown in levels, on machines that are played by touch.
/// </summary>
public sealed partial class InputCancasRoot : SingletonComponent<InputCancasRoot>
{
    private const float FRAMERATE_PERIOD = 2;

    public static InputCancasRoot? ins => Instance;

    /// <summary>Whether the player touches the screen, instead of using keys and a mouse.</summary>
    public bool isPlayedByTouch;
    public SceneObject? switchSeatButton, tpsButton, useButton, carout, carswitch, neterr, slider, open_slider, close_slider;
    public SceneObject? autoShotSuport, autoShotImage, autoShotOffImage, imgAdAutoFire;
    public Text? autoShotTxt, clientStatus;
    public Slider? sliddd;
    /// <summary>Whether the player's weapon fires by itself at what he aims at.</summary>
    [State] public bool IsAutoShot;
    [State] public bool hasWatchAutoShotAD, setting_ok, IsSwitchSeat, IsTakeCar, IsChange3rd, IsScoreBroad;
    /// <summary>The game clock's time at the start of this level; 0 outside of levels.</summary>
    [State] public float lastBattleTime;
    private Canvas? canvas;
    private float t;
    private int fps;

    protected override void OnCreated()
    {
        base.OnCreated();
        if (Instance != this)
            return;
        canvas = Get<Canvas>();
        Scenes.Keep(Object);
        Scenes.SceneLoaded += OnSceneLoaded;
        SetVisible(false);
    }

    protected override void OnStarted()
    {
        QualityLevelSettings.CheckAutoQualitySettings();
        IsNotSeat();
        CloseSliderModifierShower();
        SyncAutoShotStatus();
        Show(false, autoShotSuport, neterr);
    }

    protected override void OnDestroyed()
    {
        Scenes.SceneLoaded -= OnSceneLoaded;
        base.OnDestroyed();
    }

    public bool IsVisible => canvas && canvas.Enabled;

    public void SetVisible(bool visible)
    {
        if (canvas)
            canvas.Enabled = visible && isPlayedByTouch;
    }

    private void OnSceneLoaded(Scene scene, LoadMode mode)
    {
        GlobalCache.CleanWhenLevelChanged();
        hasWatchAutoShotAD = IsAutoShot = setting_ok = false;
        foreach (var button in new TouchButton?[] { InputRun.ins, InputJump.ins })
            if (button)
                button.setting_ok = false;
        Show(false, neterr);
        var isLevel = GameManager.instance && GameManager.IsIngame();
        SetVisible(isLevel);
        lastBattleTime = isLevel ? Clock.Time : 0;
        if (isLevel)
            RunForever.CheckNetCondition();
        SyncAutoShotStatus();
        AdMgrHelper.ShowADGeneral(ConfigDyncmicClient.ins.EnableADSceneLoading);
    }

    protected override void OnFrame()
    {
        if (!canvas || !canvas.Enabled)
            return;
        ShowUseButton();
        t += Clock.FrameTime;
        fps++;
        if (t <= FRAMERATE_PERIOD)
            return;
        if (clientStatus)
            clientStatus.Value = $"FPS:{(int)(fps / FRAMERATE_PERIOD)}";
        (t, fps) = (0, 0);
    }

    private static void Show(bool shown, params SceneObject?[] parts)
    {
        foreach (var part in parts)
            part.Switch(shown);
    }
}
