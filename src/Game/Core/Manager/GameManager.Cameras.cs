namespace Game;

/// <summary>Finds the camera that shows the player's view, whether he fights or watches.</summary>
public sealed partial class GameManager
{
    /// <summary>The active camera: the player's own, the spectator's, or the main camera of the scene.</summary>
    public static Camera? GetMainCamera()
    {
        var spectator = SpectatorCamera.instance ? SpectatorCamera.instance.Get<Camera>() : null;
        if (IsSpectating())
            return spectator;
        var player = FpsActorController.ActiveCamera;
        if (player && player.Enabled)
            return player;
        return spectator && spectator.Enabled ? spectator : Camera.Main;
    }

    public static Vector3 GetPlayerCameraPosition()
    {
        var camera = GetMainCamera();
        return camera ? camera.Transform.Position : Vector3.Zero;
    }
}
