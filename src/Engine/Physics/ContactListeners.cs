namespace Engine;

/// <summary>A touch of two colliders that has just begun, as the listener on one of them sees it.</summary>
/// <param name="Own">The collider of the listener's object or body.</param>
/// <param name="Normal">Points away from the other collider.</param>
/// <param name="RelativeVelocity">How fast the listener's side moved before the blow, as seen from the other.</param>
public readonly record struct Collision(Collider Own, Collider Other, Vector3 Point, Vector3 Normal, Vector3 RelativeVelocity)
{
    public Rigidbody? OtherBody => Other.Body;
}

/// <summary>For components that must know when their collider, or another one of their body, bumps into something. Called after each physics step.</summary>
public interface ICollisionListener
{
    void OnCollisionStarted(in Collision collision) { }
    void OnCollisionEnded(Collider own, Collider other) { }
}

/// <summary>
/// For components beside a trigger, which are told who enters it, and beside a body, which are told whose trigger it enters. Contacts with
/// scenery are not reported.
/// </summary>
public interface ITriggerListener
{
    void OnTriggerEntered(Collider own, Collider other) { }
    /// <summary>Called in every physics step while the two overlap, the first one included.</summary>
    void OnTriggerStayed(Collider own, Collider other) { }
    void OnTriggerLeft(Collider own, Collider other) { }
}
