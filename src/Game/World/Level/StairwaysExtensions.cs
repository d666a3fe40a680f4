/*
 * Turns the settings of a Stairways component into geometry in the space of its object. Build
 * splits the height and the horizontal run into equal steps, then BuildMesh collects treads,
 * risers and side bands as quads in a QuadMesh, which becomes the mesh that renderer and collider
 * share. Build replaces whatever mesh they have, so Stairways asks IsBuilt first and keeps one
 * that is already there.
 */
namespace Game;

/// <summary>Builds flights of steps: one mesh that is drawn and walked on. Textures on it keep their scale, whatever the size of the steps.</summary>
public static class StairwaysExtensions
{
    /// <summary>
    /// A renderer without a mesh, or with an empty one, counts as not built.
    /// </summary>
    public static bool IsBuilt(this Stairways stairway) => stairway.Get<ModelRenderer>() is { IsAlive: true, Mesh.Positions.Length: > 0 };

    /// <summary>Builds the steps. A height of less than half a step needs none.</summary>
    public static void Build(this Stairways stairway)
    {
        var target = stairway.target;
        var run = new Vector3(target.X, 0, target.Z);
        // Rounding to whole steps changes their height a little: 3.05 m at 0.2 m gives 15.25, so
        // 15 steps of about 0.203 m.
        var steps = (int)MathF.Round(MathF.Abs(target.Y) / stairway.targetStepHeight);
        if (steps == 0)
            return;
        var forward = run.Normalized();
        var right = new Vector3(-forward.Z, 0, forward.X) * (stairway.width / 2);
        var mesh = BuildMesh(stairway, steps, target.Y / steps, run.Length() / steps, forward, right);
        GetOrAdd<ModelRenderer>(stairway).Mesh = mesh;
        GetOrAdd<MeshCollider>(stairway).Mesh = mesh;
    }

    /// <summary>
    /// Needs right to be half the width long, because the treads reach from -right to +right. The
    /// sign of stepHeight carries the direction: it is negative in a flight that leads down.
    /// </summary>
    public static Mesh BuildMesh(Stairways stairway, int steps, float stepHeight, float stepDepth, Vector3 forward, Vector3 right)
    {
        var builder = new QuadMesh();
        var edge = right.Normalized() * stairway.edgeWidth;
        for (var i = 0; i < steps; i++)
        {
            // The lowest step is wider, since it also closes the lower ends of the edges.
            var (left, far) = (-right - (i == 0 && stairway.leftEdge ? edge : default), right + (i == 0 && stairway.rightEdge ? edge : default));
            // Tread i lies at height i, so the first is level with the origin, and the riser at
            // its far end leads to the next. The last riser ends at the target.
            var (from, to) = (At(i, i), At(i + 1, i));
            var (u, v) = (i == 0 && stairway.leftEdge ? -stairway.edgeWidth : 0, i == 0 && stairway.rightEdge ? stairway.width + stairway.edgeWidth : stairway.width);
            builder.Add(left + from, far + from, far + to, left + to, new(u, i * stepDepth), new(v, i * stepDepth), new(v, (i + 1) * stepDepth), new(u, (i + 1) * stepDepth), Vector3.UnitY);
            builder.Add(-right + At(i + 1, i), right + At(i + 1, i), right + At(i + 1, i + 1), -right + At(i + 1, i + 1),
                new(0, i * stepHeight), new(stairway.width, i * stepHeight), new(stairway.width, (i + 1) * stepHeight), new(0, (i + 1) * stepHeight), stepHeight > 0 ? -forward : forward);
        }
        if (stairway.leftEdge)
            AddEdge(-right, -edge);
        if (stairway.rightEdge)
            AddEdge(right, edge);
        return builder.ToMesh("Staircase");

        Vector3 At(float length, float height) => forward * (length * stepDepth) + Vector3.UnitY * (height * stepHeight);

        // A slanted band beside the steps, with an inner, an upper and an outer face.
        void AddEdge(Vector3 side, Vector3 outwards)
        {
            // In a rising flight the lower line runs through the feet of the risers, (1, 0), (2,
            // 1) and so on, and the upper one runs parallel to it, depth steps before the front
            // edges.
            Vector3[] corners = [At(1, 0), At(-stairway.depth, 0), At(steps - stairway.depth, steps), At(steps + 1, steps)];
            var places = Array.ConvertAll(corners, corner => new Vector2(Vector3.Dot(corner, forward), corner.Y));
            var length = (steps + 1) * stepDepth;
            builder.Add(side + corners[0], side + corners[1], side + corners[2], side + corners[3], places[0], places[1], places[2], places[3], -outwards);
            builder.Add(side + corners[1], side + outwards + corners[1], side + outwards + corners[2], side + corners[2], default, new(stairway.edgeWidth, 0), new(stairway.edgeWidth, length), new(0, length), Vector3.UnitY);
            builder.Add(side + outwards + corners[0], side + outwards + corners[1], side + outwards + corners[2], side + outwards + corners[3], places[0], places[1], places[2], places[3], outwards);
        }
    }

    private static T GetOrAdd<T>(Component beside) where T : Component, new() => beside.Get<T>() is { IsAlive: true } own ? own : beside.Object.Add<T>();

    /// <summary>Builds a mesh from flat faces with four corners. Each face is added with the direction from which it can be seen.</summary>
    private sealed class QuadMesh
    {
        private readonly List<Vector3> positions = [], normals = [];
        private readonly List<Vector2> uvs = [];
        private readonly List<int> triangles = [];

        public void Add(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Vector2 ua, Vector2 ub, Vector2 uc, Vector2 ud, Vector3 outwards)
        {
            var normal = Vector3.Cross(b - a, c - a).Normalized();
            // Callers may list corners in either direction: swapping b and d, with their texture
            // coordinates, turns the face round. Only the sign counts, so a rough direction such
            // as straight up will do for a slanted face.
            if (Vector3.Dot(normal, outwards) < 0)
                (b, d, ub, ud, normal) = (d, b, ud, ub, -normal);
            // Faces share no vertices, which keeps their edges sharp. The third face starts at 8
            // and has the triangles 8, 9, 10 and 8, 10, 11.
            var first = positions.Count;
            positions.AddRange([a, b, c, d]);
            uvs.AddRange([ua, ub, uc, ud]);
            normals.AddRange([normal, normal, normal, normal]);
            triangles.AddRange([first, first + 1, first + 2, first, first + 2, first + 3]);
        }

        public Mesh ToMesh(string name)
        {
            var mesh = new Mesh { Name = name, Positions = [.. positions], Normals = [.. normals], Uvs = [.. uvs], Triangles = [.. triangles] };
            mesh.Changed();
            return mesh;
        }
    }
}
