namespace Game;

/// <summary>Moves its object at a constant speed.</summary>
public sealed class SplashMove : Component
{
    /// <summary>The object's speed along its parent's axes, in metres a second.</summary>
    public Vector3 localVelocity = Vector3.UnitZ;

    protected override void OnFrame() => Transform.LocalPosition += localVelocity * Clock.FrameTime;
}
