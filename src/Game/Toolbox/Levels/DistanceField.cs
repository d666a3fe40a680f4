namespace Game;

/// <summary>
/// Tells roughly, but quickly, how high above the ground any place of a level lies: it keeps one byte for each cube of five metres. It reaches
/// as far as the first navigation graph on the same object. Only code can ask it, scripts cannot.
/// </summary>
[ForAuthors("Levels")]
public sealed class DistanceField : Component
{
    /// <summary>Edge of a cell in metres.</summary>
    public const float CELL_SIZE = 5;

    public static DistanceField? instance;

    /// <summary>Cells along x, y and z.</summary>
    [State] public int width, height, depth;
    /// <summary>How many cells each cell lies above the ground, column by column; 0 in the ground and below it.</summary>
    [State] public byte[] field = [];
    [State] public Bounds bounds;
    private int groundLayers;

    public static Vector3 CoordinateToPosition(int x, int y, int z) => instance!.bounds.Min + (new Vector3(x, y, z) + new Vector3(0.5f)) * CELL_SIZE;
    public static int CoordinateToIndex(int x, int y, int z) => y + instance!.height * (x + z * instance.width);

    /// <summary>Finds the cell in which a place lies. Places outside belong to the nearest cell of the border.</summary>
    public static void PositionToCoordinate(Vector3 position, out int x, out int y, out int z)
    {
        var cells = (position - instance!.bounds.Min) / CELL_SIZE;
        (x, y, z) = (Cell(cells.X, instance.width), Cell(cells.Y, instance.height), Cell(cells.Z, instance.depth));

        static int Cell(float at, int count) => Math.Clamp((int)MathF.Round(at), 0, count - 1);
    }

    public static int PositionToIndex(Vector3 position)
    {
        PositionToCoordinate(position, out var x, out var y, out var z);
        return CoordinateToIndex(x, y, z);
    }

    /// <summary>Metres from the ground up to a place. Outside the field, the distance to its edge is added.</summary>
    public static float DistanceAtPosition(Vector3 position) => instance!.field[PositionToIndex(position)] * CELL_SIZE
        + Vector3.Distance(position, Vector3.Clamp(position, instance.bounds.Min, instance.bounds.Max));

    public void FindBounds()
    {
        var paths = Need<NavWorld>();
        if (paths.Graphs.OfType<NavMeshGraph>().FirstOrDefault() is not { } graph || graph.CountNodes() == 0)
        {
            paths.LoadFromCache();
            graph = paths.Graphs.OfType<NavMeshGraph>().FirstOrDefault();
        }
        if (graph is not null)
            (bounds, groundLayers) = (graph.Bounds, graph.LayerMask);
    }

    public void Generate()
    {
        FindBounds();
        (width, height, depth) = (CellsIn(bounds.Size.X), CellsIn(bounds.Size.Y), CellsIn(bounds.Size.Z));
        Log.Info($"Generating distance field of size {width}, {height}, {depth} ({height * width * depth * 0.000008} MBs)");
        field = new byte[width * height * depth];
        for (var x = 0; x < width; x++)
            for (var z = 0; z < depth; z++)
                if (Physics.Raycast(CoordinateToPosition(x, height, z) + Vector3.UnitY, -Vector3.UnitY, out var hit, bounds.Size.Y + 2 * CELL_SIZE, groundLayers))
                {
                    PositionToCoordinate(hit.Point, out _, out var ground, out _);
                    // A byte cannot count beyond 255 cells: everything above counts as that high.
                    for (var y = ground + 1; y < height; y++)
                        field[CoordinateToIndex(x, y, z)] = (byte)Math.Min(y - ground, byte.MaxValue);
                }

        static int CellsIn(float length) => (int)MathF.Ceiling(length / CELL_SIZE);
    }

    protected override void OnCreated()
    {
        instance = this;
        FindBounds();
    }

    protected override void OnDestroyed()
    {
        if (instance == this)
            instance = null;
    }
}
