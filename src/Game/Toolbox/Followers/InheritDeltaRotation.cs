namespace Game;

/// <summary>Turns its object along with another one, more or less on each axis: wheels that follow a steering wheel, a needle on a dial.</summary>
[ForAuthors("Followers")]
public sealed class InheritDeltaRotation : Component
{
    public Transform target = null!;
    /// <summary>Share of the turn on each axis: 0 none, -1 the other way.</summary>
    public Vector3 multiplier = Vector3.One;
    private Vector3 initialLocalEuler;

    protected override void OnStarted() => initialLocalEuler = Transform.LocalAngles;

    protected override void OnLateFrame() => Transform.LocalAngles = target.LocalAngles * multiplier + initialLocalEuler;
}
