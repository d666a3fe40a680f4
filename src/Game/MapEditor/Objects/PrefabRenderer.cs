/*
 * Keeps a filtered copy of a template under its object and puts the right layer and material on
 * it. RenderPrefab makes the copy, removes the one before and passes the new one to SetRendering,
 * which also accepts an existing object. The layer override and the preview flag are stored apart
 * from the copy, so they outlast a change of template. Apply brings them to the current copy and
 * does nothing while there is none.
 */
namespace Game;

/// <summary>Shows an object in the editor by a copy of a template that keeps only what is visible.</summary>
public sealed class PrefabRenderer : Component
{
    public enum RenderMode { Strict, NoColliders }

    public static readonly Type[] ALLOWED_COMPONENTS =
    [
        typeof(Transform), typeof(Renderer), typeof(LineRenderer), typeof(WorldText), typeof(CubeAutoUv), typeof(IAllowInPrefabRenderer),
        typeof(SpawnPoint), typeof(VehicleSpawner), typeof(PathfindingBox),
    ];

    private PrefabRendererAssistant? assistant;
    private PrefabAsset asset;
    private SceneObject? rendering;
    private bool preview;
    /// <summary>
    /// Null lets the copy follow the layer of this component's object.
    /// </summary>
    private int? layerOverride;

    public SceneObject RenderPrefab(SceneObject template, RenderMode mode)
    {
        var shown = mode switch
        {
            RenderMode.Strict => Utils.Instantiate(template, Object, ALLOWED_COMPONENTS, destroyEmpty: false),
            RenderMode.NoColliders => Utils.Instantiate(template, Object, [typeof(Component)], destroyEmpty: false, prepare: RemoveColliders),
            _ => throw new ArgumentOutOfRangeException(nameof(mode)),
        };
        shown.Name = "Prefab Rendering";
        shown.Transform.ResetLocal();
        // The old copy goes only after the new one was made, so a failed copy leaves the old one
        // standing. The object itself can be the rendering and must not be destroyed here.
        if (rendering && rendering != Object)
            rendering.Destroy();
        SetRendering(shown);
        return shown;
    }

    public SceneObject RenderPrefab(AssetId id) => RenderPrefab(MapEditorAssistant.instance!.GetPrefab(id, out asset), RenderMode.Strict);

    public void SetRendering(SceneObject shown)
    {
        rendering = shown;
        assistant = shown.GetInChildren<PrefabRendererAssistant>(includeInactive: true);
        Apply();
    }

    public void SetLayer(int? layer)
    {
        layerOverride = layer;
        Apply();
    }

    public void RenderAsPreview(bool value)
    {
        preview = value;
        Apply();
    }

    public bool IsPreview() => preview;

    protected override void OnEnabled() => Switch(true);
    protected override void OnDisabled() => Switch(false);

    /// <summary>
    /// Shows or hides the copy that stands for the object in the editor. Does nothing if the object has no separate copy, since it would
    /// switch itself off.
    /// </summary>
    private void Switch(bool shown)
    {
        if (rendering && rendering != Object)
            rendering.SetActive(shown);
    }

    private void Apply()
    {
        if (!rendering)
            return;
        // A preview wins over the override, and the override wins over the object's own layer.
        Utils.MoveToLayer(rendering, preview ? Layers.GetPreviewLayer() : layerOverride ?? Object.Layer);
        if (!assistant || !assistant.meshRenderer)
            return;
        var material = preview ? assistant.previewMaterial : assistant.defaultMaterial;
        // A missing material hides the mesh: with only previewMaterial set, it is visible during a
        // preview and hidden otherwise.
        assistant.meshRenderer.Enabled = material is not null;
        assistant.meshRenderer.SharedMaterial = material;
    }

    private static void RemoveColliders(SceneObject copy)
    {
        // Inactive children count too, or their colliders would take effect once the children are
        // switched on.
        foreach (var collider in copy.GetAllInChildren<Collider>(includeInactive: true))
            collider.DestroyNow();
    }
}
