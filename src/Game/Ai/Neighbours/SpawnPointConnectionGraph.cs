namespace Game;

/// <summary>Spawn points on one stretch of connected ground.</summary>
public sealed class SpawnPointConnectionGraph(SpawnPoint root, uint areaId)
{
    /// <summary>All points on this ground. The first one is the root, for which the ground was looked at.</summary>
    public readonly List<SpawnPoint> spawns = [root];
    public readonly uint areaId = areaId;

    public void Add(SpawnPoint spawnPoint) => spawns.Add(spawnPoint);
    public bool Contains(SpawnPoint spawnPoint) => spawns.Contains(spawnPoint);
    public SpawnPoint GetRoot() => spawns[0];

    public override string ToString() => $"{nameof(SpawnPointConnectionGraph)}: {string.Join(", ", spawns.Select(spawn => spawn.shortName))}";
}
