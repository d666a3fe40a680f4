namespace Game;

/// <summary>The shape that other objects bump into.</summary>
[Proxy("Collider", isCallable: true)]
public static class ColliderProxy
{
    extension(Collider self)
    {
        public bool enabled { get => self.Enabled; set => self.Enabled = value; }
        /// <summary>Whether others pass through the shape: it then only notices them.</summary>
        public bool isTrigger { get => self.IsTrigger; set => self.IsTrigger = value; }
        public float contactOffset { get => self.Kept(0.01f); set => self.Keep(value); }
        public Rigidbody? attachedRigidbody => self.Body;
        public Bounds bounds => self.Bounds;
        public Vector3 ClosestPoint(Vector3 position) => self.ClosestPoint(position);
        public Vector3 ClosestPointOnBounds(Vector3 position) => self.ClosestPointOnBounds(position);
        /// <summary>Whether a ray meets the shape. Where it does is written into hitInfo.</summary>
        public bool Raycast(Ray ray, ref RayHit hitInfo, float maxDistance) => self.Raycast(ray, out hitInfo, maxDistance);
    }
}
