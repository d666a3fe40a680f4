/*
 * Fades a blob and a ring in and out over a bot while both change size. Activate starts a timer
 * and a routine: the routine sets the transparency and finally switches the object off, while
 * OnLateFrame takes the size from the timer and keeps the blip over the bot.
 */
namespace Game;

/// <summary>Flashes once over a bot that begins to notice the player.</summary>
public sealed class DetectionBlip : Component
{
    private const float BLIP_DURATION = 0.3f, BLIP_DURATION_HALF = 0.15f, BLIP_DURATION_QUARTER = 0.15f;

    public Graphic? blob, ring;
    private Actor? actor;
    /// <summary>
    /// Runs 0.6 s, but the three waits of 0.15 s in Flash end after about 0.45 s, so the blip
    /// disappears before the timer is done.
    /// </summary>
    private TimedAction blipAction = new(2 * BLIP_DURATION);

    protected override void OnCreated() => Widgets.Fill(this);

    /// <summary>Begins to flash. Does nothing for a bot behind the player, whom only the <see cref="DetectionIndicator"/> shows.</summary>
    public void Activate(Actor noticing)
    {
        if (!TryProject(noticing, out _))
            return;
        actor = noticing;
        blipAction.Start();
        Object.SetActive(true);
        // A blip may be reused while it still flashes; the older routine would switch it off too
        // early.
        StopRoutines();
        Run(Flash());
    }

    private IEnumerator<Wait> Flash()
    {
        blob!.CrossFadeAlpha(0, 0, ignoreTimeScale: false);
        ring!.CrossFadeAlpha(0, 0, ignoreTimeScale: false);
        yield return Wait.Frame;
        blob.CrossFadeAlpha(1, BLIP_DURATION_HALF, ignoreTimeScale: false);
        ring.CrossFadeAlpha(1, BLIP_DURATION_HALF, ignoreTimeScale: false);
        yield return Wait.Seconds(BLIP_DURATION_HALF);
        blob.CrossFadeAlpha(0, BLIP_DURATION_QUARTER, ignoreTimeScale: false);
        yield return Wait.Seconds(BLIP_DURATION_QUARTER);
        ring.CrossFadeAlpha(0, BLIP_DURATION_QUARTER, ignoreTimeScale: false);
        yield return Wait.Seconds(BLIP_DURATION_QUARTER);
        Object.SetActive(false);
    }

    protected override void OnLateFrame()
    {
        var r = blipAction.Ratio();
        blob!.Transform.LocalScale = new Vector3(1.6f * r + 0.2f);
        ring!.Transform.LocalScale = new Vector3(r);
        // While the bot is behind the camera, the blip stays at its last place.
        if (actor && TryProject(actor, out var place))
            Transform.Position = place with { Z = 0 };
    }

    private static bool TryProject(Actor seen, out Vector3 place)
    {
        var camera = FpsActorController.ActiveCamera;
        place = camera ? camera.WorldToScreen(seen.CenterPosition()) : default;
        // Without a camera Z is 0, which counts as not visible. Places beyond the screen's borders
        // still pass.
        return place.Z > 0;
    }
}
