namespace Game;

/// <summary>Has no effect in the game. Authors mark the wheels of a parked vehicle with it that are to turn freely.</summary>
[ForAuthors("Marks")]
public sealed class UnlockWheels : Component
{
    public WheelCollider[] wheels = [];
}
