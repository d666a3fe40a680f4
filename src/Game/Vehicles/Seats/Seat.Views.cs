namespace Game;

/// <summary>What the player sees from a seat: through its own eyes, from outside, and the instruments before him.</summary>
public sealed partial class Seat
{
    /// <summary>Without one he looks through his own eyes, or has no view from outside.</summary>
    public Camera? camera, thirdPersonCamera;
    /// <summary>Instruments, shown to the player alone: on the pane before him, and beside the vehicle while he sees it from outside.</summary>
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

    /// <summary>The player looks at the vehicle from outside.</summary>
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

    /// <summary>The player looks out of the seat: through the sight of its weapon, its own camera, or his eyes.</summary>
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

    /// <summary>Hides the instruments while they go on working.</summary>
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
