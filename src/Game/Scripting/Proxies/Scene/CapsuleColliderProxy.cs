namespace Game;

[Proxy("CapsuleCollider")]
public static class CapsuleColliderProxy
{
    extension(CapsuleCollider self)
    {
        public Vector3 center { get => self.Center; set => self.Center = value; }
        /// <summary>The axis along which the capsule is long: 0 is x, 1 is y, 2 is z.</summary>
        public int direction { get => self.Direction; set => self.Direction = value; }
        public float height { get => self.Height; set => self.Height = value; }
        public float radius { get => self.Radius; set => self.Radius = value; }
    }

    [Constructor] public static CapsuleCollider New() => new();
}
