namespace Game;

/// <summary>Spawn points on one stretch of connected ground.</summary>
public sealed class SpawnPointConnectionGraph(SpawnPoint root, uint areaId)
{
    /// <summary>All spawn points on this ground. The first one is the root, with which the group began.</summary>
    public readonly List<SpawnPoint> spawns = [root];
    public readonly uint areaId = areaId;

    public void Add(SpawnPoint spawnPoint) => spawns.Add(spawnPoint);
    public bool Contains(SpawnPoint spawnPoint) => spawns.Contains(spawnPoint);
    public SpawnPoint GetRoot() => spawns[0];

    public override string ToString() => $"{nameof(SpawnPointConnectionGraph)}: {string.Join(", ", spawns.Select(spawn => spawn.shortName))}";
}
