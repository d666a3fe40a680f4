namespace Game;

/// <summary>
/// The one light that all muzzle flashes and large explosions share. It stands where the most important flash of the moment is: the
/// player's own, or else the nearest.
/// </summary>
public sealed class MuzzleFlashManager : Component
{
    public const float MAX_DISTANCE = 300, RANGE_INFANTRY = 10, RANGE_MOUNTED = 20, RANGE_EXPLOSION = 20, INTENSITY_REDUCED = 0.5f, INTENSITY_FULL = 1.05f;
    /// <summary>Beside the player's eye rather than inside his weapon.</summary>
    private static readonly Vector3 besideView = new(-0.25f, 0.25f, 0);

    public static MuzzleFlashManager? instance;

    private Light? light;
    private float closestDistance = MAX_DISTANCE;
    private bool isPlayer, isEnabled = true;
    private TimedAction lightStayOnAction;

    public static void RegisterMuzzleFlash(Vector3 position, Actor? source, bool isMountedWeapon)
    {
        if (!instance || !instance.isEnabled || !source || source.distanceCull)
            return;
        var spectator = GameManager.IsSpectating() ? GameManager.GetMainCamera() : null;
        var distance = spectator ? Vector3.Distance(spectator.Transform.Position, position) : ActorManager.ActorDistanceToPlayer(source);
        if (source.aiControlled && isMountedWeapon && IsFirstPerson && SitsWithPlayer(source))
            return;     // it would light the cockpit
        RegisterLightFlash(position, distance, !source.aiControlled, isMountedWeapon ? RANGE_MOUNTED : RANGE_INFANTRY);
    }

    public static void RegisterLightFlash(Vector3 position, float distance, bool isPlayerSource, float range)
    {
        if (instance)
            instance.Show(position, distance, isPlayerSource, range);
    }

    /// <summary>Takes over the player's choice of how bright flashes are.</summary>
    public static void UpdateIntensity()
    {
        if (!instance || !instance.light)
            return;
        var choice = Options.GetDropdown(OptionDropdown.Id.MuzzleFlashLight);
        instance.isEnabled = choice > 0;
        instance.light.Intensity = choice == 1 ? INTENSITY_REDUCED : INTENSITY_FULL;
    }

    protected override void OnCreated()
    {
        instance = this;
        light = Get<Light>();
        lightStayOnAction = new TimedAction(1 / Math.Max(Display.RefreshRate, 60), unscaledTime: true);
    }

    protected override void OnFrame()
    {
        var isOver = lightStayOnAction.TrueDone();
        if (isOver)
            (isPlayer, closestDistance) = (false, MAX_DISTANCE);
        if (light)
            light.Enabled = !isOver && !Window.VSync;
    }

    private static bool IsFirstPerson => FpsActorController.instance && FpsActorController.instance.firstPerson;

    private static bool SitsWithPlayer(Actor source) =>
        ActorManager.instance.player is { IsAlive: true, seat: { IsAlive: true } own } && source.seat && source.seat.vehicle == own.vehicle;

    private void Show(Vector3 position, float distance, bool isPlayerSource, float range)
    {
        if (!isPlayerSource && (isPlayer || distance >= closestDistance))
            return;
        (isPlayer, closestDistance) = (isPlayerSource, distance);
        if (isPlayerSource && IsFirstPerson)
            position += Vector3.TransformNormal(besideView, FpsActorController.instance!.activeCameraLocalToWorldMatrix);
        if (!light)
            return;
        Transform.Position = position;
        light.Enabled = true;
        light.Range = range;
        lightStayOnAction.Start();
    }

    [ResetsStatics]
    private static void Reset() => instance = null;
}
