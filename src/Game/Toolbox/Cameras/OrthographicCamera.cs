namespace Game;

/// <summary>
/// Looks straight down on a map without perspective, in the map editor. Moving the mouse with the right button held zooms, and keys move
/// the camera over the land.
/// </summary>
[ForAuthors("Cameras")]
public sealed class OrthographicCamera : CameraBase
{
    /// <summary>Limits of the camera's size, which is half the height of its picture in metres.</summary>
    public const float MIN_SIZE = 0.1f, MAX_SIZE = 100;
    private const int STEPS = 100;

    /// <summary>The camera's size for each zoom from 0 to 1, as a fraction of the largest size.</summary>
    public Curve zoomToSizeCurve = Curve.Linear(Vector2.Zero, Vector2.One);
    private float zoom, initialZoom, accumulatedInput;

    public float ConvertZoomToSize(float zoom) => Math.Clamp(zoomToSizeCurve.At(Math.Clamp(zoom, 0, 1)) * MAX_SIZE, MIN_SIZE, MAX_SIZE);

    /// <summary>Finds the zoom that gives this size, to within a hundredth.</summary>
    public float ConvertSizeToZoom(float size)
    {
        for (var i = 1; i <= STEPS; i++)
        {
            var (low, high) = ((i - 1) / (STEPS - 1f), i / (STEPS - 1f));
            if (ConvertZoomToSize(low) < size && size <= ConvertZoomToSize(high))
                return (low + high) / 2;
        }
        return 0.5f;
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        zoom = initialZoom = ConvertSizeToZoom(camera.OrthographicSize);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (input.RotateCamera)
        {
            accumulatedInput += input.RotateCameraAxis.X;
            zoom = Math.Clamp(initialZoom + accumulatedInput * MeInput.ZOOM_CAMERA_SENSITIVITY, 0, 1);
        }
        else
        {
            (accumulatedInput, initialZoom) = (0, zoom);
        }
        camera.OrthographicSize = ConvertZoomToSize(zoom);
        if (input.MoveCamera)
            Transform.Position += input.MoveCameraDirection with { Y = 0 } * input.MoveCameraSpeed * Clock.FrameTime;
    }
}
