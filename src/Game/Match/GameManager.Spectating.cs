namespace Game;

/// <summary>Matches that are only watched.</summary>
public sealed partial class GameManager
{
    /// <summary>A free camera that begins where another one is.</summary>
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

    /// <summary>Nobody will accept a loadout here, so the waves begin by themselves.</summary>
    private IEnumerator<Wait> StartSpectatorModeCoroutine()
    {
        StartSpectatorMode();
        yield return Wait.EndOfFrame;
        yield return Wait.Until(static () => !ConfigFlagsUi.IsOpen());      // nobody can come to life before the points have owners
        Guard("Start without a player", mode => mode.PlayerAcceptedLoadoutFirstTime());
    }
}
