namespace Game;

/// <summary>
/// A matrix that places things in the world, or projects them onto the screen. Scripts see it as mathematics books write it, with the position in the
/// last column. <c>Matrix4x4()</c> is all zeros; use <c>Matrix4x4.identity</c> for a matrix that changes nothing.
/// </summary>
[Proxy("Matrix4x4", isMaths: true)]
public static class Matrix4x4Proxy
{
    extension(ref Matrix4x4 self)
    {
        public float m00 { get => self.M11; set => self.M11 = value; }
        public float m01 { get => self.M21; set => self.M21 = value; }
        public float m02 { get => self.M31; set => self.M31 = value; }
        public float m03 { get => self.M41; set => self.M41 = value; }
        public float m10 { get => self.M12; set => self.M12 = value; }
        public float m11 { get => self.M22; set => self.M22 = value; }
        public float m12 { get => self.M32; set => self.M32 = value; }
        public float m13 { get => self.M42; set => self.M42 = value; }
        public float m20 { get => self.M13; set => self.M13 = value; }
        public float m21 { get => self.M23; set => self.M23 = value; }
        public float m22 { get => self.M33; set => self.M33 = value; }
        public float m23 { get => self.M43; set => self.M43 = value; }
        public float m30 { get => self.M14; set => self.M14 = value; }
        public float m31 { get => self.M24; set => self.M24 = value; }
        public float m32 { get => self.M34; set => self.M34 = value; }
        public float m33 { get => self.M44; set => self.M44 = value; }
        public float determinant => self.GetDeterminant();
        public Matrix4x4 inverse => Inverse(self);
        public bool isIdentity => self.IsIdentity;
        public Matrix4x4 transpose => Matrix4x4.Transpose(self);

        public Vector4 GetColumn(int i) => i is >= 0 and < 4 ? self[i] : throw new ArgumentException("Invalid column index!");
        public Vector4 GetRow(int i) => i is >= 0 and < 4 ? Matrix4x4.Transpose(self)[i] : throw new ArgumentException("Invalid row index!");
        public void SetColumn(int i, Vector4 v) => self[Checked(i)] = v;

        public void SetRow(int i, Vector4 v)
        {
            var turned = Matrix4x4.Transpose(self);
            turned[Checked(i)] = v;
            self = Matrix4x4.Transpose(turned);
        }

        /// <summary>Applies the matrix to a point. Works for projections, too.</summary>
        public Vector3 MultiplyPoint(Vector3 v) => Vector4.Transform(new Vector4(v, 1), self) is var at ? at.AsVector3() / at.W : default;
        /// <summary>Applies the matrix to a point. Quicker than MultiplyPoint, but wrong for projections.</summary>
        public Vector3 MultiplyPoint3x4(Vector3 v) => Vector3.Transform(v, self);
        /// <summary>Applies the matrix to a direction: turns and scales it, but does not move it.</summary>
        public Vector3 MultiplyVector(Vector3 v) => Vector3.TransformNormal(v, self);
        public void SetTRS(Vector3 pos, Quaternion q, Vector3 s) => self = TRS(pos, q, s);

        [Name("GetHashCode")] public int Hash() => self.GetHashCode();

        /// <summary>The matrix as text, a line for each row; "F3" gives three decimals.</summary>
        [Name("ToString")] public string Text(string? format = null)
        {
            var rows = Matrix4x4.Transpose(self);
            return string.Concat(Enumerable.Range(0, 4).Select(i => VectorRules.Text(format, "F5", rows[i].X, rows[i].Y, rows[i].Z, rows[i].W)[1..^1].Replace(", ", "\t") + "\n"));
        }
    }

    public static Matrix4x4 identity => Matrix4x4.Identity;
    public static Matrix4x4 zero => default;

    [Constructor] public static Matrix4x4 New() => default;
    public static float Determinant(Matrix4x4 m) => m.GetDeterminant();
    /// <summary>The matrix that undoes this one; all zeros when there is none.</summary>
    public static Matrix4x4 Inverse(Matrix4x4 m) => Matrix4x4.Invert(m, out var inverse) ? inverse : default;
    public static Matrix4x4 Transpose(Matrix4x4 m) => Matrix4x4.Transpose(m);
    /// <summary>The matrix of something that stands at one place and looks at another.</summary>
    public static Matrix4x4 LookAt(Vector3 from, Vector3 to, Vector3 up) => TRS(from, Maths.Look(to - from, up), Vector3.One);

    public static Matrix4x4 Ortho(float left, float right, float bottom, float top, float zNear, float zFar) => new(
        2 / (right - left), 0, 0, 0, 0, 2 / (top - bottom), 0, 0, 0, 0, -2 / (zFar - zNear), 0,
        -(right + left) / (right - left), -(top + bottom) / (top - bottom), -(zFar + zNear) / (zFar - zNear), 1);

    /// <summary>A projection in perspective. fov is the view from bottom to top, in degrees.</summary>
    public static Matrix4x4 Perspective(float fov, float aspect, float zNear, float zFar)
    {
        var scale = 1 / MathF.Tan(fov * Maths.DegreesToRadians / 2);
        return new(scale / aspect, 0, 0, 0, 0, scale, 0, 0, 0, 0, -(zFar + zNear) / (zFar - zNear), -1, 0, 0, -2 * zFar * zNear / (zFar - zNear), 0);
    }

    public static Matrix4x4 Scale(Vector3 v) => Matrix4x4.CreateScale(v);
    public static Matrix4x4 Translate(Vector3 v) => Matrix4x4.CreateTranslation(v);
    /// <summary>Makes a matrix from place, rotation and scale.</summary>
    public static Matrix4x4 TRS(Vector3 pos, Quaternion q, Vector3 s) => Matrix4x4.CreateScale(s) * Matrix4x4.CreateFromQuaternion(q) * Matrix4x4.CreateTranslation(pos);

    [Name("__mul")] public static Matrix4x4 Multiply(Matrix4x4 lhs, Matrix4x4 rhs) => rhs * lhs;
    [Name("__mul")] public static Vector4 Multiply(Matrix4x4 lhs, Vector4 v) => Vector4.Transform(v, lhs);
    [Name("__eq")] public static bool AreSame(Matrix4x4 lhs, Matrix4x4 rhs) =>
        VectorRules.AreSame(lhs.X, rhs.X) && VectorRules.AreSame(lhs.Y, rhs.Y) && VectorRules.AreSame(lhs.Z, rhs.Z) && VectorRules.AreSame(lhs.W, rhs.W);

    private static int Checked(int i) => i is >= 0 and < 4 ? i : throw new ArgumentException("Invalid matrix index!");
}
