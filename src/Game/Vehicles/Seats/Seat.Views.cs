namespace Game;

/// <summary>What the player sees from a seat: the inside view, the outside view, and the instruments.</summary>
public sealed partial class Seat
{
    /// <summary>
    /// The cameras for the view from the seat and from outside. Without the first the player looks through his own eyes, without the second he
    /// cannot look from outside.
    /// </summary>
    public Camera? camera, thirdPersonCamera;
    /// <summary>Instruments that only the player sees: those in front of him, and those beside the vehicle while he looks from outside.</summary>
    public SceneObject? hud, outsideHud;
    private Renderer[]? hudRenderers;
    private Canvas[] hudCanvas = [];

    private FpsActorController? Player => occupant ? occupant.controller as FpsActorController : null;

    protected override void OnStarted()
    {
        if (hud && !Player)
            hud.SetActive(false);
    }

    private void SetupCameras()
    {
        foreach (var view in (ReadOnlySpan<Camera?>)[camera, thirdPersonCamera])
            if (view)
                view.Far = MathF.Max(view.Far, Options.maxDrawDistance);
    }

    private void ShowTo(FpsActorController player)
    {
        if (camera)
            player.SetOverrideCamera(camera);
        if (!hud)
            return;
        hud.SetActive(true);
        SetHudRenderersEnabled(true);
    }

    /// <summary>Lets the player look at the vehicle from outside.</summary>
    public void SwitchToThirdPersonCamera()
    {
        var player = Player;
        if (!thirdPersonCamera || !player)
            return;
        player.SetOverrideCamera(thirdPersonCamera);
        player.EnableThirdPersonRenderingMode();
        SetHudRenderersEnabled(false);
        ShowOutsideHud(true);
        player.vehicleThirdPersonCamera = true;
        player.OnSeatCameraUpdated(this);
    }

    /// <summary>Lets the player look from the seat: through its weapon's sight, the seat's camera, or his own eyes.</summary>
    public void SwitchToDefaultCamera()
    {
        var player = Player;
        if (!player)
            return;
        player.EnableFirstPersonRenderingMode();
        if (activeWeapon is MountedWeapon { overrideCamera: { IsAlive: true } sight })
            player.SetOverrideCamera(sight);
        else if (camera)
            player.SetOverrideCamera(camera);
        else
            player.CancelOverrideCamera();
        SetHudRenderersEnabled(true);
        ShowOutsideHud(false);
        player.vehicleThirdPersonCamera = false;
        player.OnSeatCameraUpdated(this);
    }

    private void ShowOutsideHud(bool isShown)
    {
        outsideHud.Switch(isShown);
    }

    /// <summary>Shows or hides the instruments. They go on working while they are hidden.</summary>
    public void SetHudRenderersEnabled(bool enabled)
    {
        if (!hud)
            return;
        if (hudRenderers is null)
            FindHudElements();
        foreach (var renderer in hudRenderers!)
            renderer.Enabled = enabled;
        foreach (var canvas in hudCanvas)
            canvas.Enabled = enabled;
    }

    private void FindHudElements()
    {
        hudRenderers = [.. hud!.GetAllInChildren<Renderer>(includeInactive: true)];
        hudCanvas = [.. hud.GetAllInChildren<Canvas>(includeInactive: true)];
    }
}
