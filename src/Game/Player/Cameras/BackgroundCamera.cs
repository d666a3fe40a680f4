namespace Game;

/// <summary>
/// The camera on the same object draws what lies behind the level, such as distant mountains on a layer of their own. It shakes with the
/// player's camera, but keeps its own field of view.
/// </summary>
[ForAuthors("Cameras")]
public sealed class BackgroundCamera : Component
{
    public static BackgroundCamera? instance;

    private Camera? camera;
    private Matrix4x4? customProjectionMatrix;

    public static Camera? Camera => instance ? instance.camera : null;

    public static void SetProjectionMatrix(Matrix4x4 matrix)
    {
        if (instance)
            instance.customProjectionMatrix = matrix;
    }

    protected override void OnCreated()
    {
        instance = this;
        camera = Get<Camera>();
        if (!camera)
            return;
        camera.BeforeCull += UseProjection;
        camera.AfterDraw += ForgetProjection;
    }

    protected override void OnDestroyed()
    {
        if (instance == this)
            instance = null;
    }

    private void UseProjection()
    {
        if (customProjectionMatrix is { } own)
            camera!.Projection = own;
    }

    private void ForgetProjection()
    {
        customProjectionMatrix = null;      // a gun that shakes the picture sets it in each frame, until the player leaves it
        camera!.ResetProjection();
    }
}
