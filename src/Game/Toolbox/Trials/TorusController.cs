/*
 * Applies the space mouse's reading each frame in one of two modes, which Space toggles. While the
 * ring is held, the reading moves and turns it and carries the camera along. Otherwise the ring
 * stays put and the camera orbits it. Both modes need the main camera found at the start; without
 * it a frame does nothing.
 */
namespace Game;

/// <summary>Moves a ring by a space mouse, and the camera with it; Space lets go of the ring, and the camera circles around it.</summary>
[ForAuthors("Trials")]
public sealed class TorusController : Component
{
    public const string LOOK_AT_TAG = "Torus look at target";

    [State] public Transform? _camera, _LookAtTarget;
    public bool _isControllingTorus = true;

    protected override void OnStarted()
    {
        (SpaceMouse.Device.TranslationSensitivity, SpaceMouse.Device.RotationSensitivity) = (1, 1);
        _camera = GameManager.GetMainCamera() is { IsAlive: true } camera ? camera.Transform : null;
        _LookAtTarget = Scenes.FindObjectsWithTag(LOOK_AT_TAG).FirstOrDefault() is { IsAlive: true } target ? target.Transform : null;
    }

    protected override void OnFrame()
    {
        if (!_camera)
            return;
        if (Input.IsPressed(KeyCode.Space))
            _isControllingTorus = !_isControllingTorus;
        var mouse = SpaceMouse.Device;
        if (!_isControllingTorus)
        {
            Circle(_camera, Around(Vector3.UnitY, mouse.Yaw) * Around(_camera.Right, mouse.Pitch));
            return;
        }
        // The push is turned by the camera's rotation, so the ring moves relative to the player's
        // view.
        var way = Vector3.Transform(mouse.Translation, _camera.Rotation);
        Transform.SetPlace(Transform.Position + way, Quaternion.Normalize(mouse.RotationIn(_camera.Rotation) * Transform.Rotation));
        _camera.Position += way;
        if (_LookAtTarget)
            _camera.LookAt(_LookAtTarget.Position);
    }

    private static Quaternion Around(Vector3 axis, float degrees) => Quaternion.CreateFromAxisAngle(axis, degrees * Maths.DegreesToRadians);

    /// <summary>
    /// Turns the offset from ring to camera and the camera's own rotation by the same amount, which
    /// keeps the distance and the ring's place in the picture.
    /// </summary>
    private void Circle(Transform camera, Quaternion turn) =>
        camera.SetPlace(Transform.Position + Vector3.Transform(camera.Position - Transform.Position, turn), Quaternion.Normalize(turn * camera.Rotation));
}
