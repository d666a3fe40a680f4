namespace Game;

/// <summary>Notes the wheels of a vehicle that stands about in a level.</summary>
[ForAuthors("Marks")]
public sealed class UnlockWheels : Component
{
    public WheelCollider[] wheels = [];
}
