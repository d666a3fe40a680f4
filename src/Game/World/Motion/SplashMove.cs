namespace Game;

/// <summary>Drifts with a steady speed.</summary>
public sealed class SplashMove : Component
{
    /// <summary>Metres a second.</summary>
    public Vector3 localVelocity = Vector3.UnitZ;

    protected override void OnFrame() => Transform.LocalPosition += localVelocity * Clock.FrameTime;
}
