using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>The triangles of a mesh in a tree, shared by all colliders that use the mesh.</summary>
internal sealed class MeshSurface
{
    private static readonly ConditionalWeakTable<Mesh, MeshSurface> known = [];
    private readonly int version;
    private Vector3[]? leans;

    public readonly Mesh Mesh;
    public readonly BoxTree Tree = new();
    public readonly Bounds Bounds;

    private MeshSurface(Mesh mesh)
    {
        Mesh = mesh;
        version = mesh.Version;
        var boxes = new Bounds[mesh.Triangles.Length / 3];
        Bounds = Bounds.Empty;
        for (var i = 0; i < boxes.Length; i++)
        {
            var (a, b, c) = Corners(i);
            boxes[i] = Bounds.Empty.With(a).With(b).With(c);
            Bounds = Bounds.With(boxes[i]);
        }
        Tree.Fill(boxes);
    }

    public static MeshSurface Of(Mesh mesh)
    {
        if (known.TryGetValue(mesh, out var surface) && surface.version == mesh.Version)
            return surface;
        surface = new MeshSurface(mesh);
        known.AddOrUpdate(mesh, surface);
        return surface;
    }

    public (Vector3 A, Vector3 B, Vector3 C) Corners(int triangle)
    {
        var (positions, triangles) = (Mesh.Positions, Mesh.Triangles);
        return (positions[triangles[triangle * 3]], positions[triangles[triangle * 3 + 1]], positions[triangles[triangle * 3 + 2]]);
    }

    /// <summary>
    /// For each edge of a triangle, how far the direction of a contact may tilt outwards over that edge: up to the direction in which the next
    /// triangle faces, and not at all if both lie in one plane or form a hollow. Without this limit, things that slide over a mesh would get caught
    /// on its inner edges.
    /// </summary>
    public Vector3 Leans(int triangle) => (leans ??= FindLeans())[triangle];

    private Vector3[] FindLeans()
    {
        var found = new Vector3[Mesh.Triangles.Length / 3];
        var open = new Dictionary<(Vector3, Vector3), int>();
        for (var i = 0; i < found.Length; i++)
        {
            found[i] = Vector3.One;     // no triangle beyond this edge: any normal will do
            for (var edge = 0; edge < 3; edge++)
            {
                var (start, end) = (Corner(i, edge), Corner(i, edge + 1));
                if (!open.Remove((end, start), out var other))
                {
                    open[(start, end)] = i * 3 + edge;
                    continue;
                }
                found[i][edge] = Lean(i, edge, other / 3);
                found[other / 3][other % 3] = Lean(other / 3, other % 3, i);
            }
        }
        return found;
    }

    private float Lean(int triangle, int edge, int next)
    {
        var outwards = Vector3.Cross(Corner(triangle, edge + 1) - Corner(triangle, edge), Normal(triangle)).Normalized();
        return MathF.Max(Vector3.Dot(Normal(next), outwards), 0);
    }

    private Vector3 Corner(int triangle, int corner) => Mesh.Positions[Mesh.Triangles[triangle * 3 + corner % 3]];

    private Vector3 Normal(int triangle) => Vector3.Cross(Corner(triangle, 1) - Corner(triangle, 0), Corner(triangle, 2) - Corner(triangle, 0)).Normalized();
}
