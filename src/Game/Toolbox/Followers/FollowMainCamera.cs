namespace Game;

/// <summary>Keeps its object at the camera through which the player looks: rain that is always around him, a sky that he never reaches.</summary>
[Order(LateFrame = FrameOrder.LateMainCamera), ForAuthors("Followers")]
public sealed class FollowMainCamera : Component
{
    /// <summary>Whether the object also turns with the player's view.</summary>
    public bool followRotation;

    protected override void OnLateFrame()
    {
        if (GameManager.GetMainCamera() is not { IsAlive: true } camera)
            return;
        Transform.Position = camera.Transform.Position;
        if (followRotation)
            Transform.Rotation = camera.Transform.Rotation;
    }
}
