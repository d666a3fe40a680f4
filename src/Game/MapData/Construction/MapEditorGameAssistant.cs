namespace Game;

/// <summary>Holds the fixed objects of the scene in which a map is built for a match, and the templates of its flags and spawners.</summary>
public sealed class MapEditorGameAssistant : Component
{
    /// <summary>The parent of all objects that are built. It is inactive until the level is complete.</summary>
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
