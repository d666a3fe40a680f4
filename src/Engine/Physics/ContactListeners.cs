namespace Engine;

/// <summary>Two colliders that have begun to touch, told to one of them.</summary>
/// <param name="Own">The collider of the listener's object or body.</param>
/// <param name="Normal">Away from the other.</param>
/// <param name="RelativeVelocity">Of the listener's side as seen from the other, before the blow.</param>
public readonly record struct Collision(Collider Own, Collider Other, Vector3 Point, Vector3 Normal, Vector3 RelativeVelocity)
{
    public Rigidbody? OtherBody => Other.Body;
}

/// <summary>For components that must know when their collider, or one of their body, bumps into something. Called after each physics step.</summary>
public interface ICollisionListener
{
    void OnCollisionStarted(in Collision collision) { }
    void OnCollisionEnded(Collider own, Collider other) { }
}

/// <summary>For components beside a trigger or a body: who comes into whose volume. Only what moves is told, never scenery.</summary>
public interface ITriggerListener
{
    void OnTriggerEntered(Collider own, Collider other) { }
    /// <summary>In every physics step from the first on.</summary>
    void OnTriggerStayed(Collider own, Collider other) { }
    void OnTriggerLeft(Collider own, Collider other) { }
}
