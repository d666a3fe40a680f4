namespace Forge.Weapons;

/// <summary>
/// How a weapon is held before the eye, which is the origin and looks along z. Parts are moved against their place at rest.
/// </summary>
public record struct View
{
    public Vector3 Gun, GunTurn;
    /// <summary>The point that the left hand holds, as seen from the grip.</summary>
    public Vector3 Support;
    /// <summary>How far the right hand has left the grip.</summary>
    public Vector3 Right;
    /// <summary>Where the left hand is when it lets go (<see cref="LeftFree"/> = 1), as seen from the eye.</summary>
    public Vector3 Left;
    public float LeftFree;
    /// <summary>1: the left hand comes from above, palm down, as for a bolt on top or a shell below.</summary>
    public float LeftRoll;
    public Vector3 Magazine, MagazineTurn, Bolt, BoltTurn, Extra, ExtraTurn;
    /// <summary>Degrees.</summary>
    public float Trigger;
}
