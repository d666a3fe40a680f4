/*
 * Turns the triangles of scanned tiles into graph nodes in world space and links them. Join
 * handles the tiles in array order: it makes a tile's nodes, links them inside the tile and
 * collects its openings. Openings can only be paired when every tile's nodes exist, so
 * LinkOpenings runs last.
 */
namespace Engine;

/// <summary>Makes the nodes of a graph from its tiles. Links neighbouring nodes, even from one tile or region to the next.</summary>
internal sealed class NavJoiner(NavMeshSettings settings, NavTile[] tiles)
{
    /// <summary>
    /// Filled by Join. NavScan makes a new joiner for each call, so the list starts empty.
    /// </summary>
    private readonly List<(NavOpening Opening, TriNode Node)> openings = [];

    public TriNode[] Join(NavGraph graph)
    {
        var nodes = new TriNode[tiles.Sum(tile => tile.Triangles.Count)];
        var toWorld = settings.FromBox;
        var first = 0;
        foreach (var tile in tiles)
        {
            var corners = tile.Corners.ConvertAll(corner => Vector3.Transform(corner, toWorld));
            for (var i = 0; i < tile.Triangles.Count; i++)
            {
                var triangle = tile.Triangles[i];
                nodes[first + i] = new TriNode(graph, corners[triangle.A], corners[triangle.B], corners[triangle.C]);
            }
            // Needs a loop of its own, as a triangle may adjoin a later one whose node must
            // already exist.
            for (var i = 0; i < tile.Triangles.Count; i++)
            {
                var triangle = tile.Triangles[i];
                LinkSide(nodes, first, i, triangle.BesideA, 0);
                LinkSide(nodes, first, i, triangle.BesideB, 1);
                LinkSide(nodes, first, i, triangle.BesideC, 2);
            }
            foreach (var opening in tile.Openings)
                openings.Add((opening, nodes[first + opening.Triangle]));
            first += tile.Triangles.Count;
        }
        LinkOpenings();
        return nodes;
    }

    private static void LinkSide(TriNode[] nodes, int first, int triangle, int beside, int side)
    {
        // A negative number means no neighbour in the tile. Only one direction is linked here; the
        // neighbour's own sides give the other.
        if (beside >= 0)
            nodes[first + triangle].LinkAcross(nodes[first + beside], side);
    }

    /// <summary>
    /// Links nodes across the border between two tiles or regions. The triangles on both sides end at the same line; those that overlap along it at
    /// the same height are joined.
    /// </summary>
    private void LinkOpenings()
    {
        foreach (var line in openings.GroupBy(entry => (entry.Opening.AlongX, entry.Opening.Line)))
        {
            var up = line.Where(entry => entry.Opening.FacesUp).OrderBy(entry => entry.Opening.From).ToArray();
            var down = line.Where(entry => !entry.Opening.FacesUp).OrderBy(entry => entry.Opening.From).ToArray();
            var longest = down.Length == 0 ? 0 : down.Max(entry => entry.Opening.To - entry.Opening.From);
            var first = 0;
            foreach (var (a, nodeA) in up)
            {
                // Openings are sorted by start, not end, hence the longest length: if it is 10 and
                // a starts at 20, those starting at 10 or before cannot reach a or any later one.
                while (first < down.Length && down[first].Opening.From + longest <= a.From)
                    first++;
                for (var i = first; i < down.Length && down[i].Opening.From < a.To; i++)
                {
                    var (b, nodeB) = down[i];
                    var from = Math.Max(a.From, b.From);
                    var to = Math.Min(a.To, b.To);
                    // Openings that merely touch have from equal to to and are skipped, so
                    // HeightAt never divides by zero.
                    if (from >= to || MathF.Abs(HeightAt(a, from + to) - HeightAt(b, from + to)) > settings.WalkableHeight / 2)
                        continue;
                    nodeA.LinkAcross(nodeB, a.Side);
                    nodeB.LinkAcross(nodeA, b.Side);
                }
            }
        }
    }

    /// <summary>
    /// Takes twice the place to keep half cells in an int: an overlap from 3 to 6 passes 9, meaning
    /// 4.5.
    /// </summary>
    private static float HeightAt(in NavOpening opening, int twicePlace) =>
        float.Lerp(opening.HeightFrom, opening.HeightTo, (twicePlace * 0.5f - opening.From) / (opening.To - opening.From));
}
