namespace Game;

/// <summary>An author's note: which wheels of this parked vehicle are to turn freely.</summary>
[ForAuthors("Marks")]
public sealed class UnlockWheels : Component
{
    public WheelCollider[] wheels = [];
}
