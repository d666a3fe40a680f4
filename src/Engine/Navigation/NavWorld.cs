using System.Diagnostics;

namespace Engine;

/// <summary>
/// The paths of a level: its graphs, the scans that make them, and the requests that are answered from them. One for each level,
/// on the main thread alone.
/// </summary>
public sealed class NavWorld : Component
{
    private readonly List<NavGraph?> graphs = [];
    private readonly NavQueue queue;
    private NavNet? net;
    private bool areasMayChange = true;

    public NavWorld() => queue = new NavQueue(this);

    /// <summary>The one of the running level.</summary>
    public static NavWorld? Active { get; private set; }

    /// <summary>Where scans get their triangles from.</summary>
    public INavGeometry? Geometry { get; set; } = new SceneGeometry();

    /// <summary>A graph's place is its bit in a mask, modulo 32; a place can be empty.</summary>
    public IReadOnlyList<NavGraph?> Graphs => graphs;

    public NavModifierRegistry Modifiers => NavModifierRegistry.Shared;

    /// <summary>How many nodes all searches of one frame may look at together.</summary>
    public int NodesPerFrame { get; set; } = 3000;

    /// <summary>Threads that scan; -1 uses all.</summary>
    public int Workers { get; set; } = -1;

    public bool IsScanning { get; private set; }
    public double LastScanSeconds { get; private set; }

    /// <summary>Requests that were not answered yet.</summary>
    public int Waiting => queue.Count;

    /// <summary>Saved graphs that came with the level.</summary>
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

    /// <summary>Scans one graph step by step; the geometry is read in the first.</summary>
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

    /// <summary>The nearest node over all graphs of the mask that qualifies.</summary>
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

    /// <summary>Answers later, with one point for each node of the way. Bends and other refinements are a <see cref="PathRequester"/>'s.</summary>
    public void Request(PathRequest request) => queue.Add(request);

    /// <summary>
    /// Numbers the areas, and has measured what searches reckon with while the game goes on. Call it when all links of a level are there;
    /// else the first search does, and the game stands still for that long.
    /// </summary>
    public void RecomputeAreas() => CurrentNet().Measure();

    /// <summary>Waits for what <see cref="RecomputeAreas"/> has begun.</summary>
    public void FinishMeasuring() => _ = CurrentNet().Landmarks;

    /// <summary>No search has to wait for it.</summary>
    public bool IsMeasured => net is { IsMeasured: true };

    /// <param name="nodes">Without them only the names and boxes of the graphs are written.</param>
    /// <param name="editorSettings">Adds what a new scan needs.</param>
    public byte[] Save(bool nodes, bool editorSettings) => new NavFileWriter(this, nodes, editorSettings).Write();

    /// <summary>Replaces all graphs. A damaged file is refused with an <see cref="InvalidDataException"/> and changes nothing.</summary>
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

    /// <summary>Changes of walkability since the last query count from now on.</summary>
    internal void LetAreasChange() => areasMayChange = true;

    /// <summary>Whoever makes nodes unwalkable one by one, by their areas, must find these unchanged to the end.</summary>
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
        // Also after its end the world owes answers to those who asked.
        if (!IsAlive && queue.Count == 0)
            Loop.Off(Stage.AfterLate, Search);
    }
}
