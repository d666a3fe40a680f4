using System.Diagnostics;

namespace Engine;

/// <summary>
/// Everything for finding paths in a level: its graphs, the scans that make them, and the requests for paths. There is one for each level, and
/// only the main thread may use it.
/// </summary>
public sealed class NavWorld : Component
{
    private readonly List<NavGraph?> graphs = [];
    private readonly NavQueue queue;
    private NavNet? net;
    private bool areasMayChange = true;

    public NavWorld() => queue = new NavQueue(this);

    /// <summary>The world of the running level, or null.</summary>
    public static NavWorld? Active { get; private set; }

    /// <summary>Where scans get their triangles from.</summary>
    public INavGeometry? Geometry { get; set; } = new SceneGeometry();

    /// <summary>All graphs. The index of a graph in this list, modulo 32, is its bit in masks. An entry can be null.</summary>
    public IReadOnlyList<NavGraph?> Graphs => graphs;

    public NavModifierRegistry Modifiers => NavModifierRegistry.Shared;

    /// <summary>How many nodes all searches together may look at in one frame.</summary>
    public int NodesPerFrame { get; set; } = 3000;

    /// <summary>How many threads a scan uses; -1 for all cores.</summary>
    public int Workers { get; set; } = -1;

    public bool IsScanning { get; private set; }
    public double LastScanSeconds { get; private set; }

    /// <summary>How many requests are still waiting for an answer.</summary>
    public int Waiting => queue.Count;

    /// <summary>Saved graphs that came with the level, or null.</summary>
    public byte[]? StartupCache { get; set; }

    public NavMeshGraph AddMeshGraph(NavMeshSettings settings) => Add(new NavMeshGraph(this, settings, (uint)graphs.Count));

    public PointGraph AddPointGraph(string name) => Add(new PointGraph(this, name, (uint)graphs.Count));

    public void Clear()
    {
        foreach (var graph in graphs)
            graph?.Walk(node => node.Destroyed = true);
        graphs.Clear();
        LinksChanged();
    }

    /// <summary>Scans a graph step by step. All geometry is read in the first step.</summary>
    public IEnumerable<NavProgress> ScanSteps(NavGraph graph)
    {
        const string text = "Scanning graph 1 of 1";
        var watch = Stopwatch.StartNew();
        IsScanning = true;
        try
        {
            if (graph is NavMeshGraph mesh)
            {
                var soup = new NavSoup(mesh.Settings);
                Geometry?.Collect(soup);
                yield return new NavProgress(0, text);
                var scan = new NavScan(soup);
                foreach (var part in scan.Steps(Workers))
                    yield return new NavProgress(part * 0.9f, text);
                mesh.Replace(scan.Join(mesh));
            }
        }
        finally
        {
            IsScanning = false;
        }
        Modifiers.CallAfterScan();
        CurrentNet();
        LastScanSeconds = watch.Elapsed.TotalSeconds;
        yield return new NavProgress(1, text);
    }

    public void ScanAll()
    {
        var seconds = 0.0;
        foreach (var graph in graphs.ToArray())
        {
            if (graph is not NavMeshGraph)
                continue;
            foreach (var _ in ScanSteps(graph))
            {
            }
            seconds += LastScanSeconds;
        }
        LastScanSeconds = seconds;
    }

    /// <summary>The nearest node that the query accepts, in any graph of this world.</summary>
    public NavHit Nearest(Vector3 position, in NavQuery query)
    {
        LetAreasChange();
        if (query.Area is not null)
            NumberAreas();
        var best = new NavHit(null, position);
        var rest = query;
        foreach (var graph in graphs)
        {
            if (graph is null || !query.Accepts(graph))
                continue;
            var hit = graph.Nearest(position, rest);
            if (hit.Node is null || best.Node is not null && Vector3.DistanceSquared(hit.Position, position) >= Vector3.DistanceSquared(best.Position, position))
                continue;
            best = hit;
            rest = rest with { MaxDistance = Vector3.Distance(hit.Position, position) };
        }
        return best;
    }

    /// <summary>
    /// Asks for a path. The answer comes in a later frame and has one point for each node. For a path that can be walked at once, use a
    /// <see cref="PathRequester"/>.
    /// </summary>
    public void Request(PathRequest request) => queue.Add(request);

    /// <summary>
    /// Numbers the areas of connected ground, and begins to measure distances on another thread, which makes searches faster. Call it when all
    /// links of a level are made; otherwise the first search has to do it, and the game stands still meanwhile.
    /// </summary>
    public void RecomputeAreas() => CurrentNet().Measure();

    /// <summary>Waits until the distances that <see cref="RecomputeAreas"/> measures on another thread are ready.</summary>
    public void FinishMeasuring() => _ = CurrentNet().Landmarks;

    /// <summary>Whether all distances are measured, so that no search has to wait for them.</summary>
    public bool IsMeasured => net is { IsMeasured: true };

    /// <summary>Writes the graphs to bytes.</summary>
    /// <param name="nodes">Whether to write the nodes; otherwise only names and boxes of the graphs are written.</param>
    /// <param name="editorSettings">Whether to add what is needed for a new scan.</param>
    public byte[] Save(bool nodes, bool editorSettings) => new NavFileWriter(this, nodes, editorSettings).Write();

    /// <summary>Replaces all graphs by saved ones. For a damaged file it throws an <see cref="InvalidDataException"/> and changes nothing.</summary>
    public void Load(ReadOnlySpan<byte> data)
    {
        var loaded = new NavFileReader(this, data).Read();
        Clear();
        graphs.AddRange(loaded.Graphs);
        loaded.ReadModifiers(Modifiers);
        Modifiers.CallAfterUpdate();
        CurrentNet();
    }

    public void LoadFromCache()
    {
        if (StartupCache is { } cache)
            Load(cache);
    }

    internal void LinksChanged() => net = null;

    /// <summary>Allows areas of connected ground to be numbered anew, after nodes have become walkable or unwalkable.</summary>
    internal void LetAreasChange() => areasMayChange = true;

    /// <summary>
    /// Keeps the numbers of the areas as they are. Code that makes the nodes of certain areas unwalkable, one after the other, must find the
    /// same numbers until it is done.
    /// </summary>
    internal void HoldAreas() => areasMayChange = false;

    internal void NumberAreas()
    {
        if (net is not null && !areasMayChange)
            return;
        net ??= new NavNet(graphs);
        net.NumberAreas();
    }

    internal NavNet CurrentNet()
    {
        areasMayChange = true;
        NumberAreas();
        return net!;
    }

    protected override void OnCreated()
    {
        Active = this;
        Loop.On(Stage.AfterLate, Search);
    }

    protected override void OnDestroyed()
    {
        if (ReferenceEquals(Active, this))
            Active = null;
    }

    private T Add<T>(T graph) where T : NavGraph
    {
        graphs.Add(graph);
        return graph;
    }

    private void Search()
    {
        queue.Work(NodesPerFrame);
        // Requests that are still waiting get their answers even after the world was destroyed.
        if (!IsAlive && queue.Count == 0)
            Loop.Off(Stage.AfterLate, Search);
    }
}
