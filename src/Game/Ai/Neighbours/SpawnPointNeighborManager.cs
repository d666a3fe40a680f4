namespace Game;

/// <summary>
/// Keeps the links between neighbouring spawn points, by land and by water, and finds out which points are connected through others. The links
/// belong to the level; the rest is computed when its match begins.
/// </summary>
public sealed partial class SpawnPointNeighborManager : Component
{
    /// <summary>A link between two spawn points. If it is one-way it leads from <see cref="a"/> to <see cref="b"/>.</summary>
    public sealed class SpawnPointNeighbor
    {
        public SpawnPoint? a, b;
        public bool landConnection = true, waterConnection = true, oneWay;

        public bool Joins(SpawnPoint from, SpawnPoint to) => a == from && b == to || a == to && b == from;
    }

    public static SpawnPointNeighborManager? instance;
    public SpawnPointNeighbor[] neighbors = [];
    /// <summary>A number for each spawn point, by land and by water. Points that are connected through links have the same number.</summary>
    private readonly Dictionary<SpawnPoint, int> landConnections = [], waterConnections = [];

    protected override void OnCreated() => instance = this;

    public void StartGame()
    {
        var spawns = Scenes.FindAll<SpawnPoint>(includeInactive: true);
        foreach (var spawn in spawns)
            SetupNeighbors(spawn);
        SetupConnections(spawns, landConnections, static link => link.landConnection);
        SetupConnections(spawns, waterConnections, static link => link.waterConnection);
    }

    /// <summary>
    /// Updates the links after spawn points have been left out of the match. If this has split the level, the nearest points on both sides of the
    /// gap are linked, because nobody would attack across it otherwise.
    /// </summary>
    public void LeavePointsOut()
    {
        var (land, water) = (landConnections.ToDictionary(), waterConnections.ToDictionary());
        StartGame();
        while (FindGap(land, water) is { } link)
        {
            neighbors = [link, .. neighbors];       // of several links between two points the first one counts
            StartGame();
        }
    }

    private static SpawnPointNeighbor? FindGap(Dictionary<SpawnPoint, int> land, Dictionary<SpawnPoint, int> water)
    {
        var (gap, width) = (default(SpawnPointNeighbor), float.MaxValue);
        var points = land.Keys.Where(static point => point.IsActiveAndEnabled).ToArray();
        foreach (var a in points)
            foreach (var b in points)
            {
                var (byLand, byWater) = (AreJoined(land, a, b), AreJoined(water, a, b));
                var isTorn = !HasLandConnection(a, b) && (byLand || byWater && !HasWaterConnection(a, b));
                if (isTorn && Vector3.Distance(a.Transform.Position, b.Transform.Position) is var distance && distance < width)
                    (gap, width) = (new() { a = a, b = b, landConnection = byLand, waterConnection = byWater }, distance);
            }
        return gap;
    }

    public static bool HasLandConnection(SpawnPoint? a, SpawnPoint? b) => !instance || AreJoined(instance.landConnections, a, b);
    public static bool HasWaterConnection(SpawnPoint? a, SpawnPoint? b) => !instance || AreJoined(instance.waterConnections, a, b);

    /// <summary>The first link that leads from one point to the other; null if there is none.</summary>
    public static SpawnPointNeighbor? GetNeighborInfo(SpawnPoint from, SpawnPoint to) =>
        instance ? Array.Find(instance.neighbors, link => link.a == from && link.b == to || !link.oneWay && link.a == to && link.b == from) : null;

    /// <summary>All points that are linked with this one, in either direction, including those that are left out of the match.</summary>
    public static List<SpawnPoint> GetNeighborsIncludeDisabled(SpawnPoint spawnPoint)
    {
        var found = new List<SpawnPoint>();
        if (!instance)
            return found;
        foreach (var link in instance.neighbors)
            if (link.a && link.b && (link.a == spawnPoint || link.b == spawnPoint))
                found.Add(link.a == spawnPoint ? link.b : link.a);
        return found;
    }

    public static List<SpawnPoint> GetActiveNeighbors(SpawnPoint spawnPoint)
    {
        var found = GetNeighborsIncludeDisabled(spawnPoint);
        found.RemoveAll(point => !point.IsActiveAndEnabled);
        return found;
    }

    private void SetupNeighbors(SpawnPoint spawn)
    {
        spawn.allNeighbors.Clear();
        spawn.outgoingNeighbors.Clear();
        spawn.incomingNeighbors.Clear();
        spawn.nAirConnections = spawn.nLandConnections = spawn.nWaterConnections = 0;
        foreach (var link in neighbors)
        {
            if (!link.a || !link.b || !link.a.IsActiveAndEnabled || !link.b.IsActiveAndEnabled || link.a != spawn && link.b != spawn)
                continue;
            var isStart = link.a == spawn;
            var other = isStart ? link.b : link.a;
            spawn.allNeighbors.Add(other);
            if (!isStart || !link.oneWay)
                spawn.incomingNeighbors.Add(other);
            if (!isStart && link.oneWay)
                continue;
            spawn.outgoingNeighbors.Add(other);
            spawn.nAirConnections++;
            spawn.nLandConnections += link.landConnection ? 1 : 0;
            spawn.nWaterConnections += link.waterConnection ? 1 : 0;
        }
    }

    /// <summary>
    /// Gives all points that are connected through links the same number. Only links that meet the condition count, in either direction.
    /// </summary>
    private void SetupConnections(List<SpawnPoint> spawns, Dictionary<SpawnPoint, int> groups, Predicate<SpawnPointNeighbor> leads)
    {
        groups.Clear();
        var open = new Stack<SpawnPoint>();
        foreach (var spawn in spawns)
        {
            if (!groups.TryAdd(spawn, groups.Count))
                continue;
            var group = groups[spawn];
            open.Push(spawn);
            while (open.TryPop(out var current))
                foreach (var next in current.allNeighbors)
                    if (leads(Array.Find(neighbors, link => link.Joins(current, next))!) && groups.TryAdd(next, group))
                        open.Push(next);
        }
    }

    /// <summary>
    /// Whether two points are connected. Null counts as connected to every point, and a point that was added after the match began to none.
    /// </summary>
    private static bool AreJoined(Dictionary<SpawnPoint, int> groups, SpawnPoint? a, SpawnPoint? b) =>
        !a || !b || a == b || groups.TryGetValue(a, out var first) && groups.TryGetValue(b, out var second) && first == second;
}
