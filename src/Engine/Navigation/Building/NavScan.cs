namespace Engine;

/// <summary>How much of a scan is done, 0 to 1, and a text about what it does now.</summary>
public readonly record struct NavProgress(float Value, string Text);

/// <summary>Scans one mesh graph. Tiles are scanned on all cores but put together in a fixed order, so that every machine builds the same graph.</summary>
internal sealed class NavScan
{
    private const int tilesPerStep = 64;
    private readonly NavMeshSettings settings;
    private readonly int size, tilesX, tilesZ;
    private readonly NavSoup soup;
    private readonly int[] firstOfTile, chosen;
    private readonly NavTile[] tiles;

    public NavScan(NavSoup soup)
    {
        this.soup = soup;
        settings = soup.Settings;
        size = settings.Tiled ? Math.Clamp(settings.TileSizeVoxels, 32, 512) : 128;
        tilesX = (settings.CellsX + size - 1) / size;
        tilesZ = (settings.CellsZ + size - 1) / size;
        tiles = new NavTile[tilesX * tilesZ];
        (firstOfTile, chosen) = Sort();
    }

    /// <summary>Scans all tiles. Yields how much is done after each piece of work.</summary>
    public IEnumerable<float> Steps(int workers)
    {
        using var scans = new ThreadLocal<NavTileScan>(() => new NavTileScan(settings, size));
        var options = new ParallelOptions { MaxDegreeOfParallelism = workers };
        for (var first = 0; first < tiles.Length; first += tilesPerStep)
        {
            var end = Math.Min(first + tilesPerStep, tiles.Length);
            Parallel.For(first, end, options, tile =>
            {
                var own = chosen.AsSpan(firstOfTile[tile], firstOfTile[tile + 1] - firstOfTile[tile]);
                tiles[tile] = scans.Value!.Scan(soup.Vertices, soup.Triangles, own, tile % tilesX * size, tile / tilesX * size);
            });
            yield return (float)end / tiles.Length;
        }
    }

    public TriNode[] Join(NavGraph graph) => new NavJoiner(settings, tiles).Join(graph);

    /// <summary>Finds for each tile the triangles that touch it or the cells around it.</summary>
    private (int[] First, int[] Chosen) Sort()
    {
        var border = NavTileScan.Border(settings) + 1;
        var counts = new int[tiles.Length + 1];
        var end = soup.Triangles.Length;
        for (var triangle = 0; triangle < end; triangle += 3)
        {
            var (x0, z0, x1, z1) = TilesOf(triangle, border);
            for (var z = z0; z <= z1; z++)
                for (var x = x0; x <= x1; x++)
                    counts[z * tilesX + x + 1]++;
        }
        for (var i = 1; i < counts.Length; i++)
            counts[i] += counts[i - 1];
        var list = new int[counts[^1]];
        var next = counts.ToArray();
        for (var triangle = 0; triangle < end; triangle += 3)
        {
            var (x0, z0, x1, z1) = TilesOf(triangle, border);
            for (var z = z0; z <= z1; z++)
                for (var x = x0; x <= x1; x++)
                    list[next[z * tilesX + x]++] = triangle;
        }
        return (counts, list);
    }

    private (int X0, int Z0, int X1, int Z1) TilesOf(int triangle, int border)
    {
        var vertices = soup.Vertices;
        var triangles = soup.Triangles;
        var (a, b, c) = (vertices[triangles[triangle]], vertices[triangles[triangle + 1]], vertices[triangles[triangle + 2]]);
        var min = Vector3.Min(a, Vector3.Min(b, c));
        var max = Vector3.Max(a, Vector3.Max(b, c));
        return (Math.Max(Tile(min.X - border), 0), Math.Max(Tile(min.Z - border), 0),
            Math.Min(Tile(max.X + border), tilesX - 1), Math.Min(Tile(max.Z + border), tilesZ - 1));

        int Tile(float cells) => (int)MathF.Floor(cells / size);
    }
}
