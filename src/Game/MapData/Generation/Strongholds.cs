namespace Game;

/// <summary>
/// Chooses places on a generated map that are worth fighting for, and connects them with roads. The places are level, far from each other and easy
/// to reach. They give authors room for flags, and soldiers and vehicles a way between these.
/// </summary>
internal sealed class Strongholds
{
    /// <summary>The distance in metres between the points of the grid on which places and roads are searched for.</summary>
    private const int STEP = 16;
    private const float YARD_RADIUS = 17;

    private readonly Landscape land;
    private readonly int count;
    private readonly float[] heights;
    public readonly List<Vector2> Places = [];

    public Strongholds(Landscape land)
    {
        this.land = land;
        count = land.Size / STEP - 1;
        heights = new float[count * count];
        for (var i = 0; i < heights.Length; i++)
            heights[i] = land.HeightAt(PlaceOf(i).X, PlaceOf(i).Y);
    }

    /// <summary>Chooses the places. The first two are as far from each other as the land allows.</summary>
    public void Choose(int number)
    {
        var possible = Enumerable.Range(0, heights.Length).Where(IsGoodGround).ToList();
        if (possible.Count == 0)
            return;
        Places.Add(PlaceOf(possible.MaxBy(node => MathF.Abs(PlaceOf(node).X + PlaceOf(node).Y * 0.4f) - 200 * Roughness(node))));
        while (Places.Count < number)
        {
            var next = PlaceOf(possible.MaxBy(node => Places.Min(place => Vector2.Distance(place, PlaceOf(node))) - 150 * Roughness(node)));
            if (Places.Exists(place => Vector2.Distance(place, next) < 3 * YARD_RADIUS))
                return;
            Places.Add(next);
        }
    }

    public void Level()
    {
        foreach (var place in Places)
        {
            land.Level(place.X, place.Y, YARD_RADIUS, 20, MathF.Max(land.HeightAt(place.X, place.Y), 1.8f));
            land.Take(place.X, place.Y, YARD_RADIUS);
        }
    }

    /// <summary>Connects each place with the nearest one that already has a road. The last place gets a second road, which closes a loop.</summary>
    public IEnumerable<Way> Roads()
    {
        for (var i = 1; i < Places.Count; i++)
            yield return Find(Places[i], Places.Take(i).MinBy(place => Vector2.Distance(place, Places[i])));
        if (Places.Count > 3)
            yield return Find(Places[^1], Places.Take(Places.Count - 1).OrderBy(place => Vector2.Distance(place, Places[^1])).ElementAt(1));
    }

    /// <summary>Finds the road between two places with the least climbing and wading.</summary>
    private Way Find(Vector2 from, Vector2 to)
    {
        var (start, goal) = (NodeAt(from), NodeAt(to));
        var costs = new float[heights.Length];
        var before = new int[heights.Length];
        Array.Fill(costs, float.MaxValue);
        var open = new PriorityQueue<int, float>();
        costs[start] = 0;
        open.Enqueue(start, 0);
        while (open.TryDequeue(out var node, out _) && node != goal)
            for (var side = 0; side < 9; side++)
            {
                int x = node % count + side % 3 - 1, z = node / count + side / 3 - 1;
                if (side == 4 || x < 0 || z < 0 || x >= count || z >= count)
                    continue;
                var next = z * count + x;
                var cost = costs[node] + CostBetween(node, next);
                if (cost >= costs[next])
                    continue;
                (costs[next], before[next]) = (cost, node);
                open.Enqueue(next, cost + Vector2.Distance(PlaceOf(next), to));
            }
        var points = new List<(float, float)> { (to.X, to.Y) };
        // Only every second point is kept, so that the road has fewer turns.
        for (int node = before[goal], i = 1; node != start && goal != start; node = before[node], i++)
            if (i % 2 == 0 && Vector2.Distance(PlaceOf(node), from) > STEP)
                points.Add((PlaceOf(node).X, PlaceOf(node).Y));
        points.Add((from.X, from.Y));
        return new(points.ToArray());
    }

    private float CostBetween(int a, int b)
    {
        var length = Vector2.Distance(PlaceOf(a), PlaceOf(b));
        var slope = MathF.Abs(heights[a] - heights[b]) / length;
        return length * (1 + 30 * slope * slope + 4 * slope + (heights[b] < 0.5f ? 5 - heights[b] : 0));
    }

    private bool IsGoodGround(int node) =>
        heights[node] > 1.5f && Roughness(node) < 0.35f && MathF.Max(MathF.Abs(PlaceOf(node).X), MathF.Abs(PlaceOf(node).Y)) < land.Half * 0.76f;

    private float Roughness(int node) => land.SteepnessAt(PlaceOf(node).X, PlaceOf(node).Y, YARD_RADIUS);
    private Vector2 PlaceOf(int node) => new((node % count + 1) * STEP - land.Half, (node / count + 1) * STEP - land.Half);
    private int NodeAt(Vector2 place) => Index(place.Y) * count + Index(place.X);
    private int Index(float at) => Math.Clamp((int)MathF.Round((at + land.Half) / STEP) - 1, 0, count - 1);
}
