namespace Game;

/// <summary>Pushes a body all the time; heavy and light ones alike.</summary>
public sealed class ConstantForce : Component
{
    public Vector3 force;
    private Rigidbody? rigidbody;

    protected override void OnCreated() => rigidbody = Get<Rigidbody>();

    protected override void OnPhysicsStep()
    {
        if (rigidbody)
            rigidbody.AddForce(force);
    }
}
