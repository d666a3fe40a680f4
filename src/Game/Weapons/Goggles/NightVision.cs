namespace Game;

/// <summary>
/// Night-vision goggles. The game has a single night-vision effect, which every pair switches on and off for the player; pairs worn by bots
/// do not affect it.
/// </summary>
public sealed class NightVision : ToggleableItem
{
    public const float ACTOR_GLOW_AMOUNT = 0.5f, ACTOR_GLOW_MULTIPLIER_NO_EMISSION_MAP = 0.2f;

    /// <summary>Whether the player looks through night-vision goggles now.</summary>
    public static bool isEnabled;

    /// <summary>The image that darkens the screen for a moment when the goggles are switched on or off.</summary>
    public RawImage? blackOverlay;
    /// <summary>The dark edge of the goggles around the view.</summary>
    public RawImage? vignette;
    public AudioClip? enableClip, disableClip;
    private Canvas? canvas;

    protected override void OnCreated()
    {
        base.OnCreated();
        canvas = GetInChildren<Canvas>(includeInactive: true);
        Show(vignette, false);
        Show(blackOverlay, false);
    }

    public override void Equip(Actor newUser)
    {
        base.Equip(newUser);
        if (canvas)
            canvas.Enabled = UserIsPlayer();
    }

    public override void Toggle(bool ignoreCooldown)
    {
        if (!UserIsAI())
            Switch(isEnabled);      // another pair may have changed the view since
        base.Toggle(ignoreCooldown || GameManager.IsSpectating() || !FpsActorController.instance || FpsActorController.instance.inPhotoMode);
    }

    public override void ToggleEnable()
    {
        base.ToggleEnable();
        SwitchView(on: true);
    }

    public override void ToggleDisable()
    {
        base.ToggleDisable();
        SwitchView(on: false);
    }

    /// <summary>Switches the goggles off at once and without a sound.</summary>
    public void ForceDisable()
    {
        Switch(false);
        Show(vignette, false);
        SetView(false);
    }

    /// <summary>Switches night vision off, whichever pair of goggles has switched it on.</summary>
    public static void TakeOff()
    {
        if (FpsActorController.instance is { IsAlive: true, goggles: { IsAlive: true } own })
            own.ForceDisable();
        if (isEnabled)
            GameManager.DisableNightVision();
    }

    private void SwitchView(bool on)
    {
        if (UserIsAI())
            return;
        SetView(on);
        if (!UserIsPlayer())
            return;
        if (Get<AudioSource>() is { IsAlive: true } voice)
            voice.PlayOneShot(on ? enableClip : disableClip);
        Show(vignette, on);
    }

    private static void SetView(bool on)
    {
        isEnabled = on;
        IRFlaresRenderer.SetFlareRenderingEnabled(on);
        if (on)
            ActorManager.EnableNightVisionGlow();
        else
            ActorManager.DisableNightVisionGlow();
    }

    protected override void OnLateFrame()
    {
        if (!UserIsPlayer() || !blackOverlay || !canvas)
            return;
        // The screens hang where a weapon lies in the hands, but must not move with them.
        canvas.Transform.Parent!.SetPlace(Vector3.Zero, Quaternion.Identity);
        blackOverlay.Enabled = !toggleAction.TrueDone() && !GameManager.IsPaused();
        blackOverlay.Color = Color.Black with { A = Math.Clamp(2 * (1 - toggleAction.Ratio()), 0, 1) };
    }

    private static void Show(RawImage? image, bool shown)
    {
        if (image)
            image.Enabled = shown;
    }

    [ResetsStatics]
    private static void Reset() => isEnabled = false;
}
