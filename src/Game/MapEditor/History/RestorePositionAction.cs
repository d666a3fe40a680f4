/*
 * Makes the local position the value that RestoreAction reads before a drag, compares after it and
 * writes back.
 */
namespace Game;

public sealed class RestorePositionAction(Selection selection) : RestoreAction<Vector3>(selection)
{
    protected override Vector3 Get(Transform place) => place.LocalPosition;
    protected override void Set(Transform place, Vector3 value) => place.LocalPosition = value;
    protected override bool IsSame(Vector3 one, Vector3 other) => IsNear(one, other);
}
