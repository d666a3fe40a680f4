namespace Game;

/// <summary>Pushes a body all the time, heavy and light ones alike: a current, a steady wind, a lift.</summary>
[ForAuthors("Levels")]
public sealed class ConstantForce : Component
{
    /// <summary>The acceleration of the body, in metres per second squared, along the axes of the world.</summary>
    public Vector3 force;
    private Rigidbody? rigidbody;

    protected override void OnCreated() => rigidbody = Get<Rigidbody>();

    protected override void OnPhysicsStep()
    {
        if (rigidbody)
            rigidbody.AddForce(force);
    }
}
