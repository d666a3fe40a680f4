namespace Game;

/// <summary>Finds out what the pointer points at in the scene.</summary>
public sealed partial class MeInput
{
    /// <summary>The position of the pointer, in pixels from the window's lower left corner.</summary>
    public Vector2 CursorPosition => Input.MousePosition;

    public Ray CursorToSceneRay() => MapEditor.instance!.GetCamera().ScreenToRay(Input.MousePosition);

    public System.Numerics.Plane CameraFacingPlane(Vector3 inPoint)
    {
        var normal = (MapEditor.instance!.GetCamera().Transform.Position - inPoint).Normalized();
        return new System.Numerics.Plane(normal, -Vector3.Dot(normal, inPoint));
    }

    /// <summary>
    /// The point where the pointer's ray meets a plane. If the plane is behind the camera, the point lies as far in front of it instead.
    /// </summary>
    public Vector3 ProjectCursorToPlane(Vector3 normal, Vector3 inPlane) => Project(CursorToSceneRay(), normal, inPlane);

    internal static Vector3 Project(Ray ray, Vector3 normal, Vector3 inPlane)
    {
        normal = normal.Normalized();
        var approach = Vector3.Dot(ray.Direction, normal);
        if (MathF.Abs(approach) < 8 * float.Epsilon)
            return ray.Origin;
        return ray.At(MathF.Abs(Vector3.Dot(normal, inPlane - ray.Origin) / approach));
    }
}
