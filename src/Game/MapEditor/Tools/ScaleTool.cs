/*
 * Stores the scale of each selected thing when a drag begins, then adds the handle's whole change
 * to it in each frame. TransformTool calls StartTransform once per drag, before ModifyTransform
 * looks the scales up.
 */
namespace Game;

/// <summary>Stretches the chosen things along their own axes.</summary>
public sealed class ScaleTool : TransformTool
{
    /// <summary>The smallest scale: a thing without any size could not be found again.</summary>
    public const float LEAST = 0.01f;

    private ScaleGizmo gizmo = null!;
    private readonly Dictionary<Transform, Vector3> initialScales = [];

    protected override void OnInitialize()
    {
        base.OnInitialize();
        gizmo = MeGizmos.CreateScaleGizmo(Transform);
    }

    protected override MapEditor.Action GetAction() => MapEditor.Action.Scale;
    protected override TransformGizmo GetGizmo() => gizmo;
    protected override UndoableAction CreateUndoableAction(Selection selection) => new RestoreScaleAction(selection);
    protected override bool HasChanged(UndoableAction action) => ((RestoreScaleAction)action).HasChanged();
    /// <summary>
    /// Local scale works along a thing's own axes, so the handle follows them whatever orientation
    /// is set in MeTools.
    /// </summary>
    protected override Quaternion OrientGizmo(Selection selection) => RotationOfSelection(selection);

    protected override void StartTransform(Selection selection)
    {
        gizmo.Reset();
        initialScales.Clear();
        foreach (var obj in selection.GetObjects())
            initialScales[obj.Transform] = obj.Transform.LocalScale;
    }

    protected override void ModifyTransform(Selection selection)
    {
        // Change and first scale are snapped separately: with a grid of 0.5, 0.6 becomes 0.5 and
        // 1.2 becomes 1, which gives 1.5.
        var change = SnapToGrid(gizmo.deltaScale);
        foreach (var obj in selection.GetObjects())
            obj.Transform.LocalScale = Vector3.Max(change + SnapToGrid(initialScales[obj.Transform]), new(LEAST));
    }
}
