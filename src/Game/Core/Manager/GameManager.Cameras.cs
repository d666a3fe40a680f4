namespace Game;

/// <summary>Where the player looks from, whatever he does.</summary>
public sealed partial class GameManager
{
    /// <summary>The camera through which the player sees.</summary>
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
