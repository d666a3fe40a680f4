namespace Game;

/// <summary>Turns the chosen things about their common middle.</summary>
public sealed class RotateTool : TransformTool
{
    /// <summary>From here on the ring is back where it was grabbed, but for the rounding of many small pulls.</summary>
    private const float noTurn = 0.999999f;

    private RotateGizmo gizmo = null!;
    private readonly Dictionary<Transform, (Vector3 Position, Quaternion Rotation, Vector3 Angles)> initial = [];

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
            initial[obj.Transform] = (obj.Transform.Position, obj.Transform.Rotation, obj.Transform.Angles);
    }

    protected override void ModifyTransform(Selection selection)
    {
        var (turn, pivot) = (gizmo.accumulatedRotation, gizmo.Transform.Position);
        foreach (var obj in selection.GetObjects())
        {
            var (position, rotation, angles) = initial[obj.Transform];
            if (MathF.Abs(turn.W) < noTurn)
                obj.Transform.SetPlace(pivot + Vector3.Transform(position - pivot, turn), turn * rotation);
            else
                (obj.Transform.Position, obj.Transform.Angles) = (position, angles);
        }
    }
}
