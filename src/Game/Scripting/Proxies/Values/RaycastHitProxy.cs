namespace Game;

/// <summary>Where a ray met something.</summary>
[Proxy("RaycastHit", isMaths: true)]
public static class RaycastHitProxy
{
    extension(ref RayHit self)
    {
        public Vector3 point { get => self.Point; set => self.Point = value; }
        /// <summary>The direction that points straight away from the surface that was hit.</summary>
        public Vector3 normal { get => self.Normal; set => self.Normal = value; }
        public float distance { get => self.Distance; set => self.Distance = value; }

        /// <summary>The hit's barycentric coordinates: how near it is to each corner of its triangle. They add up to 1.</summary>
        public Vector3 barycentricCoordinate
        {
            get => new(1 - (self.CornerWeights.Y + self.CornerWeights.Z), self.CornerWeights.Y, self.CornerWeights.Z);
            set => self.CornerWeights = new(1 - (value.X + value.Y), value.X, value.Y);
        }

        public Collider? collider => self.Collider;
        /// <summary>The body that was hit, if the object is one that moves.</summary>
        public Rigidbody? rigidbody => self.Collider ? self.Body : null;
        /// <summary>The transform of the body that was hit, or else of the shape.</summary>
        public Transform? transform => !self.Collider ? null : self.Body is { IsAlive: true } body ? body.Transform : self.Collider.Transform;
        public Vector2 textureCoord => self.Collider ? self.TextureCoordinates : default;
        public Vector2 textureCoord2 => self.textureCoord;
        public Vector2 lightmapCoord => self.textureCoord;
        /// <summary>Number of the triangle in the mesh, −1 for other shapes.</summary>
        public int triangleIndex => self.Triangle;
        [Name("ToString")] public string Text() => "RaycastHit";
    }

    [Constructor] public static RayHit New() => default;
}
