namespace Game;

/// <summary>
/// Turns its object along with another one, by more or by less on each axis: wheels that follow a steering wheel, a needle on a dial.
/// </summary>
[ForAuthors("Followers")]
public sealed class InheritDeltaRotation : Component
{
    public Transform target = null!;
    /// <summary>How far the object turns on each axis: 1 as far as <c>target</c>, 0 not at all, -1 as far the other way.</summary>
    public Vector3 multiplier = Vector3.One;
    private Vector3 initialLocalEuler;

    protected override void OnStarted() => initialLocalEuler = Transform.LocalAngles;

    protected override void OnLateFrame() => Transform.LocalAngles = target.LocalAngles * multiplier + initialLocalEuler;
}
