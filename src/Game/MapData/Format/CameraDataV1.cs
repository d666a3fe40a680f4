namespace Game;

/// <summary>The view from above that the battle's map shows. A field of view of 0 means that none was saved.</summary>
public sealed class MinimapCameraDataV1
{
    private const float LOWEST = 300, USUAL_HEIGHT = 399;

    public PositionDataV1 position = new();
    public float fieldOfView;

    public MinimapCameraDataV1() { }

    public MinimapCameraDataV1(MinimapCamera source) => (position, fieldOfView) = (new() { position = source.Transform.Position }, source.camera.FieldOfView);

    internal bool IsValid => fieldOfView > 0;

    /// <summary>Places the camera that draws the battle's map, as the file says.</summary>
    /// <param name="camera">A camera on the target or below it.</param>
    public void CopyTo(Transform target, Camera camera)
    {
        if (!position.IsZero)
            target.Position = position.position;
        var place = camera.Transform.Position;
        if (place.Y < LOWEST)
            camera.Transform.Position = place with { Y = USUAL_HEIGHT };
        // The view reaches down to the bottom of the sea, and begins so near that no mountain is cut off.
        (camera.Near, camera.Far) = (1, camera.Transform.Position.Y + 1);
        camera.FieldOfView = fieldOfView;
    }
}

/// <summary>The camera whose view of the level is seen before a match. If it lies at the origin and is not turned, none was saved.</summary>
public sealed class SceneryCameraDataV1
{
    public PositionRotationDataV1 transform = new();

    public SceneryCameraDataV1() { }

    public SceneryCameraDataV1(MeoSceneryCamera source) => transform = new(source.Transform);

    internal bool IsValid => !transform.IsZero;
}
