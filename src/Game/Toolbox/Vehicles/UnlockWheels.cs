namespace Game;

/// <summary>Names the wheels of something that stands about in a level.</summary>
public sealed class UnlockWheels : Component
{
    public WheelCollider[] wheels = [];
}
