namespace Game;

/// <summary>A view of the command room that looks around after the pointer.</summary>
public sealed class CommandRoomSwivelCamera : CommandRoomCamera
{
    /// <summary>How many degrees the view can turn to each side, and up and down.</summary>
    public float turnHorizontal = 40, turnVertical = 20;

    public override void UpdateTransform()
    {
        if (CommandRoomMainCamera.instance!.isLocked)
            return;
        var pointer = Vector2.Clamp((Input.MousePosition / new Vector2(Window.Width, Window.Height) - new Vector2(0.5f)) * 2, -Vector2.One, Vector2.One);
        Transform.LocalRotation = originLocalRotation * Quaternion.CreateFromAxisAngle(Vector3.UnitX, -turnVertical * pointer.Y * Maths.DegreesToRadians)
            * Quaternion.CreateFromAxisAngle(Vector3.UnitY, turnHorizontal * pointer.X * Maths.DegreesToRadians);
    }
}
