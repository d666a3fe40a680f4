namespace Game;

/// <summary>Photo mode: a free camera in a paused match.</summary>
public sealed partial class FpsActorController
{
    /// <summary>The distance from the player's eyes, in metres, within which a camera would show the inside of his body.</summary>
    private const float INSIDE_BODY = 0.8f;

    [State] public bool inPhotoMode;
    private Camera? photoModeOverridenCamera;
    private TimedAction disallowTogglePhotoModeAction = new(0.5f, unscaledTime: true);

    public void TogglePhotoMode()
    {
        if (!disallowTogglePhotoModeAction.TrueDone() || GameManager.IsSpectating())
            return;
        var spectator = SpectatorCamera.instance;
        if (spectator && spectator.Object.IsActive)
        {
            DisablePhotoMode();
            return;
        }
        if (spectator)
            spectator.Object.SetActive(true);
        else
            GameManager.MakeSpectatorCamera(GetActiveCamera());
        EnablePhotoMode();
    }

    public void EnablePhotoMode()
    {
        if (inPhotoMode)
            return;
        disallowTogglePhotoModeAction.Start();
        if (actor.activeWeapon)
            actor.activeWeapon.Hide();
        if (actor.seat)
            actor.seat.SetHudRenderersEnabled(false);
        photoModeOverridenCamera = GetActiveCamera();
        if (photoModeOverridenCamera)
        {
            if (SpectatorCamera.instance)
                SpectatorCamera.instance.Transform.SetPlace(photoModeOverridenCamera.Transform.Position, Maths.FromAngles(photoModeOverridenCamera.Transform.Angles with { Z = 0 }));
            photoModeOverridenCamera.Enabled = fpViewModelCamera.Enabled = false;
        }
        foreach (var soldier in ActorManager.instance.actors)
            soldier.ForceApplyAnimatorForTime(0.3f);
        GameManager.PauseGame();
        inPhotoMode = true;
        Viewfinder.Open();
        ShowBodyToPhotographer();
    }

    /// <summary>Hides the player's body while the free camera is where his eyes are, so that it does not show the inside of his head.</summary>
    private void ShowBodyToPhotographer() =>
        ShowBody(actor.dead || !SpectatorCamera.instance || Vector3.Distance(SpectatorCamera.instance.Transform.Position, fpCamera.Transform.Position) > INSIDE_BODY);

    public void DisablePhotoMode()
    {
        if (GameManager.IsSpectating() || !inPhotoMode)
            return;
        if (actor.activeWeapon && !actor.IsOnLadder())
            actor.activeWeapon.Show();
        // In a vehicle the seat's camera may be in use although the player looks from inside.
        ShowBody(!firstPerson || (actor.seat ? vehicleThirdPersonCamera : overrideCamera));
        if (actor.seat && !vehicleThirdPersonCamera)
            actor.seat.SetHudRenderersEnabled(true);
        if (photoModeOverridenCamera)
            photoModeOverridenCamera.Enabled = true;
        fpViewModelCamera.Enabled = firstPerson && !overrideCamera;
        if (SpectatorCamera.instance)
            SpectatorCamera.instance.Object.SetActive(false);
        inPhotoMode = false;
        Viewfinder.Close();
        GameManager.UnpauseGame();
        disallowTogglePhotoModeAction.Start();
    }
}
