/*
 * Builds the navigation mesh of a village several times, then times path queries on the last
 * build. MeasureQueries runs one query per frame without a node limit; MeasureFrames lets 200
 * soldiers ask at once under the normal limit. Both draw their places from ground, so the scans
 * and the choice of ground must come first.
 */
using System.Diagnostics;

namespace Bench;

/// <summary>Paths in a village: building the mesh, single queries, and the frames in which everybody wants to cross the map.</summary>
public sealed class NavPaths : Benchmark
{
    private const int rounds = 7, queries = 2000, soldiers = 200;
    private const double frame = 1 / 60.0;
    /// <summary>
    /// A fixed seed, so that each run asks for the same places.
    /// </summary>
    private readonly Dice dice = new(3);
    private NavWorld world = null!;
    private TriNode[] ground = [];

    public override void Run()
    {
        world = new SceneObject("Paths").Add<NavWorld>();
        world.Geometry = new NavVillage().Shapes;
        var graph = world.AddMeshGraph(NavVillage.Settings);
        var seconds = new List<double>();
        for (var round = 0; round < rounds; round++)
        {
            world.ScanAll();
            seconds.Add(world.LastScanSeconds);
        }
        // Read before sorting, while index 0 is still the first scan.
        Report("navBuildFirst", seconds[0], "s");
        seconds.Sort();
        Report("navBuild", seconds[rounds / 2], "s");
        // Only the largest connected area is kept, so that a way exists between any two places;
        // CheckFound relies on it.
        ground = graph.Nodes.ToArray().GroupBy(node => node.Area).MaxBy(area => area.Count())!.ToArray();
        MeasureQueries();
        MeasureFrames();
    }

    private void MeasureQueries()
    {
        var requester = new SceneObject("Soldier").Add<PathRequester>();
        var budget = world.NodesPerFrame;
        // Lifts the limit so that a query need not be spread over several frames; it is put back
        // below, because MeasureFrames depends on it.
        world.NodesPerFrame = int.MaxValue;
        var times = new List<double>();
        for (var i = 0; i < queries * 2; i++)
        {
            requester.Start(Somewhere(), Somewhere(), -1, CheckFound);
            var start = Stopwatch.GetTimestamp();
            Loop.Frame(frame);
            // The first 2000 queries only warm up the code.
            if (i >= queries)
                times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        times.Sort();
        Report("path", times[queries / 2], "ms");
        Report("pathP99", times[queries * 99 / 100], "ms");
        world.NodesPerFrame = budget;
    }

    /// <summary>
    /// Measures frames over several rounds that do the same work. The least time of each frame counts, without what other programs took.
    /// </summary>
    private void MeasureFrames()
    {
        var requesters = Enumerable.Range(0, soldiers).Select(_ => new SceneObject("Soldier").Add<PathRequester>()).ToArray();
        // Chosen once, outside the rounds, so that frame i does the same work in each round and
        // its times can be compared.
        var ways = requesters.Select(_ => (From: SomewhereAt(x => x < 60), To: SomewhereAt(x => x > NavVillage.Size - 60))).ToArray();
        var least = new List<double>();
        for (var round = 0; round < rounds; round++)
        {
            for (var i = 0; i < soldiers; i++)
                requesters[i].Start(ways[i].From, ways[i].To, -1, CheckFound);
            for (var i = 0; world.Waiting > 0; i++)
            {
                var start = Stopwatch.GetTimestamp();
                Loop.Frame(frame);
                var time = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
                // The first round fills the list, and later ones lower its entries: 5, 4 and 6 ms
                // for the same frame leave 4.
                if (i == least.Count)
                    least.Add(time);
                least[i] = Math.Min(least[i], time);
            }
        }
        Report("pathFrame", least.Max(), "ms");
        Report("pathFrames", least.Count, "frames");
    }

    private Vector3 Somewhere() => dice.Pick(ground).Position;

    private Vector3 SomewhereAt(Func<float, bool> fits)
    {
        // Draws until a place fits, so it would not end if no ground node did.
        while (true)
            if (Somewhere() is var place && fits(place.X))
                return place;
    }

    private static void CheckFound(NavPath path)
    {
        // A failed path would make the times meaningless, so it stops the benchmark.
        if (path.Error)
            throw new InvalidOperationException("There must be a way.");
    }
}
