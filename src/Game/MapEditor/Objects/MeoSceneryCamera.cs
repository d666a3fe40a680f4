/*
 * Sets up an object whose camera draws into a square texture when Render is called. Create has to
 * make it, since only there are the camera and the texture filled in. Removal and cloning are
 * barred twice: the editor's actions are disabled, and the overridden methods log an error instead
 * of acting.
 */
namespace Game;

/// <summary>The camera that shows the map before a match. Each map has exactly one, which authors can only move and turn.</summary>
public sealed class MeoSceneryCamera : MapEditorObject
{
    public const int RESOLUTION = 512;
    private const float DEPTH = 50, FAR = 2000;
    private static readonly Vector3 usualPlace = new(-250, 150, 150), usualAngles = new(27, 121, 0);

    private Camera camera = null!;

    public RenderTexture renderTexture { get; private set; } = null!;

    public static MeoSceneryCamera Create(SceneObject? parent)
    {
        var made = Create<MeoSceneryCamera>(MapEditorAssistant.instance!.sceneryCameraRenderingPrefab!, "", parent, addPathfindingColliders: true);
        made.selectableObject.DisableAction(MapEditor.Action.Scale | MapEditor.Action.Delete | MapEditor.Action.Clone | MapEditor.Action.Place);
        (made.Transform.Position, made.Transform.LocalAngles) = (usualPlace, usualAngles);
        made.camera = made.GetOrCreateComponent<Camera>();
        // With the component off, drawing is left to explicit calls of Render.
        made.camera.Enabled = false;
        (made.camera.Far, made.camera.Depth) = (FAR, DEPTH);
        // The shift binds before the or, and the inversion comes last: all layers are drawn but
        // the gizmo ones and layer 31.
        made.camera.CullingMask = ~(Layers.GetGizmoPartLayerMask() | 1 << 31);
        made.camera.Target = made.renderTexture = new RenderTexture(RESOLUTION, RESOLUTION) { Name = "scenery" };
        return made;
    }

    public void Render() => camera.Render();

    public override string GetCategoryName() => "Scenery Camera";
    /// <summary>
    /// Gives null after logging, so callers must cope with getting no clone.
    /// </summary>
    public override MapEditorObject? Clone() => (MapEditorObject?)Refuse("Clone()");
    public override void Delete() => Refuse("Delete()");
    public override void Destroy() => Refuse("Destroy()");

    public override void Undelete()
    {
        Refuse("Undelete()");
        throw new NotSupportedException();
    }

    private static object? Refuse(string what)
    {
        Log.Error(what + " not supported on MeoSceneryCamera");
        return null;
    }
}
