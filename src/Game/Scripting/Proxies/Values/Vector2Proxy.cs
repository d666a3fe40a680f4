namespace Game;

/// <summary>A pair of numbers, such as a position or a size on the screen.</summary>
[Proxy("Vector2", isMaths: true)]
public static class Vector2Proxy
{
    extension(ref Vector2 self)
    {
        public float x { get => self.X; set => self.X = value; }
        public float y { get => self.Y; set => self.Y = value; }
        /// <summary>Length of the vector.</summary>
        public float magnitude => self.Length();
        /// <summary>The square of the length. It is quicker to compute, and enough for comparing lengths.</summary>
        public float sqrMagnitude => self.LengthSquared();
        /// <summary>The vector with its length changed to 1; zero if it is too short to have a direction.</summary>
        public Vector2 normalized => self.Normalized();
        /// <summary>Changes this vector's length to 1.</summary>
        public void Normalize() => self = self.Normalized();
        /// <summary>Multiplies each component of this vector by that of another one.</summary>
        public void Scale(Vector2 scale) => self *= scale;
        public void Set(float newX, float newY) => self = new(newX, newY);
        [Name("SqrMagnitude")] public float OwnSqrMagnitude() => self.LengthSquared();
        [Name("GetHashCode")] public int Hash() => VectorRules.Hash(self.AsVector4());
        /// <summary>The vector as text. The format "F3" gives three decimals.</summary>
        [Name("ToString")] public string Text(string? format = null) => VectorRules.Text(format, "F2", self.X, self.Y);
    }

    public const float kEpsilon = 1e-5f;
    public static Vector2 zero => default;
    public static Vector2 one => Vector2.One;
    public static Vector2 up => Vector2.UnitY;
    public static Vector2 down => -Vector2.UnitY;
    public static Vector2 left => -Vector2.UnitX;
    public static Vector2 right => Vector2.UnitX;

    [Constructor] public static Vector2 New(float x = 0, float y = 0) => new(x, y);
    /// <summary>The angle between two directions, in degrees.</summary>
    public static float Angle(Vector2 from, Vector2 to) => VectorRules.Angle(from.AsVector4(), to.AsVector4());
    public static Vector2 ClampMagnitude(Vector2 vector, float maxLength) => VectorRules.ClampMagnitude(vector.AsVector4(), maxLength).AsVector2();
    public static float Distance(Vector2 a, Vector2 b) => Vector2.Distance(a, b);
    public static float Dot(Vector2 lhs, Vector2 rhs) => Vector2.Dot(lhs, rhs);
    /// <summary>A point on the line from a (t = 0) to b (t = 1).</summary>
    public static Vector2 Lerp(Vector2 a, Vector2 b, float t) => a + (b - a) * Math.Clamp(t, 0, 1);
    public static Vector2 LerpUnclamped(Vector2 a, Vector2 b, float t) => a + (b - a) * t;
    public static Vector2 Max(Vector2 lhs, Vector2 rhs) => Vector2.Max(lhs, rhs);
    public static Vector2 Min(Vector2 lhs, Vector2 rhs) => Vector2.Min(lhs, rhs);
    public static Vector2 MoveTowards(Vector2 current, Vector2 target, float maxDistanceDelta) => VectorRules.MoveTowards(current.AsVector4(), target.AsVector4(), maxDistanceDelta).AsVector2();
    public static Vector2 Reflect(Vector2 inDirection, Vector2 inNormal) => inDirection - 2 * Vector2.Dot(inDirection, inNormal) * inNormal;
    public static Vector2 Scale(Vector2 a, Vector2 b) => a * b;
    public static float SqrMagnitude(Vector2 a) => a.LengthSquared();

    /// <summary>
    /// Moves a point smoothly towards its target: call this in each frame, always with the same currentVelocity, which stores the speed.
    /// </summary>
    public static Vector2 SmoothDamp(Vector2 current, Vector2 target, ref Vector2 currentVelocity, float smoothTime, float maxSpeed = float.PositiveInfinity, float? deltaTime = null)
    {
        var velocity = currentVelocity.AsVector4();
        var reached = VectorRules.SmoothDamp(current.AsVector4(), target.AsVector4(), ref velocity, smoothTime, maxSpeed, deltaTime ?? Clock.FrameTime);
        currentVelocity = velocity.AsVector2();
        return reached.AsVector2();
    }

    [Name("__add")] public static Vector2 Add(Vector2 a, Vector2 b) => a + b;
    [Name("__sub")] public static Vector2 Subtract(Vector2 a, Vector2 b) => a - b;
    [Name("__mul")] public static Vector2 Multiply(Vector2 a, float d) => a * d;
    [Name("__mul")] public static Vector2 Multiply(float d, Vector2 a) => a * d;
    [Name("__div")] public static Vector2 Divide(Vector2 a, float d) => a / d;
    [Name("__unm")] public static Vector2 Negate(Vector2 a) => -a;
    [Name("__eq")] public static bool AreSame(Vector2 lhs, Vector2 rhs) => VectorRules.AreSame(lhs.AsVector4(), rhs.AsVector4());
}
