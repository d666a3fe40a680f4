namespace Game;

/// <summary>The player's mind: his hands on keys and mouse, his cameras, his squad.</summary>
[Order(FrameOrder.Minds, LateFrame = FrameOrder.LatePlayer)]
public sealed partial class FpsActorController : ActorController
{
    public static FpsActorController? instance;

    public Squad? playerSquad;
    public bool inPhotoMode, allowExitVehicle = true;
    /// <summary>The mouse turns the view only while this is clear.</summary>
    public static bool mouseLookPaused;

    protected override void OnCreated() => instance = this;

    /// <summary>A menu over the match has the cursor.</summary>
    public bool CursorIsFree() => !Input.IsCursorLocked;
    public void DisableCameras() { }
    public Camera? GetActiveCamera() => GetInChildren<Camera>();
    public void BulletFlyby(Vector3 position, float pitch) { }
    public void Deafen() { }
    /// <summary>The picture in the telescope is dark until the eye has found it.</summary>
    public void ScopeBlackout() { }

    [ResetsStatics]
    private static void Reset()
    {
        instance = null;
        mouseLookPaused = false;
    }
}
