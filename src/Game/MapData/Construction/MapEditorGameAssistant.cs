namespace Game;

/// <summary>The fixed parts of a base scene for played maps, and the templates of what a map brings.</summary>
public sealed class MapEditorGameAssistant : Component
{
    /// <summary>Holds everything that is built. It is inactive until the level is complete.</summary>
    public SceneObject? lateAwake;
    public BiomeContainer? biomeContainer;
    public SpawnPointNeighborManager? neighbourManager;
    public PathfindingManager? pathfindingManager;
    public NavWorld? astarPath;
    public Transform? minimapCamera;
    public SceneryCamera? sceneryCamera;
    public TimeOfDay? timeOfDay;
    public SceneObject? capturePointPrefab, vehicleSpawnerPrefab, turretSpawnerPrefab;
}
