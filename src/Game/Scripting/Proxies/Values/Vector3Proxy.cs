namespace Game;

/// <summary>A vector: a position, a direction or a size in the world. x points to the right, y up and z forward.</summary>
[Proxy("Vector3", isMaths: true)]
public static class Vector3Proxy
{
    extension(ref Vector3 self)
    {
        public float x { get => self.X; set => self.X = value; }
        public float y { get => self.Y; set => self.Y = value; }
        public float z { get => self.Z; set => self.Z = value; }
        /// <summary>Length of the vector.</summary>
        public float magnitude => self.Length();
        /// <summary>The square of the vector's length. It is quicker to compute than the length, and enough to compare lengths.</summary>
        public float sqrMagnitude => self.LengthSquared();
        /// <summary>The same direction with length 1; zero for a vector too short to have one.</summary>
        public Vector3 normalized => self.Normalized();
        /// <summary>Changes the length of this vector to 1. Its direction stays the same.</summary>
        [Name("Normalize")] public void NormalizeOwn() => self = self.Normalized();
        /// <summary>Multiplies x, y and z of this vector by those of another one.</summary>
        public void Scale(Vector3 scale) => self *= scale;
        public void Set(float new_x, float new_y, float new_z) => self = new(new_x, new_y, new_z);
        [Name("GetHashCode")] public int Hash() => VectorRules.Hash(self.AsVector4());
        /// <summary>The vector as text. The format "F3" gives three decimals.</summary>
        [Name("ToString")] public string Text(string? format = null) => VectorRules.Text(format, self);
    }

    public const float kEpsilon = 1e-5f;
    public static Vector3 zero => default;
    public static Vector3 one => Vector3.One;
    public static Vector3 up => Vector3.UnitY;
    public static Vector3 down => -Vector3.UnitY;
    public static Vector3 left => -Vector3.UnitX;
    public static Vector3 right => Vector3.UnitX;
    public static Vector3 forward => Vector3.UnitZ;
    public static Vector3 back => -Vector3.UnitZ;

    [Constructor] public static Vector3 New(float x = 0, float y = 0, float z = 0) => new(x, y, z);
    /// <summary>The angle between two directions, in degrees.</summary>
    public static float Angle(Vector3 from, Vector3 to) => VectorRules.Angle(from.AsVector4(), to.AsVector4());
    public static Vector3 ClampMagnitude(Vector3 vector, float maxLength) => VectorRules.ClampMagnitude(vector.AsVector4(), maxLength).AsVector3();
    /// <summary>A direction that is at right angles to both.</summary>
    public static Vector3 Cross(Vector3 lhs, Vector3 rhs) => Vector3.Cross(lhs, rhs);
    public static float Distance(Vector3 a, Vector3 b) => Vector3.Distance(a, b);
    public static float Dot(Vector3 lhs, Vector3 rhs) => Vector3.Dot(lhs, rhs);
    /// <summary>A point on the line from a to b: a for t = 0, b for t = 1.</summary>
    public static Vector3 Lerp(Vector3 a, Vector3 b, float t) => a + (b - a) * Math.Clamp(t, 0, 1);
    public static Vector3 LerpUnclamped(Vector3 a, Vector3 b, float t) => a + (b - a) * t;
    public static float Magnitude(Vector3 a) => a.Length();
    public static Vector3 Max(Vector3 lhs, Vector3 rhs) => Vector3.Max(lhs, rhs);
    public static Vector3 Min(Vector3 lhs, Vector3 rhs) => Vector3.Min(lhs, rhs);
    public static Vector3 MoveTowards(Vector3 current, Vector3 target, float maxDistanceDelta) => VectorRules.MoveTowards(current.AsVector4(), target.AsVector4(), maxDistanceDelta).AsVector3();
    public static Vector3 Normalize(Vector3 value) => value.Normalized();
    /// <summary>The part of a vector that points along another one.</summary>
    public static Vector3 Project(Vector3 vector, Vector3 onNormal) => onNormal.LengthSquared() < float.Epsilon ? default : onNormal * Vector3.Dot(vector, onNormal) / onNormal.LengthSquared();
    /// <summary>The part of a vector that lies in a plane.</summary>
    public static Vector3 ProjectOnPlane(Vector3 vector, Vector3 planeNormal) => vector - Project(vector, planeNormal);
    public static Vector3 Reflect(Vector3 inDirection, Vector3 inNormal) => inDirection - 2 * Vector3.Dot(inDirection, inNormal) * inNormal;
    public static Vector3 Scale(Vector3 a, Vector3 b) => a * b;
    /// <summary>Like Lerp, but for directions: it turns evenly from one to the other.</summary>
    public static Vector3 Slerp(Vector3 a, Vector3 b, float t) => VectorRules.Slerp(a, b, Math.Clamp(t, 0, 1));
    public static Vector3 SlerpUnclamped(Vector3 a, Vector3 b, float t) => VectorRules.Slerp(a, b, t);
    public static float SqrMagnitude(Vector3 a) => a.LengthSquared();

    /// <summary>Turns a vector by at most this many radians, and changes its length by at most maxMagnitudeDelta.</summary>
    public static Vector3 RotateTowards(Vector3 current, Vector3 target, float maxRadiansDelta, float maxMagnitudeDelta)
    {
        var (from, to) = (current.Length(), target.Length());
        var length = Maths.MoveTowards(from, to, maxMagnitudeDelta);
        if (from < 1e-5f || to < 1e-5f)
            return VectorRules.MoveTowards(current.AsVector4(), target.AsVector4(), maxMagnitudeDelta).AsVector3();
        var angle = Angle(current, target) * Maths.DegreesToRadians;
        return (angle <= maxRadiansDelta ? target / to : VectorRules.Turned(current / from, target / to, maxRadiansDelta)) * length;
    }

    /// <summary>Changes the vectors so that each has length 1 and they are at right angles to each other.</summary>
    public static void OrthoNormalize(ref Vector3 normal, ref Vector3 tangent)
    {
        normal = normal.Normalized();
        tangent = ProjectOnPlane(tangent, normal).Normalized();
    }

    public static void OrthoNormalize(ref Vector3 normal, ref Vector3 tangent, ref Vector3 binormal)
    {
        OrthoNormalize(ref normal, ref tangent);
        binormal = ProjectOnPlane(ProjectOnPlane(binormal, normal), tangent).Normalized();
    }

    /// <summary>
    /// Moves a point towards a target, slowing down as it arrives. The speed is kept in currentVelocity: pass the same vector in each
    /// frame.
    /// </summary>
    public static Vector3 SmoothDamp(Vector3 current, Vector3 target, ref Vector3 currentVelocity, float smoothTime, float maxSpeed = float.PositiveInfinity, float? deltaTime = null)
    {
        var velocity = currentVelocity.AsVector4();
        var reached = VectorRules.SmoothDamp(current.AsVector4(), target.AsVector4(), ref velocity, smoothTime, maxSpeed, deltaTime ?? Clock.FrameTime);
        currentVelocity = velocity.AsVector3();
        return reached.AsVector3();
    }

    [Name("__add")] public static Vector3 Add(Vector3 a, Vector3 b) => a + b;
    [Name("__sub")] public static Vector3 Subtract(Vector3 a, Vector3 b) => a - b;
    [Name("__mul")] public static Vector3 Multiply(Vector3 a, float d) => a * d;
    [Name("__mul")] public static Vector3 Multiply(float d, Vector3 a) => a * d;
    [Name("__div")] public static Vector3 Divide(Vector3 a, float d) => a / d;
    [Name("__unm")] public static Vector3 Negate(Vector3 a) => -a;
    [Name("__eq")] public static bool AreSame(Vector3 lhs, Vector3 rhs) => VectorRules.AreSame(lhs.AsVector4(), rhs.AsVector4());
}
