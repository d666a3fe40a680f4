namespace Game;

/// <summary>Lets its object drift at a steady speed.</summary>
public sealed class SplashMove : Component
{
    /// <summary>In metres a second, along the parent's axes.</summary>
    public Vector3 localVelocity = Vector3.UnitZ;

    protected override void OnFrame() => Transform.LocalPosition += localVelocity * Clock.FrameTime;
}
