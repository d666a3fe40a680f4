using Endless = System.Numerics.Plane;

namespace Game;

/// <summary>An infinite flat surface. Its normal points to its front.</summary>
[Proxy("Plane", isMaths: true)]
public static class PlaneProxy
{
    extension(ref Endless self)
    {
        public Vector3 normal { get => self.Normal; set => self.Normal = value; }
        public float distance { get => self.D; set => self.D = value; }
        /// <summary>The distance of a point from the plane; negative if the point is behind it.</summary>
        public float GetDistanceToPoint(Vector3 inPt) => Endless.DotCoordinate(self, inPt);
        /// <summary>Whether a point is in front of the plane, on the side to which the normal points.</summary>
        public bool GetSide(Vector3 inPt) => Endless.DotCoordinate(self, inPt) > 0;
        public bool SameSide(Vector3 inPt0, Vector3 inPt1) => Endless.DotCoordinate(self, inPt0) > 0 == Endless.DotCoordinate(self, inPt1) > 0;
        public void Set3Points(Vector3 a, Vector3 b, Vector3 c) => self = New(a, b, c);
        public void SetNormalAndPosition(Vector3 inNormal, Vector3 inPoint) => self = New(inNormal, inPoint);

        /// <summary>
        /// Whether a ray hits the plane. The second result is the distance along the ray; it is negative if the plane is behind the ray's start.
        /// </summary>
        public (bool, float) Raycast(Ray ray, float? enter = null)
        {
            var towards = Vector3.Dot(ray.Direction, self.Normal);
            if (MathfProxy.Approximately(towards, 0))
                return (false, 0);
            var way = -Endless.DotCoordinate(self, ray.Origin) / towards;
            return (way > 0, way);
        }

        [Name("ToString")] public string Text() => $"(normal:{VectorRules.Text(null, self.Normal)}, distance:{self.D:F2})";
    }

    [Constructor] public static Endless New() => default;
    [Constructor] public static Endless New(Vector3 inNormal, Vector3 inPoint) => inNormal.Normalized() is var normal ? new(normal, -Vector3.Dot(normal, inPoint)) : default;
    [Constructor] public static Endless New(Vector3 inNormal, float d) => new(inNormal.Normalized(), d);
    [Constructor] public static Endless New(Vector3 a, Vector3 b, Vector3 c) => New(Vector3.Cross(b - a, c - a), a);
}
