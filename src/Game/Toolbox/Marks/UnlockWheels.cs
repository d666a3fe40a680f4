namespace Game;

/// <summary>Stores which wheels of a parked vehicle are to turn freely.</summary>
[ForAuthors("Marks")]
public sealed class UnlockWheels : Component
{
    public WheelCollider[] wheels = [];
}
