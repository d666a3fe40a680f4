namespace Engine;

/// <summary>Simple meshes that are made by code instead of being read from files.</summary>
public static class Shapes
{
    private const int sides = 12;

    public static Mesh Box { get; } = MakeBox();
    /// <summary>A sphere with a diameter of one metre.</summary>
    public static Mesh Ball { get; } = Turn("ball", [.. Enumerable.Range(0, 9).Select(i => new Vector2(MathF.Sin(i * MathF.PI / 8), -MathF.Cos(i * MathF.PI / 8)) / 2)]);
    /// <summary>A cylinder with a diameter of one metre, from −1 to 1 along y.</summary>
    public static Mesh Rod { get; } = Turn("rod", [new(0, -1), new(0.5f, -1), new(0.5f, 1), new(0, 1)]);

    /// <summary>A capsule with a diameter of one metre and a height of two.</summary>
    public static Mesh Capsule { get; } = Turn("capsule", [.. Enumerable.Range(0, 10).Select(i => (i < 5 ? i : i - 1) * MathF.PI / 8 is var turn
        ? new Vector2(MathF.Sin(turn) / 2, -MathF.Cos(turn) / 2 + (i < 5 ? -0.5f : 0.5f)) : default)]);
    /// <summary>A flat horizontal square, ten metres wide, visible from above.</summary>
    public static Mesh Plane { get; } = MakeFlat("plane", new Vector3(5, 0, 0), new Vector3(0, 0, 5));
    /// <summary>An upright square, one metre wide, visible only to a camera that looks along +z.</summary>
    public static Mesh Quad { get; } = MakeFlat("quad", new Vector3(0.5f, 0, 0), new Vector3(0, 0.5f, 0));

    private static Mesh MakeFlat(string name, Vector3 right, Vector3 up)
    {
        var mesh = new Mesh
        {
            Name = name, Positions = [-right - up, up - right, right + up, right - up], Uvs = [new(0, 0), new(0, 1), new(1, 1), new(1, 0)], Triangles = [0, 1, 2, 0, 2, 3],
        };
        mesh.Changed();
        return mesh;
    }

    /// <summary>
    /// Makes a mesh by turning an outline around the y axis, with flat facets. Each point of the outline is a radius and a height, from the bottom
    /// up.
    /// </summary>
    private static Mesh Turn(string name, Vector2[] outline)
    {
        var positions = new List<Vector3>();
        for (var side = 0; side < sides; side++)
            for (var i = 0; i + 1 < outline.Length; i++)
            {
                Vector3 a = At(side, i), b = At(side, i + 1), c = At(side + 1, i + 1), d = At(side + 1, i);
                positions.AddRange([a, b, c, a, c, d]);
            }
        var mesh = new Mesh { Name = name, Positions = [.. positions], Triangles = [.. Enumerable.Range(0, positions.Count)] };
        mesh.Changed();
        return mesh;

        Vector3 At(int side, int i)
        {
            var (sin, cos) = MathF.SinCos(side * MathF.Tau / sides);
            return new Vector3(-sin * outline[i].X, outline[i].Y, cos * outline[i].X);
        }
    }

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
