namespace Game;

/// <summary>Shows short messages over the battle, and the countdown before it begins.</summary>
public sealed class OverlayUi : Component
{
    private const float COUNTDOWN_TIME = 6, BESIDE_TEXT = 24, WAY_TO_THE_FRONT = 45;
    private const int TRACKS = 2;

    public static OverlayUi? instance;

    public Text? overlayText;
    /// <summary>The background of the text.</summary>
    public SceneObject? image;
    public SceneObject? countDown;
    /// <summary>The exclamation mark beside an important message.</summary>
    public SceneObject? GanTan;
    public Text? countDownText;
    /// <summary>The sound for each second of the countdown, and the one for its end.</summary>
    public AudioClip? tick, go;
    /// <summary>Whether the message stays on the screen until this is set to false.</summary>
    public bool isText;
    private TimedAction showOverlayAction = new(4);
    private Canvas canvas = null!;

    protected override void OnCreated()
    {
        instance = this;
        canvas = Get<Canvas>()!;
        Widgets.Fill(this);
        countDown!.SetActive(false);
        GanTan!.SetActive(false);
    }

    /// <summary>Shows a message over the battle for some seconds.</summary>
    /// <param name="IsADdd">Whether to show an exclamation mark beside the message.</param>
    public static void ShowOverlayText(string text, float duration, bool IsADdd = false)
    {
        if (!instance)
            return;
        instance.GanTan!.SetActive(IsADdd);
        instance.overlayText!.Value = text;
        RectTransform.Of(instance.GanTan).AnchoredPosition = new Vector2(-instance.overlayText.PreferredWidth / 2 - BESIDE_TEXT, 0);
        instance.showOverlayAction.StartLifetime(duration);
    }

    public static void OverlayAction(float duration)
    {
        if (instance)
            instance.showOverlayAction.StartLifetime(duration);
    }

    public static void ShowCountDownText()
    {
        if (!instance)
            return;
        instance.StopRoutines();        // a stage that was won quickly may leave its count running
        instance.Run(instance.CountDown());
    }

    private IEnumerator<Wait> CountDown()
    {
        countDown!.SetActive(true);
        for (var left = (int)COUNTDOWN_TIME; left > 0 && GameManager.stage < MatchStage.Ending; left--)
        {
            countDownText!.Value = left.ToString();
            Get<AudioSource>()!.PlayOneShot(tick);
            yield return Wait.Seconds(1);
        }
        countDown.SetActive(false);
        if (GameManager.stage >= MatchStage.Ending)
            yield break;
        Get<AudioSource>()!.PlayOneShot(go);
        Log.Info("GOGOGO");
        if (BackGroundMusic.instance && BackGroundMusic.instance.audioSource)
            BackGroundMusic.instance.audioSource.Stop();
        var hub = RunForever.ins;
        MusicCollider.ChangeBgm(MusicPlayer.Menu, hub.DJSTime);
        hub.DJSTime = (hub.DJSTime + 1) % TRACKS;
        var arrival = Clock.Time + WAY_TO_THE_FRONT;
        yield return Wait.Until(() => Clock.Time >= arrival || GameManager.stage >= MatchStage.Ending);
        MusicCollider.ChangeBgm(MusicPlayer.Menu, MusicManngger.SILENCE);
    }

    protected override void OnFrame()
    {
        canvas.Enabled = (IngameUi.IsShown || IngameUi.IsBeforeFirstLife) && GameManager.stage < MatchStage.Ending;
        var shown = isText || !showOverlayAction.TrueDone();
        overlayText!.Enabled = shown;
        image!.SetActive(shown);
    }
}
