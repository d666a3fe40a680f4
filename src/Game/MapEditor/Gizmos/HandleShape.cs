using System.Runtime.InteropServices;

namespace Game;

/// <summary>
/// Builds the mesh of one part of a handle, such as an arrow or a ring, and a thicker collider around it that is easier to hit. Both lie
/// along the z axis and are measured in pixels.
/// </summary>
[Order(EditorOrder.Editor)]
public sealed class HandleShape : Component
{
    public enum Kind { Arrow, Ring, Box, Ball }

    private const int SIDES = 16, RING_STEPS = 64;
    private const float SHAFT = 2, GRABBED_SHAFT = 8, START = 14;

    public Kind kind;

    protected override void OnCreated()
    {
        var (seen, grabbed) = kind switch
        {
            Kind.Arrow => (Turn((0, START), (SHAFT, START), (SHAFT, 64), (7, 64), (0, 84)), Turn((0, START), (GRABBED_SHAFT, START), (GRABBED_SHAFT, 58), (14, 60), (14, 88), (0, 88))),
            Kind.Box => (Square(Turn((0, START), (SHAFT, START), (SHAFT, 68), (7, 68), (7, 82), (0, 82))), Turn((0, START), (GRABBED_SHAFT, START), (GRABBED_SHAFT, 60), (14, 62), (14, 88), (0, 88))),
            Kind.Ring => (Ring(72, 1.8f), Ring(72, 7)),
            _ => (Turn(Arc(8)), Turn(Arc(12))),
        };
        this.GetOrCreateComponent<ModelRenderer>().Mesh = ToMesh(seen, hasRim: true);
        Object.Add(new MeshCollider { Mesh = ToMesh(grabbed, hasRim: false) });
    }

    private static (float, float)[] Arc(float radius) => [.. Enumerable.Range(0, 9).Select(i => (radius * MathF.Sin(i * MathF.PI / 8), -radius * MathF.Cos(i * MathF.PI / 8)))];

    /// <summary>
    /// Builds a round shape by turning an outline about the z axis. Each point of the outline, given by its distance from the axis and its
    /// place along it, becomes a row of points.
    /// </summary>
    private static Vector3[,] Turn(params (float Radius, float Z)[] outline)
    {
        var rows = new Vector3[outline.Length, SIDES + 1];
        for (var i = 0; i < outline.Length; i++)
            for (var side = 0; side <= SIDES; side++)
            {
                var (sin, cos) = MathF.SinCos(side % SIDES * MathF.Tau / SIDES);
                rows[i, side] = new Vector3(cos * outline[i].Radius, sin * outline[i].Radius, outline[i].Z);
            }
        return rows;
    }

    /// <summary>Gives a round shape a square cross-section.</summary>
    private static Vector3[,] Square(Vector3[,] rows)
    {
        foreach (ref var point in MemoryMarshal.CreateSpan(ref rows[0, 0], rows.Length))
        {
            var (longer, radius) = (Math.Max(MathF.Abs(point.X), MathF.Abs(point.Y)), new Vector2(point.X, point.Y).Length());
            if (longer > 0)
                point *= new Vector3(radius / longer, radius / longer, 1);
        }
        return rows;
    }

    private static Vector3[,] Ring(float radius, float thickness)
    {
        var rows = new Vector3[RING_STEPS + 1, 9];
        for (var i = 0; i <= RING_STEPS; i++)
            for (var side = 0; side <= 8; side++)
            {
                var (sin, cos) = MathF.SinCos(i % RING_STEPS * MathF.Tau / RING_STEPS);
                var (up, out_) = MathF.SinCos(-side % 8 * MathF.Tau / 8);
                rows[i, side] = new Vector3(cos * (radius + out_ * thickness), sin * (radius + out_ * thickness), up * thickness);
            }
        return rows;
    }

    /// <summary>
    /// Builds the mesh. Its dark rim is the same surface once more, turned inside out; the shader makes it a little wider.
    /// </summary>
    private static Mesh ToMesh(Vector3[,] rows, bool hasRim)
    {
        var (positions, normals, colors, triangles) = (new List<Vector3>(), new List<Vector3>(), new List<Color>(), new List<int>());
        var (height, width) = (rows.GetLength(0), rows.GetLength(1));
        for (var copy = 0; copy < (hasRim ? 2 : 1); copy++)
        {
            var first = positions.Count;
            for (var i = 0; i < height; i++)
                for (var j = 0; j < width; j++)
                {
                    positions.Add(rows[i, j]);
                    normals.Add(NormalAt(rows, i, j));
                    colors.Add(copy == 0 ? Color.White : Color.Black);
                }
            for (var i = 0; i + 1 < height; i++)
                for (var j = 0; j + 1 < width; j++)
                {
                    int a = first + i * width + j, b = a + 1, c = a + width + 1, d = a + width;
                    triangles.AddRange(copy == 0 ? [a, b, c, a, c, d] : [a, c, b, a, d, c]);
                }
        }
        var mesh = new Mesh { Name = "handle", Positions = [.. positions], Normals = [.. normals], Colors = [.. colors], Triangles = [.. triangles] };
        mesh.Changed();
        return mesh;
    }

    /// <summary>The surface's normal at a point, smooth even over edges: otherwise the rim would tear there.</summary>
    private static Vector3 NormalAt(Vector3[,] rows, int i, int j)
    {
        var (height, width) = (rows.GetLength(0), rows.GetLength(1));
        var along = rows[Math.Min(i + 1, height - 1), j] - rows[Math.Max(i - 1, 0), j];
        var around = rows[i, j + 1 < width ? j + 1 : 1] - rows[i, j > 0 ? j - 1 : width - 2];
        var normal = Vector3.Cross(around, along).Normalized();
        return normal == Vector3.Zero ? new Vector3(0, 0, i == 0 ? -1 : 1) : normal;
    }
}
