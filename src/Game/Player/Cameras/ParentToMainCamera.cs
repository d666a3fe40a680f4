namespace Game;

/// <summary>
/// Keeps its object at the camera through which the player looks, so that he hears from where he sees. The object does not become a child of
/// the camera: a film's camera is destroyed when the film is over, and the player's ears would go with it.
/// </summary>
[Order(LateFrame = FrameOrder.LateMainCamera)]
public sealed class ParentToMainCamera : Component
{
    protected override void OnLateFrame()
    {
        var camera = FindCamera();
        if (camera && camera.Object.IsActive)
            Transform.SetPlace(camera.Transform.Position, camera.Transform.Rotation);
    }

    private static Camera? FindCamera()
    {
        if (SpectatorCamera.instance && SpectatorCamera.instance.Get<Camera>() is { IsActiveAndEnabled: true } spectator)
            return spectator;
        var camera = FpsActorController.ActiveCamera;
        return camera ? camera : GameManager.GetMainCamera();
    }
}
