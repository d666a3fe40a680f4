namespace Game;

/// <summary>Slows a body down in the air, with its own strength for each of the body's axes.</summary>
[ForAuthors("Vehicles")]
public sealed class AircraftDrag : Component
{
    /// <summary>How much drag each metre per second adds when the body moves ahead, sideways, and up or down.</summary>
    public float forwardDragGain, sideDragGain, upDragGain;
    /// <summary>The same for the drag that slows its turning.</summary>
    public float forwardAngularDragGain, sideAngularDragGain, upAngularDragGain;
    [State] public Rigidbody? rigidbody;
    [State] public float baseDrag, baseAngularDrag;

    protected override void OnCreated()
    {
        rigidbody = Get<Rigidbody>();
        if (rigidbody)
            (baseDrag, baseAngularDrag) = (rigidbody.Drag, rigidbody.AngularDrag);
    }

    protected override void OnPhysicsStep()
    {
        if (!rigidbody)
            return;
        var speed = Vector3.Abs(Transform.ToLocalDirection(rigidbody.Velocity));
        rigidbody.Drag = baseDrag + Vector3.Dot(speed, new Vector3(sideDragGain, upDragGain, forwardDragGain));
        rigidbody.AngularDrag = baseAngularDrag + Vector3.Dot(speed, new Vector3(sideAngularDragGain, upAngularDragGain, forwardAngularDragGain));
    }
}
