/*
 * Answers nearest-triangle searches for a mesh graph. The constructor lays squares over X and Z
 * and sorts triangle indices into listed, where first[s] and first[s + 1] bound the part of square
 * s. Nearest visits the squares in growing rings around the position, while Search lowers the
 * distance still to beat. The grid does not follow later changes; NavMeshGraph drops it when its
 * triangles are replaced.
 */
namespace Engine;

/// <summary>Finds the triangles at a position. The ground is divided into squares, each with a list of the triangles that touch it.</summary>
internal sealed class NavTriGrid
{
    private const float smallest = 4;
    private const int mostPerSide = 512;
    private readonly TriNode[] nodes;
    private readonly int width, depth;
    private readonly float square, minX, minZ;
    private readonly int[] first, listed;

    public NavTriGrid(TriNode[] nodes)
    {
        this.nodes = nodes;
        var bounds = Bounds.Empty;
        foreach (var node in nodes)
            bounds = bounds.With(node.V0).With(node.V1).With(node.V2);
        if (nodes.Length == 0)
            bounds = default;
        (minX, minZ) = (bounds.Min.X, bounds.Min.Z);
        square = MathF.Max(smallest, MathF.Max(bounds.Size.X, bounds.Size.Z) / mostPerSide);
        // The extra square takes the far edge: 8 m in squares of 4 m gives 3, and a corner at 8
        // falls into square 2.
        width = (int)(bounds.Size.X / square) + 1;
        depth = (int)(bounds.Size.Z / square) + 1;

        // Counts are stored one entry further on, so that summing turns them into starts: 2, 0 and
        // 3 triangles give 0, 2, 2, 5.
        first = new int[width * depth + 1];
        foreach (var node in nodes)
            ForEachSquare(node, at => first[at + 1]++);
        for (var i = 1; i < first.Length; i++)
            first[i] += first[i - 1];
        listed = new int[first[^1]];
        var next = first.ToArray();
        for (var i = 0; i < nodes.Length; i++)
        {
            var node = i;
            ForEachSquare(nodes[i], at => listed[next[at]++] = node);
        }
    }

    public NavHit Nearest(Vector3 position, in NavQuery query)
    {
        var centerX = Math.Clamp((int)((position.X - minX) / square), 0, width - 1);
        var centerZ = Math.Clamp((int)((position.Z - minZ) / square), 0, depth - 1);
        var best = new NavHit(null, position);
        var least = query.MaxDistance * query.MaxDistance ?? float.MaxValue;
        var rings = Math.Max(width, depth);
        for (var ring = 0; ring < rings; ring++)
        {
            // All squares further out are at least this far away, even if the point lies outside of the grid.
            var gap = MathF.Max(0, ring - 1) * square;
            // With squares of 4 m, ring 3 has a gap of 8 m and is not searched once a hit lies
            // within 7 m.
            if (gap * gap > least)
                break;
            int x0 = centerX - ring, x1 = centerX + ring, z0 = centerZ - ring, z1 = centerZ + ring;
            for (var z = Math.Max(z0, 0); z <= Math.Min(z1, depth - 1); z++)
            {
                // The ring's first and last rows are walked in full, those between only at both
                // ends: ring 2 has 5 + 2 + 2 + 2 + 5 squares.
                var step = z == z0 || z == z1 || ring == 0 ? 1 : ring * 2;
                for (var x = x0; x <= x1; x += step)
                    if (x >= 0 && x < width)
                        Search(z * width + x, position, query, ref best, ref least);
            }
        }
        return best;
    }

    private void Search(int at, Vector3 position, in NavQuery query, ref NavHit best, ref float least)
    {
        for (var i = first[at]; i < first[at + 1]; i++)
        {
            var node = nodes[listed[i]];
            if (!query.Accepts(node))
                continue;
            var closest = node.ClosestPoint(position);
            var distance = Vector3.DistanceSquared(closest, position);
            // A triangle exactly at the limit can be the first hit; after that, ties keep the
            // earlier one.
            if (distance > least || distance == least && best.Node is not null)
                continue;
            least = distance;
            best = new NavHit(node, closest);
        }
    }

    /// <summary>
    /// Goes by the box around the triangle, so a square may list one that does not touch it; that
    /// costs a test but changes no result.
    /// </summary>
    private void ForEachSquare(TriNode node, Action<int> call)
    {
        var min = Vector3.Min(node.V0, Vector3.Min(node.V1, node.V2));
        var max = Vector3.Max(node.V0, Vector3.Max(node.V1, node.V2));
        for (var z = (int)((min.Z - minZ) / square); z <= (int)((max.Z - minZ) / square); z++)
            for (var x = (int)((min.X - minX) / square); x <= (int)((max.X - minX) / square); x++)
                call(z * width + x);
    }
}
