namespace Engine.Tests;

/// <summary>A small level of boxes and ramps with one mesh graph, and somebody who asks for paths.</summary>
internal sealed class NavFixture
{
    private const double frame = 1 / 60.0;
    private readonly NavShapes shapes = new();
    private readonly List<Action<NavFixture>> links = [];

    public NavFixture()
    {
        Statics.ResetAll();
        World = new SceneObject("Paths").Add<NavWorld>();
        World.Geometry = shapes;
        Requester = new SceneObject("Soldier").Add<PathRequester>();
    }

    public NavWorld World { get; }
    public PathRequester Requester { get; }
    public NavMeshGraph Graph => (NavMeshGraph)World.Graphs[0]!;

    /// <summary>A box by its lowest and highest corner.</summary>
    public NavFixture Box(float x0, float y0, float z0, float x1, float y1, float z1, int layer = 0)
    {
        shapes.AddBox(new Vector3((x0 + x1) / 2, y0, (z0 + z1) / 2), new Vector3(x1 - x0, y1 - y0, z1 - z0), 0, layer);
        return this;
    }

    /// <summary>Level ground, a metre thick.</summary>
    public NavFixture Ground(float x0, float z0, float x1, float z1, float height = 0) => Box(x0, height - 1, z0, x1, height, z1);

    /// <summary>A slope along x.</summary>
    public NavFixture Ramp(float x0, float y0, float x1, float y1, float z0, float z1)
    {
        var mesh = new Mesh { Positions = [new(x0, y0, z0), new(x0, y0, z1), new(x1, y1, z1), new(x1, y1, z0)], Triangles = [0, 1, 2, 0, 2, 3] };
        shapes.Add(mesh, Matrix4x4.Identity);
        return this;
    }

    /// <summary>Two single points and the ways between them and the mesh, as a ladder or a ferry makes them.</summary>
    public NavFixture Link(Vector3 from, Vector3 to, bool oneWay = false)
    {
        links.Add(level =>
        {
            var points = level.World.Graphs.OfType<PointGraph>().FirstOrDefault() ?? level.World.AddPointGraph("PointGraph");
            var (a, b) = (points.Add(from), points.Add(to));
            var (groundA, groundB) = (level.World.Nearest(from, new NavQuery { GraphMask = 1 }).Node!, level.World.Nearest(to, new NavQuery { GraphMask = 1 }).Node!);
            var cost = NavNode.CostOf(Vector3.Distance(from, to));
            groundA.Link(a, 100);
            a.Link(b, cost);
            b.Link(groundB, 100);
            if (oneWay)
                return;
            groundB.Link(b, 100);
            b.Link(a, cost);
            a.Link(groundA, 100);
        });
        return this;
    }

    public NavFixture Scan(NavMeshSettings? settings = null)
    {
        World.AddMeshGraph(settings ?? Settings);
        World.ScanAll();
        foreach (var link in links)
            link(this);
        return this;
    }

    public static NavMeshSettings Settings => new("Infantry", new Vector3(20, 5, 20), new Vector3(40, 20, 40)) { CellSize = 0.25f, TileSizeVoxels = 64, CharacterRadius = 0.4f };

    /// <summary>Finds a path and waits for the answer. The caller may keep its lists.</summary>
    public (bool Found, List<Vector3> Points, List<NavNode> Nodes) Find(Vector3 from, Vector3 to, int graphMask = 1)
    {
        (bool, List<Vector3>, List<NavNode>)? answer = null;
        Requester.Start(from, to, graphMask, path => answer = (!path.Error, [.. path.Points], [.. path.Nodes]));
        for (var frames = 0; answer is null; frames++)
        {
            Assert.True(frames < 100, "no answer");
            Loop.Frame(frame);
        }
        return answer.Value;
    }
}
