namespace Game;

/// <summary>A part of a handle that can be grabbed. This component is enabled exactly while the player holds it.</summary>
[Order(EditorOrder.GizmoParts)]
public abstract class SelectableGizmoPart : Component
{
    public const float RAYCAST_MAX_DISTANCE = 1000;

    private AbstractGizmo gizmo = null!;

    /// <summary>Finds the part of a handle that a ray hits, even if other things lie in front of it.</summary>
    public static SelectableGizmoPart? RayCast(Ray ray) =>
        Physics.Raycast(ray, out var hit, RAYCAST_MAX_DISTANCE, Layers.GetGizmoPartLayerMask()) ? hit.Object.GetInParents<SelectableGizmoPart>() : null;

    public AbstractGizmo GetGizmo() => gizmo;
    public virtual bool IsSelected() => Enabled;

    public abstract void OnInteractableChanged();
    public abstract void Select();
    public abstract void Deselect();

    protected override void OnCreated()
    {
        gizmo = GetInParents<AbstractGizmo>(includeInactive: true)!;
        Enabled = false;
    }
}
