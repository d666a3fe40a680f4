namespace Game;

/// <summary>Lets the author fly freely over the level: he looks around while he holds the right mouse button, and moves by keys.</summary>
public sealed class FlyingCamera : CameraBase
{
    /// <summary>Pitch, yaw and roll in degrees.</summary>
    private Vector3 angles;
    /// <summary>
    /// The map that was seen last, and from where. The author finds himself there again when he comes back from trying it.
    /// </summary>
    private static (string Map, Vector3 Position, Vector3 Angles) left;
    /// <summary>The least height, in metres above the land, from which a map is first seen.</summary>
    private const float OVERVIEW = 80;

    private float hazeBegins;

    /// <summary>Keeps the view within its limits: the horizon stays level, and nobody looks over backwards.</summary>
    public static Vector3 LimitCameraAngles(Vector3 angles) => new(Math.Clamp(RollOver(angles.X), -90, 90), RollOver(angles.Y), 0);

    public void LookFrom(Vector3 position, Vector3 angles)
    {
        Transform.Position = position;
        this.angles = LimitCameraAngles(angles);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        hazeBegins = RenderSettings.FogStart;
        MatchEvents.Listen<MapOpenedForEditing>(Audience.Screens, _ => LookAtMap());
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        LookFrom(Transform.Position, Transform.Angles);
    }

    protected override void OnDestroyed()
    {
        left = (MapEditor.descriptorFilePath, Transform.Position, angles);
        RenderSettings.FogStart = hazeBegins;
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (input.RotateCamera)
        {
            var turn = input.RotateCameraAxis * MeInput.ROTATE_CAMERA_SENSITIVITY;
            // The pitch ends straight up and straight down. What the mouse moves beyond that is forgotten, so that the way back answers at
            // once.
            angles = LimitCameraAngles(new(Math.Clamp(angles.X - turn.Y, -90, 90), angles.Y + turn.X, 0));
        }
        Transform.Rotation = Maths.FromAngles(angles);
        if (input.MoveCamera)
            Transform.Position += Transform.ToWorldDirection(input.MoveCameraDirection) * input.MoveCameraSpeed * Clock.FrameTime;
        // The higher the camera is, the farther away the haze begins: from above it would hide the land.
        if (Terrain.Active is [var ground, ..])
            RenderSettings.FogStart = hazeBegins + Math.Max(0, Transform.Position.Y - ground.HeightAt(Transform.Position)) * 3;
    }

    /// <summary>
    /// Places the camera when a map is opened: where the author last was in this map, or else high enough not to start inside a mountain.
    /// </summary>
    private void LookAtMap()
    {
        var place = Transform.Position;
        if (MapEditor.HasDescriptorFilePath() && left.Map == MapEditor.descriptorFilePath)
            LookFrom(left.Position, left.Angles);
        else if (Terrain.Active is [var ground, ..])
            Transform.Position = place with { Y = Math.Max(place.Y, ground.HeightAt(place) + OVERVIEW) };
    }

    [ResetsStatics]
    private static void Reset() => left = default;

    private static float RollOver(float degrees)
    {
        degrees -= 360 * MathF.Floor(degrees / 360);
        return degrees >= 180 ? degrees - 360 : degrees;
    }
}
