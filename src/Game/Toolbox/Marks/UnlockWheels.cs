namespace Game;

/// <summary>Notes the wheels of a vehicle that stands about in a level.</summary>
public sealed class UnlockWheels : Component
{
    public WheelCollider[] wheels = [];
}
