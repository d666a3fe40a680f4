namespace Game;

/// <summary>Moves its object along with another one, by a factor for each axis: less far, farther, or the other way like a counterweight.</summary>
[ForAuthors("Followers")]
public sealed class InheritDeltaPosition : Component
{
    public Transform target = null!;
    /// <summary>How far the object moves on each axis: 1 as far as <c>target</c>, 0 not at all, -1 as far the other way.</summary>
    public Vector3 multiplier = Vector3.One;
    private Vector3 localOrigin, deltaLocalPosition;

    protected override void OnStarted()
    {
        localOrigin = Transform.LocalPosition;
        deltaLocalPosition = TargetPlace() - localOrigin;
    }

    protected override void OnLateFrame() =>
        Transform.LocalPosition = localOrigin + (TargetPlace() - localOrigin - deltaLocalPosition) * multiplier;

    private Vector3 TargetPlace() => Transform.Parent ? Transform.Parent.ToLocalPoint(target.Position) : target.Position;
}
