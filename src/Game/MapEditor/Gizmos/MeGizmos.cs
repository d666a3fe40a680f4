namespace Game;

/// <summary>
/// Holds the templates of the editor's handles for moving, turning and scaling objects, and of the brush, and makes copies of them.
/// </summary>
[Order(EditorOrder.Editor)]
public sealed class MeGizmos : Component
{
    public static MeGizmos? instance;

    public SceneObject? translateGizmoPrefab, rotateGizmoPrefab, scaleGizmoPrefab, terrainBrushGizmoPrefab;

    public static TranslateGizmo CreateTranslateGizmo(Transform parent) => Create<TranslateGizmo>(instance!.translateGizmoPrefab, parent);
    public static RotateGizmo CreateRotateGizmo(Transform parent) => Create<RotateGizmo>(instance!.rotateGizmoPrefab, parent);
    public static ScaleGizmo CreateScaleGizmo(Transform parent) => Create<ScaleGizmo>(instance!.scaleGizmoPrefab, parent);
    public static TerrainBrushGizmo CreateTerrainBrushGizmo(Transform parent) => Create<TerrainBrushGizmo>(instance!.terrainBrushGizmoPrefab, parent);

    protected override void OnCreated() => instance = this;

    private static T Create<T>(SceneObject? template, Transform parent) where T : AbstractGizmo => template!.Copy(parent.Object, Vector3.Zero).Get<T>()!;
}
