namespace Game;

/// <summary>Base of the arrows, rings and boxes of a handle. Pulling one moves, turns or scales the selected things by its axis.</summary>
public abstract class TransformGizmoPart : SelectableGizmoPart
{
    /// <summary>The axis along which this part moves or scales things, or about which it turns them, in the handle's own space.</summary>
    public Vector3 forward;
    public Material? selectionMaterial, disabledMaterial;
    private List<ModelRenderer> renderers = [];
    private Material? initialMaterial;

    /// <summary>The direction of <see cref="forward"/> in the world.</summary>
    public Vector3 Forward => GetGizmo().Transform.ToWorldDirection(forward);

    public override void Select()
    {
        if (!GetGizmo().IsInteractable)
            return;
        Enabled = true;
        SetMaterial(selectionMaterial);
    }

    public override void Deselect()
    {
        Enabled = false;
        ResetMaterial();
    }

    public override void OnInteractableChanged()
    {
        Deselect();
        if (!GetGizmo().IsInteractable)
            SetMaterial(disabledMaterial);
    }

    public void ResetMaterial() => SetMaterial(initialMaterial);

    public void SetMaterial(Material? material)
    {
        if (material is null)
            return;
        foreach (var renderer in renderers)
            renderer.SharedMaterials = [material];
    }

    protected override void OnCreated()
    {
        renderers = Object.GetAllInChildren<ModelRenderer>(includeInactive: true);
        initialMaterial = renderers.Count > 0 ? renderers[0].SharedMaterial : null;
        base.OnCreated();
    }

    protected override void OnFrame()
    {
        if (MeInput.instance!.DragObjectInScene)
            UpdateTransform();
        else
            Deselect();
    }

    /// <summary>Moves, turns or scales by as much as the mouse has moved in this frame.</summary>
    protected abstract void UpdateTransform();

    /// <summary>How far the mouse has moved in this frame along a direction on the screen.</summary>
    private protected static float PullAlong(Vector2 direction) => Vector2.Dot(direction, MeInput.instance!.DragObjectInSceneAxis);

    /// <summary>Converts a short step from a point in the scene into its direction on the screen.</summary>
    private protected static Vector2 OnScreen(Vector3 from, Vector3 step)
    {
        var camera = MapEditor.instance!.GetCamera();
        Vector3 start = camera.WorldToScreen(from), end = camera.WorldToScreen(from + step);
        return new Vector2(end.X - start.X, end.Y - start.Y).Normalized();
    }

    /// <summary>The direction of this part's axis on the screen, at the place of the pointer.</summary>
    private protected Vector2 AxisOnScreen()
    {
        var pivot = GetGizmo().Transform.Position;
        return OnScreen(MeInput.instance!.ProjectCursorToPlane(Forward, pivot), Forward);
    }
}
