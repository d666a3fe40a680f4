namespace Game;

/// <summary>Attaches its object to the camera through which the player looks, so that he hears from where he sees.</summary>
[Order(LateFrame = FrameOrder.LateMainCamera)]
public sealed class ParentToMainCamera : Component
{
    protected override void OnLateFrame()
    {
        var camera = FindCamera();
        if (!camera || !camera.Object.IsActive || camera.Transform == Transform.Parent)
            return;
        Transform.SetParent(camera.Transform, keepPlace: false);
        Transform.ResetLocal();
    }

    private static Camera? FindCamera()
    {
        if (SpectatorCamera.instance && SpectatorCamera.instance.Get<Camera>() is { IsActiveAndEnabled: true } spectator)
            return spectator;
        var camera = FpsActorController.ActiveCamera;
        return camera ? camera : GameManager.GetMainCamera();
    }

    /// <summary>
    /// Detaches this object from its camera. Must be called before a camera is destroyed or switched off, so that this object does not go
    /// with it.
    /// </summary>
    public void ForceDetatch() => Transform.SetParent(null);
}
