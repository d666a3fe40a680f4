using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Provides a scan with the triangles of everything solid in a level.</summary>
public interface INavGeometry
{
    /// <summary>
    /// Adds all triangles that the scan needs, see <see cref="NavSoup.Settings"/>. Called once for each scan, on the main thread.
    /// </summary>
    void Collect(NavSoup soup);
}

/// <summary>The triangles for one scan. They are copied when it starts, so that later changes to the scene don't disturb it.</summary>
public sealed class NavSoup
{
    private readonly Matrix4x4 toCells;
    private readonly List<Vector3> vertices = [];
    private readonly List<int> triangles = [];

    internal NavSoup(NavMeshSettings settings)
    {
        Settings = settings;
        toCells = settings.ToBox * Matrix4x4.CreateScale(1 / settings.CellSize, 1, 1 / settings.CellSize);
        Bounds = settings.WorldBounds;
    }

    /// <summary>The settings of the scan. They tell which objects are needed: colliders, drawn meshes or both, and on which layers.</summary>
    public NavMeshSettings Settings { get; }

    /// <summary>The part of the world that is scanned. Objects outside of it need not be added.</summary>
    public Bounds Bounds { get; }

    /// <summary>The corners of the triangles, relative to the lowest corner of <see cref="Bounds"/>: x and z in cells, y in metres.</summary>
    internal ReadOnlySpan<Vector3> Vertices => CollectionsMarshal.AsSpan(vertices);
    internal ReadOnlySpan<int> Triangles => CollectionsMarshal.AsSpan(triangles);

    public bool Wants(int layer) => (Settings.LayerMask >> layer & 1) != 0;

    /// <summary>Adds triangles. Their corners must go clockwise seen from outside; only the outer side can be walked on.</summary>
    public void Add(ReadOnlySpan<Vector3> positions, ReadOnlySpan<int> indices, in Matrix4x4 placement)
    {
        var whole = placement * toCells;
        var firstVertex = vertices.Count;
        CollectionsMarshal.SetCount(vertices, firstVertex + positions.Length);
        var newVertices = CollectionsMarshal.AsSpan(vertices)[firstVertex..];
        for (var i = 0; i < positions.Length; i++)
            newVertices[i] = Vector3.Transform(positions[i], whole);

        // A mirrored placement turns the triangles inside out.
        var (second, third) = placement.GetDeterminant() < 0 ? (2, 1) : (1, 2);
        var firstIndex = triangles.Count;
        CollectionsMarshal.SetCount(triangles, firstIndex + indices.Length / 3 * 3);
        var newTriangles = CollectionsMarshal.AsSpan(triangles)[firstIndex..];
        for (var i = 0; i < newTriangles.Length; i += 3)
        {
            newTriangles[i] = firstVertex + indices[i];
            newTriangles[i + 1] = firstVertex + indices[i + second];
            newTriangles[i + 2] = firstVertex + indices[i + third];
        }
    }

    public void Add(Mesh mesh, in Matrix4x4 placement) => Add(mesh.Positions, mesh.Triangles, placement);
}
