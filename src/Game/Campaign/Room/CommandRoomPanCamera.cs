namespace Game;

/// <summary>A view of the command room that moves over the table by keys, and by the pointer at the edges of the window.</summary>
public sealed class CommandRoomPanCamera : CommandRoomCamera
{
    private const float EDGE_PAN_SIZE = 10;

    public float maxPanHorizontal = 2, maxPanVertical = 2, panSpeed = 1;
    /// <summary>The object that moves over the table; null moves the view itself.</summary>
    public Transform? panTransform;
    [State] public Vector2 panOffset;

    private Transform Panned => panTransform ? panTransform : Transform;

    protected override void OnStarted() => originLocalPosition = Panned.LocalPosition;

    public override void UpdateTransform()
    {
        var pointer = Input.MousePosition;
        var pan = new Vector2(Edge(pointer.X, Window.Width) + Input.Axis("Horizontal"), Edge(pointer.Y, Window.Height) + Input.Axis("Vertical"));
        panOffset += Vector2.Clamp(pan, -Vector2.One, Vector2.One) * (panSpeed * Clock.FrameTime);
        var limit = new Vector2(maxPanHorizontal, maxPanVertical);
        panOffset = Vector2.Clamp(panOffset, -limit, limit);
        Panned.LocalPosition = originLocalPosition + new Vector3(panOffset, 0);
    }

    /// <summary>Starts the view above the place that the player has clicked.</summary>
    public override void OnActivated()
    {
        var (clicked, way, plane) = (CommandRoomMainCamera.instance!.hoverRayPoint, -Transform.Forward, Panned);
        var towards = Vector3.Dot(way, plane.Forward);
        if (towards == 0 || Vector3.Dot(plane.Position - clicked, plane.Forward) / towards is not (> 0 and var distance))
            return;
        var meeting = plane.ToLocalPoint(clicked + way * distance);
        panOffset = new Vector2(meeting.X, meeting.Y);
        UpdateTransform();
    }

    private static float Edge(float pointer, float size) => pointer <= EDGE_PAN_SIZE ? -1 : pointer >= size - EDGE_PAN_SIZE ? 1 : 0;
}
