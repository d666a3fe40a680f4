namespace Game;

/// <summary>
/// The single light for all muzzle flashes and large explosions. It is moved to the most important flash of the moment: the player's own, or else
/// the nearest.
/// </summary>
public sealed class MuzzleFlashManager : Component
{
    public const float MAX_DISTANCE = 300, RANGE_INFANTRY = 10, RANGE_MOUNTED = 20, RANGE_EXPLOSION = 20, INTENSITY_REDUCED = 0.5f, INTENSITY_FULL = 1.05f;
    /// <summary>
    /// The brightness of shots and explosions at an intensity of 1, and the seconds in which they fade. Without fading, a flash would last a single
    /// frame, which nobody sees on a fast screen.
    /// </summary>
    private const float SHOT_STRENGTH = 1.6f, BLAST_STRENGTH = 5, SHOT_TIME = 0.06f, BLAST_TIME = 0.45f;
    /// <summary>The position of the light for the player's own shots, relative to his eyes: beside them rather than inside his weapon.</summary>
    private static readonly Vector3 besideView = new(-0.25f, 0.25f, 0);

    public static MuzzleFlashManager? instance;

    private Light? light;
    private float closestDistance = MAX_DISTANCE;
    private bool isPlayer, isBlast, isEnabled = true;
    private float intensity = INTENSITY_FULL;
    private TimedAction lightStayOnAction = new(SHOT_TIME, unscaledTime: true);

    public static void RegisterMuzzleFlash(Vector3 position, Actor? source, bool isMountedWeapon)
    {
        if (!instance || !instance.isEnabled || !source || source.distanceCull)
            return;
        var spectator = GameManager.IsSpectating() ? GameManager.GetMainCamera() : null;
        var distance = spectator ? Vector3.Distance(spectator.Transform.Position, position) : ActorManager.ActorDistanceToPlayer(source);
        if (source.aiControlled && isMountedWeapon && IsFirstPerson && SitsWithPlayer(source))
            return;     // the flash would light the cockpit
        instance.Show(position, distance, !source.aiControlled, isMountedWeapon ? RANGE_MOUNTED : RANGE_INFANTRY, ofBlast: false);
    }

    public static void RegisterLightFlash(Vector3 position, float distance, bool isPlayerSource, float range)
    {
        if (instance)
            instance.Show(position, distance, isPlayerSource, range, ofBlast: true);
    }

    /// <summary>Applies the brightness of flashes that the player chose in the options.</summary>
    public static void UpdateIntensity()
    {
        if (!instance || !instance.light)
            return;
        var choice = Options.GetDropdown(OptionDropdown.Id.MuzzleFlashLight);
        instance.isEnabled = choice > 0;
        instance.intensity = choice == 1 ? INTENSITY_REDUCED : INTENSITY_FULL;
    }

    protected override void OnCreated()
    {
        instance = this;
        light = Get<Light>();
    }

    protected override void OnFrame()
    {
        var isOver = lightStayOnAction.TrueDone();
        if (isOver)
            (isPlayer, closestDistance) = (false, MAX_DISTANCE);
        if (!light)
            return;
        light.Enabled = !isOver && !Window.VSync;
        var left = 1 - lightStayOnAction.Ratio();
        light.Intensity = intensity / INTENSITY_FULL * (isBlast ? BLAST_STRENGTH * left * left : SHOT_STRENGTH * left);
    }

    private static bool IsFirstPerson => FpsActorController.instance && FpsActorController.instance.firstPerson;

    private static bool SitsWithPlayer(Actor source) =>
        ActorManager.instance.player is { IsAlive: true, seat: { IsAlive: true } own } && source.seat && source.seat.vehicle == own.vehicle;

    private void Show(Vector3 position, float distance, bool isPlayerSource, float range, bool ofBlast)
    {
        if (!isPlayerSource && (isPlayer || distance >= closestDistance))
            return;
        (isPlayer, closestDistance) = (isPlayerSource, distance);
        if (isPlayerSource && IsFirstPerson && !ofBlast)
            position += Vector3.TransformNormal(besideView, FpsActorController.instance!.activeCameraLocalToWorldMatrix);
        if (!light)
            return;
        isBlast = ofBlast;
        Transform.Position = position;
        light.Enabled = true;
        light.Range = range;
        lightStayOnAction.StartLifetime(isBlast ? BLAST_TIME : SHOT_TIME);
    }
}
