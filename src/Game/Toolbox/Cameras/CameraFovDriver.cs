namespace Game;

/// <summary>Moves a camera between two fields of view by the width of an animated object: 0 to 1.</summary>
public sealed class CameraFovDriver : Component
{
    public float fov0 = 30, fov1 = 60;
    public Transform? driver;
    public Camera? camera;

    protected override void OnFrame()
    {
        if (camera && driver)
            camera.FieldOfView = Maths.Lerp(fov0, fov1, driver.LocalScale.X);
    }
}
