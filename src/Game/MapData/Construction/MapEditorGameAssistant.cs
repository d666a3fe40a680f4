namespace Game;

/// <summary>The base scene in which a map is built for a match: its fixed objects, and the templates of flags and spawners that a map can have.</summary>
public sealed class MapEditorGameAssistant : Component
{
    /// <summary>The parent of everything that is built. It is inactive until the level is complete.</summary>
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
