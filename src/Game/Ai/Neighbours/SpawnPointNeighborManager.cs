namespace Game;

/// <summary>
/// Knows which spawn points are neighbours, whether by land or by water, and where chains of neighbours lead. The links are fixed for a
/// level, and what follows from them is worked out when its match begins.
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
    /// <summary>A number for each spawn point. Points that a chain of links joins have the same number.</summary>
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
    /// Works out all links again without the spawn points that were put out of play. Their links are gone too: where that has split the level, the
    /// nearest points on both sides of the gap become neighbours, or nobody would attack across it.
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

    /// <summary>The first link that leads from one point to the other; null when there is none.</summary>
    public static SpawnPointNeighbor? GetNeighborInfo(SpawnPoint from, SpawnPoint to) =>
        instance ? Array.Find(instance.neighbors, link => link.a == from && link.b == to || !link.oneWay && link.a == to && link.b == from) : null;

    /// <summary>All points that a link joins with this one, in whatever direction it leads, and even if they are out of play.</summary>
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

    /// <summary>Gives the points of each connected group the same number. Only links that fit the condition connect them, in whatever direction.</summary>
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

    /// <summary>Whether two points are connected. A missing point is connected with all others, a point that was added after the match began with none.</summary>
    private static bool AreJoined(Dictionary<SpawnPoint, int> groups, SpawnPoint? a, SpawnPoint? b) =>
        !a || !b || a == b || groups.TryGetValue(a, out var first) && groups.TryGetValue(b, out var second) && first == second;
}
