namespace Engine;

/// <summary>
/// Converts between positions in the world, positions in the camera's picture and rays. Positions in the picture are in pixels or from 0 to 1, from
/// the lower left corner; their third number is the distance in front of the camera, negative behind it.
/// </summary>
public sealed partial class Camera
{
    private Matrix4x4? projection, toCamera, cullingMatrix;

    /// <summary>The matrix from the camera's space to the picture. A value that was set is kept until <see cref="ResetProjection"/>.</summary>
    public Matrix4x4 Projection { get => projection ?? OwnProjection; set => projection = value; }

    /// <summary>
    /// The matrix from the world to the camera's space, in which the camera looks along -z. Unlike all other spaces, this one is a mirror image of
    /// the world.
    /// </summary>
    public Matrix4x4 ToCamera
    {
        get
        {
            if (toCamera is { } own)
                return own;
            var place = Matrix4x4.CreateFromQuaternion(Transform.Rotation);
            place.Translation = Transform.Position;
            Matrix4x4.Invert(place, out var inverse);
            return inverse * Matrix4x4.CreateScale(1, 1, -1);
        }
        set => toCamera = value;
    }

    public Matrix4x4 FromCamera => Matrix4x4.Invert(ToCamera, out var inverse) ? inverse : Matrix4x4.Identity;

    /// <summary>The matrix that decides which objects are drawn: those that a camera with this matrix would see.</summary>
    public Matrix4x4 CullingMatrix { get => cullingMatrix ?? ToCamera * Projection; set => cullingMatrix = value; }

    public void ResetProjection() => projection = null;
    public void ResetToCamera() => toCamera = null;
    public void ResetCullingMatrix() => cullingMatrix = null;

    public Vector3 WorldToViewport(Vector3 world)
    {
        var seen = Vector3.Transform(world, ToCamera);
        var clip = Vector4.Transform(new Vector4(seen, 1), Projection);
        var w = clip.W == 0 ? 1e-6f : clip.W;
        return new Vector3(clip.X / w * 0.5f + 0.5f, clip.Y / w * 0.5f + 0.5f, -seen.Z);
    }

    public Vector3 ViewportToWorld(Vector3 point)
    {
        var ray = ViewportToRay(new Vector2(point.X, point.Y));
        var from = Vector3.Transform(ray.Origin, ToCamera);
        var step = Vector3.TransformNormal(ray.Direction, ToCamera);
        return ray.At((-point.Z - from.Z) / step.Z);
    }

    /// <summary>The ray from the near plane through a point of the picture.</summary>
    public Ray ViewportToRay(Vector2 point)
    {
        Matrix4x4.Invert(ToCamera * Projection, out var back);
        var near = FromClip(-1);
        return new Ray(near, (FromClip(0.5f) - near).Normalized());

        Vector3 FromClip(float depth)
        {
            var v = Vector4.Transform(new Vector4(point.X * 2 - 1, point.Y * 2 - 1, depth, 1), back);
            return new Vector3(v.X, v.Y, v.Z) / v.W;
        }
    }

    public Vector3 WorldToScreen(Vector3 world) => ViewportToScreen(WorldToViewport(world));
    public Vector3 ScreenToWorld(Vector3 point) => ViewportToWorld(ScreenToViewport(point));
    public Ray ScreenToRay(Vector2 point)
    {
        var viewport = ScreenToViewport(new Vector3(point, 0));
        return ViewportToRay(new Vector2(viewport.X, viewport.Y));
    }

    public Vector3 ScreenToViewport(Vector3 point) =>
        new((point.X / FullWidth - Viewport.X) / Viewport.Width, (point.Y / FullHeight - Viewport.Y) / Viewport.Height, point.Z);

    public Vector3 ViewportToScreen(Vector3 point) =>
        new((point.X * Viewport.Width + Viewport.X) * FullWidth, (point.Y * Viewport.Height + Viewport.Y) * FullHeight, point.Z);

    /// <summary>
    /// The projection with its near plane replaced by another one, given in the camera's space. For reflections, which must not show what lies
    /// behind the mirror or under water.
    /// </summary>
    public Matrix4x4 ObliqueProjection(Vector4 plane)
    {
        var matrix = Projection;
        Matrix4x4.Invert(matrix, out var back);
        var corner = Vector4.Transform(new Vector4(MathF.Sign(plane.X), MathF.Sign(plane.Y), 1, 1), back);
        var scaled = plane * (2 / Vector4.Dot(plane, corner));
        matrix.M13 = scaled.X - matrix.M14;
        matrix.M23 = scaled.Y - matrix.M24;
        matrix.M33 = scaled.Z - matrix.M34;
        matrix.M43 = scaled.W - matrix.M44;
        return matrix;
    }

    private float FullWidth => Target?.Width ?? Window.Width;
    private float FullHeight => Target?.Height ?? Window.Height;

    private Matrix4x4 OwnProjection
    {
        get
        {
            var (near, far) = (IsOrthographic ? Near : Math.Max(Near, 0.001f), Math.Max(Far, Near + 0.01f));
            if (IsOrthographic)
                return Projections.Parallel(OrthographicSize * Aspect, OrthographicSize, near, far);
            return Projections.Perspective(FieldOfView, Aspect, near, far);
        }
    }
}
