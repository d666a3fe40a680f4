namespace Game;

/// <summary>Keeps its object where the player looks from.</summary>
[Order(LateFrame = FrameOrder.LateMainCamera)]
public sealed class FollowMainCamera : Component
{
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
