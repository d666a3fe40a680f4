namespace Game;

/// <summary>A box along the axes of the world.</summary>
[Proxy("Bounds", isMaths: true)]
public static class BoundsProxy
{
    extension(ref Bounds self)
    {
        public Vector3 center { get => self.Center; set => self = Bounds.Around(value, self.Size); }
        /// <summary>Half the size: from the middle to the sides.</summary>
        public Vector3 extents { get => self.Extents; set => self = Bounds.Around(self.Center, value * 2); }
        public Vector3 size { get => self.Size; set => self = Bounds.Around(self.Center, value); }
        /// <summary>The corner with the lowest numbers. The other corner stays where it is when this is set.</summary>
        public Vector3 min { get => self.Min; set => self.Min = value; }
        /// <summary>The corner with the highest numbers. The other corner stays where it is when this is set.</summary>
        public Vector3 max { get => self.Max; set => self.Max = value; }

        /// <summary>The point of the box that is nearest to another point.</summary>
        public Vector3 ClosestPoint(Vector3 point) => Vector3.Min(Vector3.Max(point, self.Min), self.Max);
        public bool Contains(Vector3 point) => self.Contains(point);
        /// <summary>Makes the box larger until it holds the point or the other box.</summary>
        public void Encapsulate(Vector3 point) => self = self.With(point);
        public void Encapsulate(Bounds bounds) => self = self.With(bounds);
        /// <summary>Adds this much to each side's length; below 0 the box shrinks.</summary>
        public void Expand(float amount) => self = Bounds.Around(self.Center, self.Size + new Vector3(amount));
        public void Expand(Vector3 amount) => self = Bounds.Around(self.Center, self.Size + amount);

        /// <summary>
        /// Whether a ray meets the box. With any number as the second argument, the distance is returned as a second result.
        /// </summary>
        public bool IntersectRay(Ray ray) => Meets(self, ray, out _);
        public (bool, float) IntersectRay(Ray ray, float? distance) => (Meets(self, ray, out var way), way);

        /// <summary>Whether two boxes overlap or touch.</summary>
        public bool Intersects(Bounds bounds) => self.Overlaps(bounds);
        public void SetMinMax(Vector3 min, Vector3 max) => self = new(min, max);
        public float SqrDistance(Vector3 point) => Vector3.DistanceSquared(point, Vector3.Min(Vector3.Max(point, self.Min), self.Max));
        [Name("GetHashCode")] public int Hash() => VectorRules.Hash(self.Center.AsVector4()) ^ VectorRules.Hash(self.Extents.AsVector4()) << 2;
        /// <summary>The box as text; the format "F3" gives three decimals.</summary>
        [Name("ToString")] public string Text(string? format = null) => $"Center: {VectorRules.Text(format, self.Center)}, Extents: {VectorRules.Text(format, self.Extents)}";
    }

    [Constructor] public static Bounds New() => default;
    [Constructor] public static Bounds New(Vector3 center, Vector3 size) => Bounds.Around(center, size);
    [Name("__eq")] public static bool AreSame(Bounds lhs, Bounds rhs) => Vector3Proxy.AreSame(lhs.Center, rhs.Center) && Vector3Proxy.AreSame(lhs.Extents, rhs.Extents);

    /// <summary>Whether a ray meets a box. For a ray that starts inside, the distance is that to the side behind it, below 0.</summary>
    private static bool Meets(in Bounds box, Ray ray, out float distance)
    {
        var (near, far) = (float.NegativeInfinity, float.PositiveInfinity);
        for (var i = 0; i < 3; i++)
        {
            if (ray.Direction[i] == 0)
            {
                if (ray.Origin[i] < box.Min[i] || ray.Origin[i] > box.Max[i])
                    near = float.PositiveInfinity;
                continue;
            }
            var (a, b) = ((box.Min[i] - ray.Origin[i]) / ray.Direction[i], (box.Max[i] - ray.Origin[i]) / ray.Direction[i]);
            (near, far) = (MathF.Max(near, MathF.Min(a, b)), MathF.Min(far, MathF.Max(a, b)));
        }
        var meets = near <= far && far >= 0 && float.IsFinite(near);
        distance = meets ? near : 0;
        return meets;
    }
}
