namespace Game;

/// <summary>The fixed parts of the editor's scene, and the templates of what only the editor shows.</summary>
[Order(EditorOrder.Input - 1)]
public sealed class MapEditorAssistant : Component
{
    public static MapEditorAssistant? instance;

    /// <summary>The parent of all things of the map. It never moves, and is inactive until the map is complete.</summary>
    public SceneObject? lateAwake;
    public MapEditor? editor;
    public PathfindingManager? pathfindingManager;
    public MinimapCamera? minimapCamera;
    /// <summary>The volumes in which paths for soldiers, cars and boats are looked for; they take the size of the ground.</summary>
    public PathfindingBox? pathfindingBoxLand, pathfindingBoxCars, pathfindingBoxWater;
    public TimeOfDay? timeOfDay;
    public LevelColorGrading? colorGrading;
    /// <summary>The game mode in which a map is tried out.</summary>
    public SceneObject? defaultGameMode;
    /// <summary>The template that replaces things which this version of the game does not know.</summary>
    public SceneObject? missingPrefab;
    public SceneObject? capturePointRenderingPrefab, spawnPointRenderingPrefab, vehicleSpawnRenderingPrefab, turretSpawnRenderingPrefab, avoidanceBoxRenderingPrefab,
        sceneryCameraRenderingPrefab;

    /// <summary>Whether all of the map is loaded. Before that it can be neither changed nor saved.</summary>
    public bool HasMap => lateAwake!.IsActive;

    public SceneObject GetPrefab(AssetId id) => GetPrefab(id, out _);

    public SceneObject GetPrefab(AssetId id, out PrefabAsset asset)
    {
        asset = AssetTable.GetPrefab(id);
        return asset.sceneObject ? asset.sceneObject : missingPrefab!;
    }

    protected override void OnCreated() => instance = this;
}
