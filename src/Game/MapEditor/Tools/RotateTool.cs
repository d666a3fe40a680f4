/*
 * Stores where each selected thing stands when a drag begins, and in each frame derives its new
 * place from that and the handle's whole turn so far. Errors therefore don't add up from frame to
 * frame. TransformTool sets the order: StartTransform fills the table that ModifyTransform reads.
 */
namespace Game;

/// <summary>Turns the chosen things about their common middle.</summary>
public sealed class RotateTool : TransformTool
{
    private RotateGizmo gizmo = null!;
    private readonly Dictionary<Transform, (Vector3 Position, Quaternion Rotation)> initial = [];

    protected override void OnInitialize()
    {
        base.OnInitialize();
        gizmo = MeGizmos.CreateRotateGizmo(Transform);
    }

    protected override MapEditor.Action GetAction() => MapEditor.Action.Rotate;
    protected override TransformGizmo GetGizmo() => gizmo;
    protected override UndoableAction CreateUndoableAction(Selection selection) => new RestoreRotationAction(selection);
    protected override bool HasChanged(UndoableAction action) => ((RestoreRotationAction)action).HasChanged();

    protected override void StartTransform(Selection selection)
    {
        gizmo.Reset();
        initial.Clear();
        foreach (var obj in selection.GetObjects())
            initial[obj.Transform] = (obj.Transform.Position, obj.Transform.Rotation);
    }

    protected override void ModifyTransform(Selection selection)
    {
        var (turn, pivot) = (gizmo.accumulatedRotation, gizmo.Transform.Position);
        foreach (var obj in selection.GetObjects())
        {
            var (position, rotation) = initial[obj.Transform];
            // Half a turn about a pivot at X 10 takes a thing from X 12 to X 8. The turn stands on
            // the left so that it is applied after the thing's own rotation.
            obj.Transform.SetPlace(pivot + Vector3.Transform(position - pivot, turn), turn * rotation);
        }
    }
}
