namespace Game;

/// <summary>Keeps its object the same size on the screen, however far away it is.</summary>
[Order(LateFrame = EditorOrder.LateHandles)]
public sealed class ScaleWithDistance : Component
{
    public const float VIEWPORT_VERTICAL_SIZE = 560;
    /// <summary>Height of the window in pixels above which the interface grows with it.</summary>
    private const float USUAL_HEIGHT = 1080;

    public float distanceScaleFactor = 0.003f, orthographicFactor = 0.03f;
    /// <summary>The largest scale that the object may get; 0 sets no limit.</summary>
    public float maxSize;
    /// <summary>Whether the object grows together with windows and texts on screens with a very high resolution.</summary>
    public bool growsWithScreen;
    private Vector3 initialScale;

    protected override void OnCreated()
    {
        initialScale = Transform.LocalScale;
        Fit();
    }

    protected override void OnEnabled() => Fit();
    protected override void OnLateFrame() => Fit();

    private void Fit()
    {
        if (!MapEditor.IsAvailable())
            return;
        var camera = MapEditor.instance.GetCamera();
        var depth = Vector3.Dot(camera.Transform.Forward, Transform.Position - camera.Transform.Position);
        var scale = initialScale * distanceScaleFactor * depth * VIEWPORT_VERTICAL_SIZE / camera.PixelHeight;
        if (growsWithScreen)
            scale *= Math.Max(1, camera.PixelHeight / USUAL_HEIGHT);
        if (camera.IsOrthographic)
            scale *= camera.OrthographicSize * orthographicFactor;
        if (maxSize > 0)
            scale = Vector3.Min(scale, new Vector3(maxSize));
        Transform.LocalScale = scale;
    }
}
