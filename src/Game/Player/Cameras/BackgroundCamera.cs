namespace Game;

/// <summary>Draws what lies behind the level, with the player's own perspective.</summary>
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
        if (camera)
            camera.BeforeCull += UseProjection;
    }

    private void UseProjection()
    {
        if (customProjectionMatrix is { } own)
            camera!.Projection = own;
    }
}
