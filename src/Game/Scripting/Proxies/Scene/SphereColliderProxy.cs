/*
 * Lets scripts create sphere colliders and forwards center and radius to the collider, keeping no
 * state here.
 */
namespace Game;

[Proxy("SphereCollider")]
public static class SphereColliderProxy
{
    extension(SphereCollider self)
    {
        public Vector3 center { get => self.Center; set => self.Center = value; }
        public float radius { get => self.Radius; set => self.Radius = value; }
    }

    [Constructor] public static SphereCollider New() => new();
}
