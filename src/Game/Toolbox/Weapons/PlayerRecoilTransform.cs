namespace Game;

/// <summary>Shakes its object with the player's own shots: the instruments of a cockpit, a cup beside a gun.</summary>
[ForAuthors("Weapons")]
public sealed class PlayerRecoilTransform : Component
{
    /// <summary>If a seat is given, the object shakes only while the player sits in it.</summary>
    public Seat? activePlayerSeat;
    /// <summary>How strongly the object shakes along each axis, and around it.</summary>
    public Vector3 positionWeight = Vector3.One, rotationWeight = Vector3.One;
    /// <summary>Whether the kick of the player's view is added.</summary>
    public bool applyCameraKick;
    private Vector3 originPosition, originEuler;

    protected override void OnCreated() => (originPosition, originEuler) = (Transform.LocalPosition, Transform.LocalAngles);

    protected override void OnLateFrame()
    {
        if (PlayerFpParent.instance is not { IsAlive: true } rig || !PlayerRecoilCamera.IsPlayersSeat(activePlayerSeat))
            return;
        Transform.LocalPosition = originPosition + rig.GetSpringLocalPosition() * positionWeight;
        Transform.LocalAngles = originEuler + rig.GetSpringLocalEuler(applyCameraKick) * rotationWeight;
    }
}
