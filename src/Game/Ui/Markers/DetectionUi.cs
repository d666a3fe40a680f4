namespace Game;

/// <summary>
/// Warns the player of bots that begin to notice him: a blip flashes over each of them, and an arc around the middle of the screen fills.
/// </summary>
public sealed class DetectionUi : Component
{
    private const int POOL_SIZE = 5;

    public static DetectionUi? instance;

    public Template? blipPrefab, indicatorPrefab;
    public RectTransform? indicatorPanel;
    [State] public DetectionBlip[] blips = [];
    [State] public DetectionIndicator[] indicators = [];
    private int nextIndex;

    protected override void OnCreated()
    {
        instance = this;
        Widgets.Fill(this);
        blips = Make<DetectionBlip>(blipPrefab!, Object);
        indicators = Make<DetectionIndicator>(indicatorPrefab!, indicatorPanel!.Object);
        MatchEvents.Listen<PlayerNoticed>(Audience.Screens, Warn);
    }

    private static T[] Make<T>(Template template, SceneObject parent) where T : Component
    {
        var made = new T[POOL_SIZE];
        for (var i = 0; i < POOL_SIZE; i++)
        {
            made[i] = template.Make(parent).Get<T>()!;
            made[i].Object.SetActive(false);
        }
        return made;
    }

    private void Warn(PlayerNoticed noticed) => StartDetection(noticed.Bot);

    /// <summary>Shows that a bot begins to notice the player.</summary>
    public static void StartDetection(AiActorController ai)
    {
        if (!instance || instance.IsTrackingDetectionOf(ai))
            return;
        instance.blips[instance.nextIndex].Activate(ai.actor);
        instance.indicators[instance.nextIndex].Activate(ai);
        instance.nextIndex = (instance.nextIndex + 1) % POOL_SIZE;
    }

    public bool IsTrackingDetectionOf(AiActorController ai)
    {
        foreach (var indicator in indicators)
            if (indicator.ai == ai)
                return true;
        return false;
    }
}
