namespace Engine;

/// <summary>Makes its object, with all colliders on it and below, one body that can be pushed.</summary>
public sealed class Rigidbody : Component
{
    protected override void OnCreated() => ColliderWorld.BodiesChanged();

    protected override void OnDestroyed() => ColliderWorld.BodiesChanged();
}
