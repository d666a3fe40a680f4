namespace Forge.Weapons;

/// <summary>
/// How a weapon is held before the eye. The eye is the origin and looks along z. Parts are moved against their place at rest.
/// </summary>
public record struct View
{
    public Vector3 Gun, GunTurn;
    /// <summary>The point that the left hand holds, seen from the grip.</summary>
    public Vector3 Support;
    /// <summary>How far the right hand has moved away from the grip.</summary>
    public Vector3 Right;
    /// <summary>Place of the left hand when it lets go (<see cref="LeftFree"/> = 1), seen from the eye.</summary>
    public Vector3 Left;
    public float LeftFree;
    /// <summary>How far the left hand is turned over. At 1 it comes from above, palm down, as for a bolt on top or a shell below.</summary>
    public float LeftRoll;
    public Vector3 Magazine, MagazineTurn, Bolt, BoltTurn, Extra, ExtraTurn;
    /// <summary>Degrees by which the trigger is pulled.</summary>
    public float Trigger;
}
