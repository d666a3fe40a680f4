namespace Game;

/// <summary>Takes over how far its target has moved, more or less of it on each axis.</summary>
public sealed class InheritDeltaPosition : Component
{
    public Transform? target;
    public Vector3 multiplier = Vector3.One;
    private Vector3 localOrigin, deltaLocalPosition;

    protected override void OnStarted()
    {
        localOrigin = Transform.LocalPosition;
        deltaLocalPosition = TargetPlace() - localOrigin;
    }

    protected override void OnLateFrame() =>
        Transform.LocalPosition = localOrigin + (TargetPlace() - localOrigin - deltaLocalPosition) * multiplier;

    private Vector3 TargetPlace() => Transform.Parent ? Transform.Parent.ToLocalPoint(target!.Position) : target!.Position;
}
