namespace Game;

/// <summary>Moves the handle along one axis, in the direction in which that axis lies on the screen.</summary>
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
