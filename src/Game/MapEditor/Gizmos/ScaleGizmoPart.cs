namespace Game;

/// <summary>Stretches along one axis of the thing.</summary>
public sealed class ScaleGizmoPart : TransformGizmoPart
{
    private Vector2 cursorSensitivity;

    public override void Select()
    {
        cursorSensitivity = AxisOnScreen();
        base.Select();
    }

    protected override void UpdateTransform()
    {
        var gizmo = (ScaleGizmo)GetGizmo();
        gizmo.deltaScale += forward * PullAlong(cursorSensitivity) * gizmo.InputSensitivity() * MeInput.SCALE_OBJECT_SENSITIVITY;
    }
}
