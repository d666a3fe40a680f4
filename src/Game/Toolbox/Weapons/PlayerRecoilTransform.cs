namespace Game;

/// <summary>Shakes its object when the player fires, such as the instruments of a cockpit or a cup beside a gun.</summary>
[ForAuthors("Weapons")]
public sealed class PlayerRecoilTransform : Component
{
    /// <summary>The seat in which the player must sit for the object to shake. If none is given, it always shakes.</summary>
    public Seat? activePlayerSeat;
    /// <summary>How strongly the object moves along each axis, and how strongly it turns around each.</summary>
    public Vector3 positionWeight = Vector3.One, rotationWeight = Vector3.One;
    /// <summary>Whether the object also turns as far as recoil turns the player's view. If not, it only shakes with his weapon.</summary>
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
