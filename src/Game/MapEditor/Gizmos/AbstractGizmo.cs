namespace Game;

/// <summary>
/// Base of the editor's handles: shapes over the scene, whose parts the player grabs to change something. A handle is seen exactly while
/// this component is enabled.
/// </summary>
[Order(EditorOrder.Tools)]
public abstract class AbstractGizmo : Component
{
    private bool isInteractable = true;
    private SelectableGizmoPart[] parts = [];

    public bool IsActive => Enabled;
    public bool IsInteractable => isInteractable;

    public void Deactivate() => Enabled = false;

    public virtual void Activate(SelectableGizmoPart? part)
    {
        Enabled = true;
        if (part)
            part.Select();
    }

    public bool HasSelectedPart()
    {
        foreach (var part in parts)
            if (part.IsSelected())
                return true;
        return false;
    }

    /// <summary>Sets whether the player can grab the handle. One that cannot be grabbed is pale.</summary>
    public void SetInteractable(bool value)
    {
        if (isInteractable == value)
            return;
        isInteractable = value;
        foreach (var part in parts)
            part.OnInteractableChanged();
    }

    protected override void OnCreated()
    {
        Utils.MoveToLayer(Object, Layers.GetGizmoPartLayer());
        parts = [.. Object.GetAllInChildren<SelectableGizmoPart>(includeInactive: true)];
        Enabled = false;
        Utils.SetChildrenActive(Object, false);
    }

    protected override void OnEnabled() => Utils.SetChildrenActive(Object, true);
    protected override void OnDisabled() => Utils.SetChildrenActive(Object, false);
}
