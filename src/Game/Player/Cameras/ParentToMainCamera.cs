namespace Game;

/// <summary>Hangs its object on whatever the player looks through: his ears go with his eyes.</summary>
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

    /// <summary>Before a camera goes, so that the object does not go with it.</summary>
    public void ForceDetatch() => Transform.SetParent(null);
}
