namespace Game;

/// <summary>Moves its object along with another one, more or less of the way on each axis: a float that bobs as a buoy does, a counterweight.</summary>
[ForAuthors("Followers")]
public sealed class InheritDeltaPosition : Component
{
    public Transform target = null!;
    /// <summary>Share of the way on each axis: 0 none, -1 the other way.</summary>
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
