namespace Engine;

/// <summary>The ground of a level as triangles, for one kind of walker.</summary>
public sealed class NavMeshGraph : NavGraph
{
    private TriNode[] nodes = [];
    private NavTriGrid? grid;

    internal NavMeshGraph(NavWorld world, NavMeshSettings settings, uint index) : base(world, settings.Name, index) => Settings = settings;

    public NavMeshSettings Settings { get; }
    public int LayerMask => Settings.LayerMask;
    public float CharacterRadius => Settings.CharacterRadius;

    /// <summary>The box that was scanned or, if that one is turned, the box along the axes of the world around it.</summary>
    public Bounds Bounds => Settings.WorldBounds;

    public ReadOnlySpan<TriNode> Nodes => nodes;

    public override int CountNodes() => nodes.Length;

    /// <summary>
    /// Makes a mesh of all nodes, for showing them. Each has three corners of its own, in the order of the nodes, so that each can have its
    /// own colour.
    /// </summary>
    public Mesh ToMesh(Func<TriNode, Color> paint)
    {
        var mesh = new Mesh
        {
            Name = Name,
            Positions = new Vector3[nodes.Length * 3],
            Normals = new Vector3[nodes.Length * 3],
            Colors = new Color[nodes.Length * 3],
            Triangles = [.. Enumerable.Range(0, nodes.Length * 3)],
        };
        for (var i = 0; i < nodes.Length; i++)
        {
            var node = nodes[i];
            for (var corner = 0; corner < 3; corner++)
                mesh.Positions[i * 3 + corner] = node.Corner(corner);
            mesh.Normals.AsSpan(i * 3, 3).Fill(node.Normal);
            mesh.Colors.AsSpan(i * 3, 3).Fill(paint(node));
        }
        mesh.Changed();
        return mesh;
    }

    internal override NavNode NodeAt(int index) => nodes[index];

    internal void Replace(TriNode[] triangles)
    {
        foreach (var node in nodes)
            node.Destroyed = true;
        nodes = triangles;
        grid = null;
        World.LinksChanged();
    }

    internal override NavHit Nearest(Vector3 position, in NavQuery query) => (grid ??= new NavTriGrid(nodes)).Nearest(position, query);
}
