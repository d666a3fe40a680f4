/*
 * Select fixes the axis and a screen direction for the whole drag; UpdateTransform then turns the
 * handle by each frame's mouse movement along that direction.
 */
namespace Game;

/// <summary>A ring of the handle that turns things: dragging the ring turns the handle about the ring's axis.</summary>
public sealed class RotateGizmoPart : TransformGizmoPart
{
    private Vector3 rotationAxis;
    private Vector2 cursorSensitivity;

    public override void Select()
    {
        rotationAxis = Forward;
        var pivot = GetGizmo().Transform.Position;
        var grabbed = MeInput.instance!.ProjectCursorToPlane(rotationAxis, pivot);
        // Axis cross radius gives the ring's tangent at the grabbed point: axis +Y grabbed at +X
        // gives -Z.
        cursorSensitivity = OnScreen(grabbed, Vector3.Cross(rotationAxis, (grabbed - pivot).Normalized()));
        base.Select();
    }

    protected override void UpdateTransform()
    {
        var gizmo = (RotateGizmo)GetGizmo();
        var degrees = PullAlong(cursorSensitivity) * MeInput.ROTATE_OBJECT_SENSITIVITY;
        var turn = Quaternion.CreateFromAxisAngle(rotationAxis, degrees * Maths.DegreesToRadians);
        // Multiplying on the left applies the new turn last, about the world axis; normalizing
        // keeps rounding errors from building up.
        gizmo.accumulatedRotation = Quaternion.Normalize(turn * gizmo.accumulatedRotation);
        gizmo.Transform.Rotation = turn * gizmo.Transform.Rotation;
    }
}
