namespace Game;

/// <summary>A group of spawn points that are on the same connected ground.</summary>
public sealed class SpawnPointConnectionGraph(SpawnPoint root, uint areaId)
{
    /// <summary>All spawn points of the group. The first one is the root, with which the group was started.</summary>
    public readonly List<SpawnPoint> spawns = [root];
    public readonly uint areaId = areaId;

    public void Add(SpawnPoint spawnPoint) => spawns.Add(spawnPoint);
    public bool Contains(SpawnPoint spawnPoint) => spawns.Contains(spawnPoint);
    public SpawnPoint GetRoot() => spawns[0];

    public override string ToString() => $"{nameof(SpawnPointConnectionGraph)}: {string.Join(", ", spawns.Select(spawn => spawn.shortName))}";
}
