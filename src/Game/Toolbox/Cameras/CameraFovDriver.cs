namespace Game;

/// <summary>
/// Zooms a camera between two fields of view by the width of an animated object, from 0 to 1. For films, since animations can move objects
/// but not zoom.
/// </summary>
[ForAuthors("Cameras")]
public sealed class CameraFovDriver : Component
{
    /// <summary>The fields of view, in degrees, for a width of 0 and of 1.</summary>
    public float fov0 = 30, fov1 = 60;
    /// <summary>The animated object.</summary>
    public Transform? driver;
    public Camera? camera;

    protected override void OnFrame()
    {
        if (camera && driver)
            camera.FieldOfView = Maths.Lerp(fov0, fov1, driver.LocalScale.X);
    }
}
