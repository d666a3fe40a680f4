namespace Game;

/// <summary>Shakes its object with the player's own recoil, always or only while he sits in one seat.</summary>
public sealed class PlayerRecoilTransform : Component
{
    public Seat? activePlayerSeat;
    public Vector3 positionWeight = Vector3.One, rotationWeight = Vector3.One;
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
