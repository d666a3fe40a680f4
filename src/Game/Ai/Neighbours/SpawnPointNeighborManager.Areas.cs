namespace Game;

/// <summary>Tells which spawn points stand on the same stretch of ground, no matter which of them are linked as neighbours.</summary>
public sealed partial class SpawnPointNeighborManager
{
    public static bool IsConnectedByNavmesh(SpawnPoint a, SpawnPoint b, PathfindingBox.Type type) => GetClosestNavmeshArea(a, type) == GetClosestNavmeshArea(b, type);

    public static uint GetClosestNavmeshArea(SpawnPoint spawnPoint, PathfindingBox.Type type) =>
        type == PathfindingBox.Type.Car ? spawnPoint.closestCarNavmeshArea : spawnPoint.closestInfantryNavmeshArea;

    public static SpawnPointConnectionGraph GetConnectionGraphByNavmesh(SpawnPoint spawnPoint, PathfindingBox.Type type)
    {
        var graph = new SpawnPointConnectionGraph(spawnPoint, GetClosestNavmeshArea(spawnPoint, type));
        foreach (var other in ActorManager.instance.spawnPoints)
            if (other != spawnPoint && other.Object.IsActive && IsConnectedByNavmesh(spawnPoint, other, type))
                graph.Add(other);
        return graph;
    }

    /// <summary>Groups the spawn points by the stretch of ground on which they stand. The largest group comes first.</summary>
    public static List<SpawnPointConnectionGraph> GetSortedConnectionGraphsByNavmesh(PathfindingBox.Type type) =>
        [.. ActorManager.instance.spawnPoints.Where(spawn => spawn.Object.IsActive).DistinctBy(spawn => GetClosestNavmeshArea(spawn, type))
            .Select(root => GetConnectionGraphByNavmesh(root, type)).OrderByDescending(graph => graph.spawns.Count)];
}
