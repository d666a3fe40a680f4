namespace Game;

/// <summary>Brings back a physical body that has been thrown out of the world.</summary>
[ForAuthors("Levels")]
public sealed class RigidbodyFailsafe : Component
{
    private static readonly Vector3 safePlace = new(0, 10, 0);
    private Rigidbody? rigidbody;

    protected override void OnCreated() => rigidbody = Get<Rigidbody>();

    protected override void OnPhysicsStep()
    {
        if (!rigidbody || IsFinite(rigidbody.Position))
            return;
        Log.Warning($"Rigidbody failsafe triggered on {Name}");
        // The colliders are off meanwhile: parts that appear in one place would push each other away again.
        var colliders = Object.GetAllInChildren<Collider>(includeInactive: true).FindAll(collider => collider.Enabled);
        colliders.ForEach(collider => collider.Enabled = false);
        foreach (var part in Object.GetAllInChildren<Transform>(includeInactive: true))
            part.SetPlace(safePlace, Quaternion.Identity);
        colliders.ForEach(collider => collider.Enabled = true);
        foreach (var body in Object.GetAllInChildren<Rigidbody>(includeInactive: true))
            body.Velocity = body.AngularVelocity = Vector3.Zero;
    }

    private static bool IsFinite(Vector3 v) => float.IsFinite(v.X) && float.IsFinite(v.Y) && float.IsFinite(v.Z);
}
