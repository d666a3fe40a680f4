namespace Game;

/// <summary>What is selected, and how the left mouse button selects it: by a click or by a frame.</summary>
public sealed partial class MapEditor
{
    private Selection selection;
    private bool wasDragging;

    public Selection GetSelection() => selection;

    /// <summary>Selects these things alone, and outlines them. Listeners are told even when nothing has changed.</summary>
    public void SetSelection(Selection wanted)
    {
        var chosen = wanted.RemoveDestroyed();
        foreach (var obj in selection.RemoveDestroyed().GetObjects().Except(chosen.GetObjects()))
            obj.DisableOutline();
        selection = chosen;
        foreach (var obj in selection.GetObjects())
            if (!obj.IsOutlineEnabled())
                obj.EnableOutline();
        onSelectionChanged?.Invoke();
    }

    public void AddToSelection(IEnumerable<SelectableObject> objects) => SetSelection(selection.AddRange(objects));

    /// <summary>Selects those of these things that were not selected, and deselects the others.</summary>
    public void ToggleSelection(IEnumerable<SelectableObject> objects)
    {
        var (before, toggled) = (selection.GetObjects(), objects.ToArray());
        SetSelection(new([.. before.Union(toggled).Except(before.Intersect(toggled))]));
    }

    public void SelectOnly(SelectableObject? obj) => SetSelection(obj ? new([obj]) : Selection.empty);

    private void HandleSelection()
    {
        var frame = editorUI.selectionRectangle!;
        var (isDragging, was) = (input.DragObjectInScene, wasDragging);
        wasDragging = isDragging;
        if (MeTools.instance.GetCurrent() is { IsAlive: true } tool && !tool.IsSelectionChangeAllowed())
        {
            frame.Hide();
            return;
        }
        if (isDragging && !was)
            BeginDrag(frame);
        else if (isDragging && frame.IsStartSet)
        {
            frame.SetEndPosition(input.CursorPosition);
            if (frame.IsSizeThresholdReached)
                frame.Show();
        }
        else if (was && !isDragging)
        {
            if (frame.IsStartSet)
                EndDrag(frame);
            frame.Hide();
        }
    }

    /// <summary>Begins to drag the handle under the pointer or, if there is none, a frame that selects things.</summary>
    private void BeginDrag(SelectionRectangle frame)
    {
        var part = SelectableGizmoPart.RayCast(input.CursorToSceneRay());
        if (part)
            part.GetGizmo().Activate(part);
        else
            frame.SetStartPosition(input.CursorPosition);
    }

    private void EndDrag(SelectionRectangle frame)
    {
        if (frame.IsVisible)
        {
            if (input.AddToSelectionModifier)
                AddToSelection(frame.GetSelection());
            else
                SetSelection(new(frame.GetSelection()));
            return;
        }
        var clicked = SelectableObject.RayCast(input.CursorToSceneRay());
        if (!input.AddToSelectionModifier)
            SelectOnly(clicked);
        else if (clicked)
            ToggleSelection([clicked]);
    }
}
