/*
 * Runs a drag as a small state machine, while subclasses supply the handle, the change and the
 * undo action. OnFrame goes from WaitForSelection through WaitForPart to Transform, and calls
 * ModifyTransform in each frame until the handle is let go or the selection changes. EndTransform
 * then hands the undo action to the history, and the cycle starts again.
 */
namespace Game;

/// <summary>
/// Moves, turns or scales the selected things by a handle on their middle. The tool waits for a selection, then for a pull at the handle,
/// then follows it. One drag is one step of the history, if anything differs at its end.
/// </summary>
public abstract class TransformTool : AbstractTool, IShowPropertiesSidebarUI
{
    public enum State { WaitForSelection, WaitForPart, Transform }

    private UndoableAction? undoAction;
    /// <summary>
    /// Set when the selection changes and cleared by FindSelection. It ends a running drag, since
    /// subclasses keep starting values only for the things selected at its start.
    /// </summary>
    private bool reselect;
    private State state;

    protected override void OnActivate() => state = State.WaitForSelection;

    protected override void OnDeactivate()
    {
        if (GetGizmo())
            GetGizmo().Deactivate();
        // Leaving the tool in the middle of a drag still puts that drag into the history.
        EndTransform();
    }

    protected override void OnSelectionChanged()
    {
        reselect = true;
        base.OnSelectionChanged();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        var gizmo = GetGizmo();
        gizmo.SetInteractable(!selection.IsActionDisabled(GetAction()));
        // The second test sees the state that FindSelection has just set, so a new selection gets
        // its handle placed in the same frame.
        if (state == State.WaitForSelection && !FindSelection(gizmo) || state == State.WaitForPart && !FindPart(gizmo))
            return;
        if (gizmo.HasSelectedPart() && !reselect)
        {
            ModifyTransform(selection);
            return;
        }
        EndTransform();
        state = State.WaitForSelection;
    }

    protected virtual Quaternion OrientGizmo(Selection selection) =>
        MeTools.instance.GetOrientation() == MeTools.Orientation.WithSelection ? RotationOfSelection(selection) : Quaternion.Identity;

    protected abstract MapEditor.Action GetAction();
    protected abstract TransformGizmo GetGizmo();
    protected abstract UndoableAction CreateUndoableAction(Selection selection);
    protected abstract bool HasChanged(UndoableAction action);
    protected abstract void StartTransform(Selection selection);
    protected abstract void ModifyTransform(Selection selection);

    /// <summary>The rotation of the selected thing; no rotation if several are selected.</summary>
    protected static Quaternion RotationOfSelection(Selection selection) =>
        selection.GetLength() == 1 ? selection.GetObjects()[0].Transform.Rotation : Quaternion.Identity;

    protected static Vector3 SnapToGrid(Vector3 point) => Grid.Snap(point);

    private bool FindSelection(TransformGizmo gizmo)
    {
        if (selection.Empty)
        {
            gizmo.Deactivate();
            return false;
        }
        gizmo.Activate(null);
        reselect = false;
        state = State.WaitForPart;
        return true;
    }

    private bool FindPart(TransformGizmo gizmo)
    {
        if (reselect)
        {
            state = State.WaitForSelection;
            return false;
        }
        // Only done while waiting for a pull. During a drag the handle's place is left alone here,
        // because subclasses measure from it.
        gizmo.Transform.Position = selection.GetPivot();
        gizmo.Transform.Rotation = OrientGizmo(selection);
        if (!gizmo.HasSelectedPart())
            return false;
        StartTransform(selection);
        // Created before the first ModifyTransform, while the things still stand where undoing
        // should return them.
        undoAction = CreateUndoableAction(selection);
        state = State.Transform;
        return true;
    }

    private void EndTransform()
    {
        if (undoAction is not null && HasChanged(undoAction) && MapEditor.IsAvailable())
            MapEditor.instance.AddUndoableAction(undoAction);
        undoAction = null;
    }
}
