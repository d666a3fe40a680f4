namespace Game;

/// <summary>Turns the chosen things about their common middle.</summary>
public sealed class RotateTool : TransformTool
{
    private RotateGizmo gizmo = null!;
    private readonly Dictionary<Transform, (Quaternion Rotation, Vector3 Position)> initial = [];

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
            initial[obj.Transform] = (obj.Transform.Rotation, obj.Transform.Position);
    }

    protected override void ModifyTransform(Selection selection)
    {
        var (turn, pivot) = (gizmo.accumulatedRotation, gizmo.Transform.Position);
        if (turn.IsIdentity)
            return;
        foreach (var obj in selection.GetObjects())
        {
            var (rotation, position) = initial[obj.Transform];
            obj.Transform.SetPlace(pivot + Vector3.Transform(position - pivot, turn), turn * rotation);
        }
    }
}
