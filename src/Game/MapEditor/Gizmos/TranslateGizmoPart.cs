namespace Game;

/// <summary>An arrow of the editor's move handle. Dragging it moves the handle, with the selected objects, along one axis.</summary>
public sealed class TranslateGizmoPart : TransformGizmoPart
{
    private Vector2 cursorSensitivity;

    public override void Select()
    {
        cursorSensitivity = AxisOnScreen();
        base.Select();
    }

    protected override void UpdateTransform() =>
        GetGizmo().Transform.Position += Forward * PullAlong(cursorSensitivity) * ((TranslateGizmo)GetGizmo()).InputSensitivity() * MeInput.TRANSLATE_OBJECT_SENSITIVITY;
}
