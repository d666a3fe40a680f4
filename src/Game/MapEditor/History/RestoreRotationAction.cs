namespace Game;

/// <summary>Undoes a rotation. Several objects are turned around their common centre, so their positions are restored, too.</summary>
public sealed class RestoreRotationAction(Selection selection) : RestoreAction<(Vector3 Angles, Vector3 Position)>(selection)
{
    protected override (Vector3 Angles, Vector3 Position) Get(Transform place) => (place.LocalAngles, place.LocalPosition);
    protected override void Set(Transform place, (Vector3 Angles, Vector3 Position) value) => (place.LocalAngles, place.LocalPosition) = value;

    protected override bool IsSame((Vector3 Angles, Vector3 Position) one, (Vector3 Angles, Vector3 Position) other) =>
        IsNear(one.Position, other.Position) && MathF.Abs(Quaternion.Dot(Maths.FromAngles(one.Angles), Maths.FromAngles(other.Angles))) > 0.999999f;
}
