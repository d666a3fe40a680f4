namespace Game;

/// <summary>Zooms a camera between two fields of view by the width of an animated object, 0 to 1. For films, whose clips move objects, not lenses.</summary>
[ForAuthors("Cameras")]
public sealed class CameraFovDriver : Component
{
    /// <summary>In degrees.</summary>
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
