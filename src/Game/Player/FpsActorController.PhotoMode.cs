namespace Game;

/// <summary>A free camera in a match that stands still.</summary>
public sealed partial class FpsActorController
{
    /// <summary>Metres from his eyes.</summary>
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

    /// <summary>A picture that begins where he looked from must not show the inside of his head.</summary>
    private void ShowBodyToPhotographer() =>
        ShowBody(actor.dead || !SpectatorCamera.instance || Vector3.Distance(SpectatorCamera.instance.Transform.Position, fpCamera.Transform.Position) > INSIDE_BODY);

    public void DisablePhotoMode()
    {
        if (GameManager.IsSpectating() || !inPhotoMode)
            return;
        if (actor.activeWeapon && !actor.IsOnLadder())
            actor.activeWeapon.Show();
        // In a vehicle a camera of his seat may stand for his eyes.
        ShowBody(!firstPerson || (actor.seat ? vehicleThirdPersonCamera : overrideCamera));
        if (actor.seat && !vehicleThirdPersonCamera)
            actor.seat.SetHudRenderersEnabled(true);
        if (photoModeOverridenCamera)
            photoModeOverridenCamera.Enabled = true;
        fpViewModelCamera.Enabled = firstPerson && !overrideCamera;
        if (SpectatorCamera.instance)
        {
            if (audioListenerAutoParent)
                audioListenerAutoParent.ForceDetatch();
            SpectatorCamera.instance.Object.SetActive(false);
        }
        inPhotoMode = false;
        Viewfinder.Close();
        GameManager.UnpauseGame();
        disallowTogglePhotoModeAction.Start();
    }
}
