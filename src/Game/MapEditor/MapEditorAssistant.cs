namespace Game;

/// <summary>The fixed parts of the editor's scene, and the templates of objects that exist only in the editor.</summary>
[Order(EditorOrder.Input - 1)]
public sealed class MapEditorAssistant : Component
{
    public static MapEditorAssistant? instance;

    /// <summary>The parent of all objects on the map. It never moves, and is inactive until the map has loaded completely.</summary>
    public SceneObject? lateAwake;
    public MapEditor? editor;
    public PathfindingManager? pathfindingManager;
    public MinimapCamera? minimapCamera;
    /// <summary>The volumes that are scanned for paths of soldiers, cars and boats. They are made as large as the ground.</summary>
    public PathfindingBox? pathfindingBoxLand, pathfindingBoxCars, pathfindingBoxWater;
    public TimeOfDay? timeOfDay;
    public LevelColorGrading? colorGrading;
    /// <summary>The game mode for test matches.</summary>
    public SceneObject? defaultGameMode;
    /// <summary>The template that stands in for objects that this version of the game does not know.</summary>
    public SceneObject? missingPrefab;
    public SceneObject? capturePointRenderingPrefab, spawnPointRenderingPrefab, vehicleSpawnRenderingPrefab, turretSpawnRenderingPrefab, avoidanceBoxRenderingPrefab,
        sceneryCameraRenderingPrefab;

    /// <summary>Whether the map has loaded completely. Before that, it can be neither changed nor saved.</summary>
    public bool HasMap => lateAwake!.IsActive;

    public SceneObject GetPrefab(AssetId id) => GetPrefab(id, out _);

    public SceneObject GetPrefab(AssetId id, out PrefabAsset asset)
    {
        asset = AssetTable.GetPrefab(id);
        return asset.sceneObject ? asset.sceneObject : missingPrefab!;
    }

    protected override void OnCreated() => instance = this;
}
