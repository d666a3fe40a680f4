namespace Game;

/// <summary>
/// Applies drag to a physical body that differs along each of its axes. A hull, for instance, glides ahead easily, but hardly sideways.
/// </summary>
[ForAuthors("Vehicles")]
public sealed class DirectionalDragForce : Component
{
    public float forwardDrag = 0.1f, sideDrag = 0.5f, upwardsDrag = 0.1f;
    /// <summary>An object whose axes are used instead of the body's own.</summary>
    public Transform? directionMatrixOverride;
    /// <summary>The point where the drag acts; the centre of mass if none is set.</summary>
    public Transform? forceApplyPoint;
    private Rigidbody? rigidbody;

    protected override void OnCreated() => rigidbody = Get<Rigidbody>();

    protected override void OnPhysicsStep()
    {
        if (!rigidbody)
            return;
        var axes = directionMatrixOverride ? directionMatrixOverride : Transform;
        var force = axes.ToWorldDirection(axes.ToLocalDirection(rigidbody.Velocity) * -new Vector3(sideDrag, upwardsDrag, forwardDrag));
        if (forceApplyPoint)
            rigidbody.AddForceAtPosition(force, forceApplyPoint.Position);
        else
            rigidbody.AddForce(force);
    }
}
