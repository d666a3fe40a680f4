namespace Game;

/// <summary>
/// Sets a camera's field of view from the width (x scale) of an animated object: 0 gives <c>fov0</c>, 1 gives <c>fov1</c>. For films, since
/// animations can move objects but not zoom.
/// </summary>
[ForAuthors("Cameras")]
public sealed class CameraFovDriver : Component
{
    /// <summary>The fields of view, in degrees, for widths of 0 and 1.</summary>
    public float fov0 = 30, fov1 = 60;
    /// <summary>The animated object whose width sets the field of view.</summary>
    public Transform? driver;
    public Camera? camera;

    protected override void OnFrame()
    {
        if (camera && driver)
            camera.FieldOfView = Maths.Lerp(fov0, fov1, driver.LocalScale.X);
    }
}
