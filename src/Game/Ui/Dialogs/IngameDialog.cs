namespace Game;

/// <summary>
/// The box that shows radio messages during a match: the speaker's face, his name and his words. It stays until its caller closes it.
/// </summary>
public sealed class IngameDialog : DialogPlayerBase
{
    public const int TEXT_LINES = 3;
    private const int OVER_DARKNESS = 20001;
    private const float GRAIN_FADE_TIME = 0.2f, POSE_DELAY = 0.2f, GRAIN_DELAY = 0.2f, TEXT_DELAY = 0.3f;

    public static IngameDialog? instance;

    public SceneObject? dialogContainer;
    public Text? title, text;
    public SpriteDialogActor? actor;
    /// <summary>The static noise that covers the speaker's face for a moment, as if the connection were bad.</summary>
    public RawImage? grain;
    [State] public bool isVisible;
    private TimedAction appearAction = new(0.1f);
    private Canvas canvas = null!;
    private int usualOrder;
    private Vector2 usualPlace;
    private Routine? actorPrintCoroutine, autoHideCoroutine;

    /// <summary>Shows a speaker's portrait and, once the noise over it has faded, types out his message.</summary>
    /// <param name="actorPose">A name in <see cref="SpriteActorDatabase"/>.</param>
    /// <param name="overrideName">Shown instead of the pose's own name, unless empty.</param>
    public static void PrintActorText(string actorPose, string text, string overrideName = "")
    {
        if (!instance)
            return;
        CancelAutoHide();
        instance.Stop(instance.actorPrintCoroutine);
        instance.actorPrintCoroutine = instance.Run(instance.Speak(actorPose, text, overrideName));
    }

    public static void PrintText(string text)
    {
        if (instance)
            instance.StartPrinting(instance.text!, FormatLineText(text, instance.text!), 0, canFastForward: false);
    }

    public static void SetName(string name)
    {
        if (instance)
            instance.title!.Value = name;
    }

    public static void SetText(string text)
    {
        if (instance)
            instance.text!.Value = text;
    }

    public static void Show()
    {
        if (instance)
            instance.SetVisible(true, instant: false);
    }

    public static void ShowInstant()
    {
        if (instance)
            instance.SetVisible(true, instant: true);
    }

    /// <summary>Hides the box. A message that is still being typed out goes on, but cannot be seen.</summary>
    public static void Hide()
    {
        if (!instance)
            return;
        instance.SetVisible(false, instant: false);
        instance.actor!.Hide();
        instance.grain!.CrossFadeAlpha(1, 0, ignoreTimeScale: false);
    }

    public static void HideInstant()
    {
        if (instance)
            instance.SetVisible(false, instant: true);
    }

    /// <summary>Hides the box after some seconds, unless another message begins before that.</summary>
    public static void HideAfter(float delay)
    {
        if (!instance)
            return;
        CancelAutoHide();
        instance.autoHideCoroutine = instance.Run(HideLater(delay));
    }

    public static void CancelAutoHide()
    {
        if (instance)
            instance.Stop(instance.autoHideCoroutine);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        instance = this;
        Widgets.Fill(this);
        canvas = Get<Canvas>()!;
        usualOrder = canvas.SortingOrder;
        usualPlace = RectTransform.Of(dialogContainer!).AnchoredPosition;
        // The box is only made flat here; the next frame closes it, since its parts are yet to be created.
        dialogContainer!.Transform.LocalScale = new Vector3(1, 0, 1);
    }

    protected override void OnStarted() => SetFontSize(text!, TEXT_LINES);

    protected override void OnFrame()
    {
        actor!.forceMouthIdle = !isPrintingNormalCharacter;
        // While the player's eyes are closed the box is drawn over the darkness: he still hears the radio.
        var order = EffectUi.instance is { IsAlive: true, fadeOut: true } ? OVER_DARKNESS : usualOrder;
        if (canvas.SortingOrder != order)
            canvas.SortingOrder = order;
        if (!dialogContainer!.IsActive)
            return;
        KeepBelowMap(RectTransform.Of(dialogContainer));
        var open = appearAction.TrueDone() ? 1 : appearAction.Ratio();
        dialogContainer.Transform.LocalScale = new Vector3(1, isVisible ? open : 1 - open, 1);
        if (open == 1 && !isVisible)
            dialogContainer.SetActive(false);
        if (grain!.ShownColor.A > 0)
            grain.UvRect = new Rect(Dice.Show.Value, Dice.Show.Value, 1, 1);
    }

    private void KeepBelowMap(RectTransform box) =>
        box.AnchoredPosition = usualPlace with { Y = MathF.Min(usualPlace.Y, Window.Height / canvas.ScaleFactor - MinimapUi.Reach.Y - box.SizeDelta.Y / 2) };

    protected override void OnPrintDone() => actor!.StopTalking();

    private void SetVisible(bool visible, bool instant)
    {
        CancelAutoHide();
        isVisible = visible;
        if (instant)
            appearAction.Stop();
        else
            appearAction.Start();
        if (visible || instant)
            dialogContainer!.SetActive(visible);
        dialogContainer!.Transform.LocalScale = new Vector3(1, visible == instant ? 1 : 0, 1);
    }

    private IEnumerator<Wait> Speak(string actorPose, string words, string overrideName)
    {
        StopPrinting();     // whoever spoke before is cut short
        title!.Value = text!.Value = "";
        grain!.CrossFadeAlpha(1, 0, ignoreTimeScale: false);
        if (!isVisible)
        {
            actor!.Hide();
            Show();
            yield return Wait.Seconds(POSE_DELAY);
        }
        actor!.TriggerPose(actorPose);
        yield return Wait.Seconds(GRAIN_DELAY);
        grain.CrossFadeAlpha(0, GRAIN_FADE_TIME, ignoreTimeScale: false);
        yield return Wait.Seconds(TEXT_DELAY);
        blipSound = actor.blipSound;
        title.Value = overrideName.Length > 0 ? overrideName : actor.currentPose?.defaultDisplayName ?? "";
        PrintText(words);
        actor.StartTalking();
    }

    private static IEnumerator<Wait> HideLater(float delay)
    {
        yield return Wait.Seconds(delay);
        Hide();
    }
}
