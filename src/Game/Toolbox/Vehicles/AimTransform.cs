namespace Game;

/// <summary>Moves its object between two places as somebody in a seat takes aim: a sight that folds up, a camera that moves to it.</summary>
[ForAuthors("Vehicles")]
public sealed class AimTransform : Component
{
    public Transform idleTransform = null!, aimTransform = null!;
    /// <summary>How many times a second the object could go the whole way.</summary>
    public float changeSpeed = 5;
    /// <summary>The seat of whoever aims. Without a seat, the object always stays at its place for aiming.</summary>
    public Seat? userSeat;
    [State] public float aim;

    protected override void OnLateFrame()
    {
        aim = Maths.MoveTowards(aim, !userSeat || userSeat.occupant && userSeat.occupant.IsAiming() ? 1 : 0, changeSpeed * Clock.FrameTime);
        var share = Maths.SmoothStep(0, 1, aim);
        Transform.SetPlace(Vector3.Lerp(idleTransform.Position, aimTransform.Position, share), Quaternion.Slerp(idleTransform.Rotation, aimTransform.Rotation, share));
    }
}
