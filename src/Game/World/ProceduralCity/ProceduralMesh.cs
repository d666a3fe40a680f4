namespace Game.ProceduralCity;

/// <summary>A condition that triangles have to meet to be found by a search in a <see cref="ProceduralMesh"/>.</summary>
public delegate bool DelMatchTriangle(ProceduralMesh.TriangleVertIndices triangle);

/// <summary>
/// Builds a mesh triangle by triangle. Textures are laid on it along two axes, which must be set first, and keep their size in metres.
/// </summary>
public sealed class ProceduralMesh
{
    /// <summary>A triangle, given by the indices of its corners in <see cref="vertices"/>.</summary>
    public readonly record struct TriangleVertIndices(int a, int b, int c);

    /// <summary>A triangle that a search has found: its submesh, and the index of its first corner in the submesh's list.</summary>
    public sealed class ManagedTriangleQueryResult(int submesh, int triangleBaseIndex)
    {
        public readonly int submesh = submesh;
        public int triangleBaseIndex = triangleBaseIndex;
    }

    public readonly List<Vector3> vertices = [];
    public readonly List<Vector2> uvs = [];
    /// <summary>
    /// The triangles of each submesh, as indices into <see cref="vertices"/>, three for each triangle. Each submesh has a material of its
    /// own.
    /// </summary>
    public readonly List<int>[] submeshTriangles;
    public Matrix4x4 uvMatrix = Matrix4x4.Identity;
    public ManagedTriangleQueryResult[] lastQueryResult = [];

    public ProceduralMesh(int submeshCount)
    {
        submeshTriangles = new List<int>[submeshCount];
        Clear();
    }

    public void Clear()
    {
        vertices.Clear();
        uvs.Clear();
        for (var i = 0; i < submeshTriangles.Length; i++)
            submeshTriangles[i] = [];
    }

    /// <summary>Sets where textures begin, and the two axes along which they run.</summary>
    /// <param name="uvScale">Metres that one texture covers.</param>
    public void SetUVSpace(Vector3 origin, Vector3 xAxis, Vector3 yAxis, Vector2 uvScale)
    {
        var frame = Matrix4x4.CreateScale(uvScale.X, uvScale.Y, 1) * Matrix4x4.CreateFromQuaternion(Maths.Look(Vector3.Cross(xAxis, yAxis), yAxis)) * Matrix4x4.CreateTranslation(origin);
        SetUVSpace(Matrix4x4.Invert(frame, out var inverse) ? inverse : Matrix4x4.Identity);
    }

    public void SetUVSpace(Matrix4x4 matrix) => uvMatrix = matrix;

    /// <summary>Adds a triangle with corners of its own, so that each side stays flat.</summary>
    public void AddTriangle(Vector3 a, Vector3 b, Vector3 c, int submesh)
    {
        foreach (var corner in (ReadOnlySpan<Vector3>)[a, b, c])
        {
            submeshTriangles[submesh].Add(vertices.Count);
            vertices.Add(corner);
            uvs.Add(Vector3.Transform(corner, uvMatrix) is var place ? new Vector2(place.X, place.Y) : default);
        }
    }

    public void AddQuad(Vector3 a, Vector3 b, Vector3 c, Vector3 d, int submesh)
    {
        AddTriangle(a, b, c, submesh);
        AddTriangle(c, d, a, submesh);
    }

    public ManagedTriangleQueryResult[] QueryTriangles(DelMatchTriangle match) => lastQueryResult =
    [
        .. from submesh in Enumerable.Range(0, submeshTriangles.Length)
           from triangle in Enumerable.Range(0, submeshTriangles[submesh].Count / 3)
           where match(GetTriangleVertIndices(triangle * 3, submesh))
           select new ManagedTriangleQueryResult(submesh, triangle * 3),
    ];

    /// <summary>Removes a triangle. The results of the last search still point to the same triangles afterwards.</summary>
    public void CullTriangle(int triangleBaseIndex, int submesh)
    {
        submeshTriangles[submesh].RemoveRange(triangleBaseIndex, 3);
        foreach (var found in lastQueryResult)
            if (found.submesh == submesh && found.triangleBaseIndex > triangleBaseIndex)
                found.triangleBaseIndex -= 3;
    }

    public TriangleVertIndices GetTriangleVertIndices(ManagedTriangleQueryResult result) => GetTriangleVertIndices(result.triangleBaseIndex, result.submesh);

    public TriangleVertIndices GetTriangleVertIndices(int triangleBaseIndex, int submesh) =>
        submeshTriangles[submesh] is var corners ? new(corners[triangleBaseIndex], corners[triangleBaseIndex + 1], corners[triangleBaseIndex + 2]) : default;

    /// <summary>Makes a mesh of all triangles.</summary>
    /// <param name="calculateRenderData">Whether to add normals. A mesh that is never drawn does not need them.</param>
    public Mesh BakeMesh(bool calculateRenderData)
    {
        var mesh = new Mesh { Name = "ProceduralMesh", Positions = [.. vertices], Uvs = [.. uvs], Triangles = [.. submeshTriangles.SelectMany(triangles => triangles)] };
        mesh.Parts = [.. submeshTriangles.Select((_, i) => submeshTriangles.Take(i).Sum(triangles => triangles.Count))];
        if (calculateRenderData)
            mesh.Normals = NormalsOf(mesh);
        mesh.Changed();
        return mesh;
    }

    private static Vector3[] NormalsOf(Mesh mesh)
    {
        var normals = new Vector3[mesh.Positions.Length];
        for (var i = 0; i < mesh.Triangles.Length; i += 3)
        {
            var (a, b, c) = (mesh.Triangles[i], mesh.Triangles[i + 1], mesh.Triangles[i + 2]);
            normals[a] = normals[b] = normals[c] = Vector3.Cross(mesh.Positions[b] - mesh.Positions[a], mesh.Positions[c] - mesh.Positions[a]).Normalized();
        }
        return normals;
    }
}
