/*
 * Makes RestoreAction work on local scales; differences shorter than 0.0001 count as none, since
 * IsNear compares squared distances.
 */
namespace Game;

public sealed class RestoreScaleAction(Selection selection) : RestoreAction<Vector3>(selection)
{
    protected override Vector3 Get(Transform place) => place.LocalScale;
    protected override void Set(Transform place, Vector3 value) => place.LocalScale = value;
    protected override bool IsSame(Vector3 one, Vector3 other) => IsNear(one, other);
}
