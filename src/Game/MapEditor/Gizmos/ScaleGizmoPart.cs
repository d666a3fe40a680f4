namespace Game;

/// <summary>The part of the scale handle that stretches the selected objects along one axis.</summary>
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
