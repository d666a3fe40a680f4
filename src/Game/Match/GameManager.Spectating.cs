namespace Game;

/// <summary>Starts and controls matches that the player only watches.</summary>
public sealed partial class GameManager
{
    /// <summary>Makes a free camera that begins where the given one is.</summary>
    public static void MakeSpectatorCamera(Camera? from) =>
        Make(instance.spectatorCameraPrefab, from ? from.Transform.Position : default, from ? from.Transform.Rotation : null);

    private SceneObject? StartSpectatorMode()
    {
        var scenery = SceneryCamera.instance;
        var spectator = scenery ? Make(spectatorCameraPrefab, scenery.Transform.Position, scenery.Transform.Rotation) : Make(spectatorCameraPrefab);
        if (FpsActorController.instance)
            FpsActorController.instance.DisableCameras();
        SceneryCamera.StopRendering();
        return spectator;
    }

    /// <summary>Starts the respawn waves, which otherwise wait until the player has confirmed his loadout.</summary>
    private IEnumerator<Wait> StartSpectatorModeCoroutine()
    {
        StartSpectatorMode();
        yield return Wait.EndOfFrame;
        yield return Wait.Until(static () => !ConfigFlagsUi.IsOpen());      // nobody can appear before the points have owners
        Guard("Start without a player", mode => mode.PlayerAcceptedLoadoutFirstTime());
    }
}
