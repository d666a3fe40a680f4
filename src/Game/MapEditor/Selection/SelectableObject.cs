namespace Game;

/// <summary>
/// Lets the author of a map select an object by a click; a selected one has an outline. Deleting only switches the object off, so that it can come
/// back; nothing that is off is saved.
/// </summary>
public sealed class SelectableObject : Component
{
    public static readonly Type[] COLLIDER_TYPES = [typeof(BoxCollider), typeof(MeshCollider), typeof(CapsuleCollider), typeof(SphereCollider), typeof(WheelCollider)];
    public const float RAYCAST_MAX_DISTANCE = 1000;

    private MapEditor.Action disabledActions;
    private SceneObject? container;
    private List<ISelectedNotify>? objectsToNotify;

    /// <summary>Finds the object under a ray. Ground hides what lies behind it.</summary>
    public static SelectableObject? RayCast(Ray ray)
    {
        var mask = Layers.GetSelectableLayerMask() | Layers.GetTerrainLayerMask();
        return Physics.Raycast(ray, out var hit, RAYCAST_MAX_DISTANCE, mask) ? hit.Object.GetInParents<SelectableObject>() : null;
    }

    public bool IsDeleted() => !Object.ActiveSelf;

    public void Delete()
    {
        if (MayDelete())
            Object.SetActive(false);
    }

    public void Undelete()
    {
        if (MayDelete())
            Object.SetActive(true);
    }

    public new void Destroy()
    {
        if (MayDelete())
            Object.Destroy();
    }

    public bool IsActionDisabled(MapEditor.Action action) => (action & disabledActions) != 0;
    public void DisableAction(MapEditor.Action action) => disabledActions |= action;

    /// <summary>
    /// Makes the colliders by which the object can be clicked. They are copied from <paramref name="source"/>, the template that the object
    /// looks like.
    /// </summary>
    public SceneObject GenerateColliders(SceneObject source)
    {
        if (container)
            container.Destroy();
        var settings = source.GetInChildren<SelectableObjectSettings>(includeInactive: true);
        var (addsMeshes, keepsOwn) = settings ? (settings.addMeshColliders, !settings.stripColliders) : (true, false);
        Type[] kinds = [typeof(Transform), .. addsMeshes ? [typeof(ModelRenderer)] : Type.EmptyTypes, .. keepsOwn ? COLLIDER_TYPES : []];
        container = Utils.Instantiate(source, Object, kinds, destroyEmpty: true, prepare: PickShapes.Prepare);
        container.Name = "Selectable object";
        container.Transform.ResetLocal();
        Utils.MoveToLayer(container, Layers.GetSelectableLayer());
        return container;
    }

    /// <summary>Finds the components that are told when the object is selected.</summary>
    public void Scan() => objectsToNotify = IsActiveAndEnabled ? Object.GetAllInChildren<ISelectedNotify>(includeInactive: true) : null;

    public bool IsOutlineEnabled() => Get<Outline>() is { IsAlive: true, Enabled: true };

    public void EnableOutline()
    {
        var outline = Get<Outline>();
        if (!outline)
            outline = Object.Add<Outline>();
        outline.Enabled = true;
        NotifyOfSelectionChange();
    }

    public void DisableOutline()
    {
        var outline = Get<Outline>();
        if (outline)
            outline.Enabled = false;
        NotifyOfSelectionChange();
    }

    protected override void OnEnabled()
    {
        if (container)
        {
            // While the thing was a preview, the shape for clicks may have moved to the layer of previews with it.
            if (container.Layer != Layers.GetSelectableLayer())
                Utils.MoveToLayer(container, Layers.GetSelectableLayer());
            container.SetActive(true);
        }
        NotifyOfSelectionChange();
        if (MapEditor.IsAvailable())
            MapEditor.instance.NotifyObjectCreated();
    }

    protected override void OnDisabled()
    {
        container.Switch(false);
        DisableOutline();
        TellGone();
    }

    protected override void OnDestroyed() => TellGone();

    private static void TellGone()
    {
        if (MapEditor.IsAvailable())
            MapEditor.instance.NotifyObjectDestroyed();
    }

    private bool MayDelete()
    {
        if (!IsActionDisabled(MapEditor.Action.Delete))
            return true;
        Log.Error("Delete action is disabled");
        return false;
    }

    private void NotifyOfSelectionChange()
    {
        if (objectsToNotify is null)
            Scan();
        if (objectsToNotify is not { Count: > 0 })
            return;
        var isSelected = IsOutlineEnabled();
        foreach (var part in objectsToNotify)
            if (isSelected)
                part.OnSelected();
            else
                part.OnDeselected();
    }
}
