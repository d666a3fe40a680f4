namespace Engine;

/// <summary>Plain forms of one metre that code can draw without a file.</summary>
public static class Shapes
{
    public static Mesh Box { get; } = MakeBox();

    private static Mesh MakeBox()
    {
        var positions = new List<Vector3>();
        var normals = new List<Vector3>();
        var uvs = new List<Vector2>();
        var triangles = new List<int>();
        foreach (var normal in (Vector3[])[Vector3.UnitX, -Vector3.UnitX, Vector3.UnitY, -Vector3.UnitY, Vector3.UnitZ, -Vector3.UnitZ])
        {
            var up = normal.Y == 0 ? Vector3.UnitY : Vector3.UnitZ;
            var right = Vector3.Cross(normal, up);
            var first = positions.Count;
            foreach (var (x, y) in ((float, float)[])[(-0.5f, -0.5f), (-0.5f, 0.5f), (0.5f, 0.5f), (0.5f, -0.5f)])
            {
                positions.Add(normal / 2 + right * x + up * y);
                normals.Add(normal);
                uvs.Add(new Vector2(x + 0.5f, y + 0.5f));
            }
            triangles.AddRange([first, first + 1, first + 2, first, first + 2, first + 3]);
        }
        var mesh = new Mesh { Name = "box", Positions = [.. positions], Normals = [.. normals], Uvs = [.. uvs], Triangles = [.. triangles] };
        mesh.Changed();
        return mesh;
    }
}
