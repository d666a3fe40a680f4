/*
 * Lets scripts create a box collider and read or change its centre and size, which are forwarded
 * directly.
 */
namespace Game;

[Proxy("BoxCollider")]
public static class BoxColliderProxy
{
    extension(BoxCollider self)
    {
        public Vector3 center { get => self.Center; set => self.Center = value; }
        public Vector3 size { get => self.Size; set => self.Size = value; }
    }

    [Constructor] public static BoxCollider New() => new();
}
