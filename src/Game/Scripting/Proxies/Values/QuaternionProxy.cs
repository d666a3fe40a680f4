namespace Game;

/// <summary>A rotation. <c>Quaternion()</c> is all zeros and turns nothing; take <c>Quaternion.identity</c>.</summary>
[Proxy("Quaternion", isMaths: true)]
public static class QuaternionProxy
{
    private const float SAME = 0.999999f;

    extension(ref Quaternion self)
    {
        public float x { get => self.X; set => self.X = value; }
        public float y { get => self.Y; set => self.Y = value; }
        public float z { get => self.Z; set => self.Z = value; }
        public float w { get => self.W; set => self.W = value; }

        /// <summary>Pitch, yaw and roll in degrees.</summary>
        public Vector3 eulerAngles
        {
            get
            {
                var angles = self.ToAngles();
                return new(Rounded(angles.X), Rounded(angles.Y), Rounded(angles.Z));

                // An angle that is a hair below a full turn is shown as a hair below 0.
                static float Rounded(float degrees) => degrees > 359.99426f ? degrees - 360 : degrees;
            }
            set => self = Maths.FromAngles(value);
        }

        public void Set(float new_x, float new_y, float new_z, float new_w) => self = new(new_x, new_y, new_z, new_w);
        /// <summary>Sets this to the shortest rotation from one direction to another.</summary>
        public void SetFromToRotation(Vector3 fromDirection, Vector3 toDirection) => self = FromToRotation(fromDirection, toDirection);
        /// <summary>Sets this to the rotation that looks in a direction.</summary>
        public void SetLookRotation(Vector3 view, Vector3? up = null) => self = Maths.Look(view, up ?? Vector3.UnitY);

        /// <summary>
        /// Finds the axis and the angle of the rotation. The axis is written into the given vector; the angle is the second result, in
        /// degrees. The first result is nil.
        /// </summary>
        public (object?, float) ToAngleAxis(float? angle, ref Vector3 axis)
        {
            var turn = self.W < 0 ? -self : self;
            var half = MathF.Acos(Math.Clamp(turn.W, -1, 1));
            axis = new Vector3(turn.X, turn.Y, turn.Z).Normalized();
            if (axis == Vector3.Zero)
                axis = Vector3.UnitX;
            return (null, 2 * half * Maths.RadiansToDegrees);
        }

        [Name("GetHashCode")] public int Hash() => VectorRules.Hash(new(self.X, self.Y, self.Z, self.W));
        /// <summary>The rotation as text. The format "F3" gives three decimals.</summary>
        [Name("ToString")] public string Text(string? format = null) => VectorRules.Text(format, "F5", self.X, self.Y, self.Z, self.W);
    }

    public const float kEpsilon = 1e-6f;
    public static Quaternion identity => Quaternion.Identity;

    [Constructor] public static Quaternion New(float x = 0, float y = 0, float z = 0, float w = 0) => new(x, y, z, w);

    /// <summary>The angle between two rotations, in degrees.</summary>
    public static float Angle(Quaternion a, Quaternion b) => MathF.Min(MathF.Abs(Quaternion.Dot(a, b)), 1) is var dot and <= SAME ? 2 * MathF.Acos(dot) * Maths.RadiansToDegrees : 0;
    public static Quaternion AngleAxis(float angle, Vector3 axis) => Quaternion.CreateFromAxisAngle(axis.Normalized(), angle * Maths.DegreesToRadians);
    public static float Dot(Quaternion a, Quaternion b) => Quaternion.Dot(a, b);
    /// <summary>The rotation of this pitch, yaw and roll in degrees.</summary>
    public static Quaternion Euler(Vector3 euler) => Maths.FromAngles(euler);
    public static Quaternion Euler(float x, float y, float z) => Maths.FromAngles(x, y, z);

    /// <summary>The shortest rotation from one direction to another.</summary>
    public static Quaternion FromToRotation(Vector3 fromDirection, Vector3 toDirection)
    {
        var (from, to) = (fromDirection.Normalized(), toDirection.Normalized());
        var angle = VectorRules.Angle(from.AsVector4(), to.AsVector4());
        if (angle == 0)
            return Quaternion.Identity;
        return AngleAxis(angle, Vector3.Cross(from, VectorRules.Turned(from, to, MathF.PI / 2)));
    }

    public static Quaternion Inverse(Quaternion rotation) => Quaternion.Inverse(rotation);
    public static Quaternion Lerp(Quaternion a, Quaternion b, float t) => Quaternion.Lerp(a, b, Math.Clamp(t, 0, 1));
    public static Quaternion LerpUnclamped(Quaternion a, Quaternion b, float t) => Quaternion.Lerp(a, b, t);
    /// <summary>The rotation that looks in a direction.</summary>
    public static Quaternion LookRotation(Vector3 forward, Vector3? upwards = null) => Maths.Look(forward, upwards ?? Vector3.UnitY);
    /// <summary>Turns from one rotation towards another, by at most this many degrees.</summary>
    public static Quaternion RotateTowards(Quaternion from, Quaternion to, float maxDegreesDelta) =>
        Angle(from, to) is var angle and not 0 ? Quaternion.Slerp(from, to, MathF.Min(1, maxDegreesDelta / angle)) : to;
    public static Quaternion Slerp(Quaternion a, Quaternion b, float t) => Quaternion.Slerp(a, b, Math.Clamp(t, 0, 1));
    public static Quaternion SlerpUnclamped(Quaternion a, Quaternion b, float t) => Quaternion.Slerp(a, b, t);

    /// <summary>Rotates a direction or a position, or combines two rotations, of which the right one is applied first.</summary>
    [Name("__mul")] public static Quaternion Multiply(Quaternion lhs, Quaternion rhs) => lhs * rhs;
    [Name("__mul")] public static Vector3 Multiply(Quaternion rotation, Vector3 point) => Vector3.Transform(point, rotation);
    [Name("__eq")] public static bool AreSame(Quaternion lhs, Quaternion rhs) => Quaternion.Dot(lhs, rhs) > SAME;
}
