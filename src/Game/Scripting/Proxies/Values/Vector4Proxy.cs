/*
 * Gives scripts four-number vectors with fields, arithmetic and operators. Members in the
 * extension block work on the caller's own variable through a reference, so setters, NormalizeOwn,
 * Scale and Set change it in place. The static methods take copies and return a new value. Rules
 * with a tolerance or special case, such as normalising, moving and equality, are in VectorRules,
 * which the shorter vectors use too.
 */
namespace Game;

/// <summary>A vector of four numbers, for matrices and materials.</summary>
[Proxy("Vector4", isMaths: true)]
public static class Vector4Proxy
{
    extension(ref Vector4 self)
    {
        public float x { get => self.X; set => self.X = value; }
        public float y { get => self.Y; set => self.Y = value; }
        public float z { get => self.Z; set => self.Z = value; }
        public float w { get => self.W; set => self.W = value; }
        public float magnitude => self.Length();
        // Saves the square root: to test for a length below 5, compare this with 25.
        public float sqrMagnitude => self.LengthSquared();
        // A length of 0.00001 or less gives zero, which avoids dividing by almost nothing.
        public Vector4 normalized => VectorRules.Normalized(self);
        /// <summary>Scales this vector to a length of 1.</summary>
        [Name("Normalize")] public void NormalizeOwn() => self = VectorRules.Normalized(self);
        /// <summary>Multiplies each number of this vector by the same one of another vector.</summary>
        public void Scale(Vector4 scale) => self *= scale;
        public void Set(float new_x, float new_y, float new_z, float new_w) => self = new(new_x, new_y, new_z, new_w);
        [Name("SqrMagnitude")] public float OwnSqrMagnitude() => self.LengthSquared();
        [Name("GetHashCode")] public int Hash() => VectorRules.Hash(self);
        /// <summary>The vector as text. The format "F3" gives three decimals.</summary>
        [Name("ToString")] public string Text(string? format = null) => VectorRules.Text(format, "F2", self.X, self.Y, self.Z, self.W);
    }

    /// <summary>
    /// VectorRules has its own limits, so a change here does not alter normalising or equality.
    /// </summary>
    public const float kEpsilon = 1e-5f;
    public static Vector4 zero => default;
    /// <summary>
    /// All four numbers are 1, so its length is 2, not 1.
    /// </summary>
    public static Vector4 one => Vector4.One;

    [Constructor] public static Vector4 New(float x = 0, float y = 0, float z = 0, float w = 0) => new(x, y, z, w);
    public static float Distance(Vector4 a, Vector4 b) => Vector4.Distance(a, b);
    public static float Dot(Vector4 a, Vector4 b) => Vector4.Dot(a, b);
    public static Vector4 Lerp(Vector4 a, Vector4 b, float t) => VectorRules.Lerp(a, b, Math.Clamp(t, 0, 1));
    /// <summary>
    /// Goes past the ends: from 2 to 4, t = 1.5 gives 5, where Lerp stops at 4.
    /// </summary>
    public static Vector4 LerpUnclamped(Vector4 a, Vector4 b, float t) => VectorRules.Lerp(a, b, t);
    public static float Magnitude(Vector4 a) => a.Length();
    /// <summary>
    /// Compares number by number, so (1, 5, 0, 0) and (3, 2, 0, 0) give (3, 5, 0, 0), which is
    /// neither input.
    /// </summary>
    public static Vector4 Max(Vector4 lhs, Vector4 rhs) => Vector4.Max(lhs, rhs);
    public static Vector4 Min(Vector4 lhs, Vector4 rhs) => Vector4.Min(lhs, rhs);
    /// <summary>
    /// From zero towards (3, 4, 0, 0), 5 away, a step of 2 gives (1.2, 1.6, 0, 0); a step of 5 or
    /// more lands exactly on the target.
    /// </summary>
    public static Vector4 MoveTowards(Vector4 current, Vector4 target, float maxDistanceDelta) => VectorRules.MoveTowards(current, target, maxDistanceDelta);
    public static Vector4 Normalize(Vector4 a) => VectorRules.Normalized(a);
    /// <summary>The part of a vector that points along another one. If that one is zero, the result is not a number (NaN).</summary>
    public static Vector4 Project(Vector4 a, Vector4 b) => b * Vector4.Dot(a, b) / Vector4.Dot(b, b);
    public static Vector4 Scale(Vector4 a, Vector4 b) => a * b;
    public static float SqrMagnitude(Vector4 a) => a.LengthSquared();

    [Name("__add")] public static Vector4 Add(Vector4 a, Vector4 b) => a + b;
    [Name("__sub")] public static Vector4 Subtract(Vector4 a, Vector4 b) => a - b;
    [Name("__mul")] public static Vector4 Multiply(Vector4 a, float d) => a * d;
    [Name("__mul")] public static Vector4 Multiply(float d, Vector4 a) => a * d;
    /// <summary>
    /// Dividing by 0 throws nothing; it gives infinities, or NaN for 0 / 0.
    /// </summary>
    [Name("__div")] public static Vector4 Divide(Vector4 a, float d) => a / d;
    [Name("__unm")] public static Vector4 Negate(Vector4 a) => -a;
    /// <summary>
    /// Tests the distance between the two, not exact equality. A vector containing NaN equals
    /// nothing, not even itself.
    /// </summary>
    [Name("__eq")] public static bool AreSame(Vector4 lhs, Vector4 rhs) => VectorRules.AreSame(lhs, rhs);
}
