namespace Game;

/// <summary>
/// Shows what an order to the squad would mean while the player holds the call key: the places that he can send it to, or the enemy that it
/// would fight. What he chose flashes once.
/// </summary>
public sealed partial class SquadPointUi : Component
{
    public enum SquadPointOrderBaseType { PointOrder, TargetOrder }

    private const float SELECTOR_HEIGHT = 50, SMALLEST_FLASH = 0.5f, FLASH_GROWTH = 3;

    /// <summary>The screen of the running match. It is null outside a match; the static operations then do nothing.</summary>
    public static SquadPointUi? instance;

    public Template? pointPrefab;
    public RectTransform? pointOrderContainer, targetOrderContainer, selector;
    public SceneObject? pointSelector, targetSelector;
    public Text? selectorLabel;
    public AudioClip? openUiSound, orderUiSound, orderQuickUiSound, cancelOrderUiSound;
    private readonly List<SquadOrderPoint> points = [];
    private SquadPointOrderBaseType type;
    private Canvas canvas = null!;
    private AudioSource voice = null!;
    private string defaultText = "ISSUE ORDER";
    private TimedAction openAction = new(0.07f), flashAction = new(0.4f);
    private bool closeWhenFlashDone;
    private SquadOrderPoint? aimPoint;
    private Actor? aimActor;

    protected override void OnCreated()
    {
        instance = this;
        (canvas, voice) = (Get<Canvas>()!, Get<AudioSource>()!);
        Widgets.Fill(this);
        canvas.Enabled = false;
        MatchEvents.Listen<OrderPointOffered>(Audience.Screens, Take);
    }

    private void Take(OrderPointOffered offered)
    {
        Register(offered.Point);
        MatchEvents.Take();
    }

    /// <summary>Adds a place to which the player can send his squad. Returns false while this screen does not exist yet.</summary>
    public static bool Register(SquadOrderPoint point)
    {
        if (!instance)
            return false;
        instance.points.Add(point);
        point.image = instance.pointPrefab!.Make(instance.pointOrderContainer!.Object).Get<Image>()!;
        if (point.picture != "")
            point.image.Sprite = Content.Load<Sprite>(point.picture);
        return true;
    }

    /// <summary>Whether the player is choosing now. False while his last choice still flashes.</summary>
    private bool IsChoosing => canvas.Enabled && !closeWhenFlashDone;
    public static SquadOrderPoint? GetAimingAtPoint() => instance is { IsAlive: true, IsChoosing: true } ? instance.aimPoint : null;
    public static Actor? GetAttackTarget() => instance is { IsAlive: true, IsChoosing: true } ? instance.aimActor : null;

    public static void SetDefaultText(string text)
    {
        if (instance)
            instance.defaultText = text;
    }

    public static void Show(SquadPointOrderBaseType type)
    {
        if (instance)
            instance.Open(type);
    }

    private void Open(SquadPointOrderBaseType kind)
    {
        type = kind;
        var showsPoints = kind == SquadPointOrderBaseType.PointOrder;
        pointOrderContainer!.Object.SetActive(showsPoints);
        targetOrderContainer!.Object.SetActive(!showsPoints);
        if (!canvas.Enabled)
        {
            openAction.Start();
            Play(openUiSound);
        }
        closeWhenFlashDone = false;
        canvas.Enabled = true;
    }

    /// <summary>Ends the choice of an order and closes the screen.</summary>
    /// <param name="flashLastPoint">Whether the last choice flashes before the screen closes.</param>
    public static void Hide(bool flashLastPoint)
    {
        if (!instance)
            return;
        instance.canvas.Enabled &= flashLastPoint;
        instance.closeWhenFlashDone = flashLastPoint;
        if (flashLastPoint)
            instance.flashAction.Start();
    }

    public static void PlayCancelOrderUi() => Say(static ui => ui.cancelOrderUiSound);
    public static void PlayCommitOrder() => Say(static ui => ui.orderUiSound);
    public static void PlayCommitOrderQuick() => Say(static ui => ui.orderQuickUiSound);

    private static void Say(Func<SquadPointUi, AudioClip?> choose)
    {
        if (instance)
            instance.Play(choose(instance));
    }

    private void Play(AudioClip? clip)
    {
        if (clip is not null)
            voice.PlayOneShot(clip);
    }

    protected override void OnLateFrame()
    {
        var camera = FpsActorController.ActiveCamera;
        if (!canvas.Enabled || !camera)
            return;
        var isFlashing = closeWhenFlashDone && !flashAction.TrueDone();
        if (!isFlashing && closeWhenFlashDone)
        {
            canvas.Enabled = false;
            return;
        }
        var scale = isFlashing ? Math.Clamp(flashAction.Ratio() * FLASH_GROWTH + SMALLEST_FLASH, 0, 1) : openAction.Ratio();
        if (type == SquadPointOrderBaseType.PointOrder)
            ShowPoints(camera, scale, isFlashing);
        else
            ShowTarget(camera, scale, isFlashing);
    }
}
