namespace Game;

/// <summary>Holds the graphs with a level's paths, one for each pathfinding box, and tells who can use which.</summary>
public sealed partial class PathfindingManager
{
    public const int DEFAULT_TAG = 0, STEEP_TAG = 1, SHALLOW_WATER_TAG = 2, UNDERWATER_TAG = 3, LADDER_TAG = 31;
    private const int INFANTRY_LAYER_MASK = Masks.Level, CAR_LAYER_MASK = Masks.LevelAndVehicles, BOAT_LAYER_MASK = CAR_LAYER_MASK | 1 << Masks.WATER_LAYER;
    private const int TILE_SIZE = 128, MAX_NUMBER_OF_TILES = 2048;
    private const float BOAT_MAX_SLOPE = 1, BOAT_CLIMB_HEIGHT = 0.01f;

    /// <summary>A bit for each graph that soldiers, cars or boats can use. Until the graphs are counted all of them use the first one.</summary>
    public static int infantryGraphMask = 1, carGraphMask = 1, boatGraphMask = 1;

    private readonly OrderedDictionary<NavGraph, PathfindingBox> graphToBox = [];

    public static bool HasAnyBoatGraphs => boatGraphMask != 0;

    /// <summary>Who walks or drives on a graph. The first letter of the graph's name says so, even for graphs that were read from a file.</summary>
    public static PathfindingBox.Type GetTypeFromGraphName(NavGraph graph) =>
        graph.Name.StartsWith('B') ? PathfindingBox.Type.Boat : graph.Name.StartsWith('C') ? PathfindingBox.Type.Car : PathfindingBox.Type.Infantry;

    public static int GetMaskFromGraphType(PathfindingBox.Type type) => type switch
    {
        PathfindingBox.Type.Car => carGraphMask,
        PathfindingBox.Type.Boat => boatGraphMask,
        _ => infantryGraphMask,
    };

    public void SetupGraphMasks()
    {
        infantryGraphMask = carGraphMask = boatGraphMask = 0;
        foreach (var graph in pathfinder.Graphs)
            switch (graph?.Name.FirstOrDefault())
            {
                case 'I': infantryGraphMask |= 1 << (int)graph.Index; break;
                case 'C': carGraphMask |= 1 << (int)graph.Index; break;
                case 'B': boatGraphMask |= 1 << (int)graph.Index; break;
            }
    }

    /// <summary>The box from which the last scan made a graph; null for graphs that were loaded.</summary>
    internal PathfindingBox? BoxOf(NavGraph graph) => graphToBox.GetValueOrDefault(graph);

    private void UsePathfinder()
    {
        var own = Get<NavWorld>();
        pathfinder = own ? own : Object.Add<NavWorld>();
    }

    private void SetupPathfindingVolumes()
    {
        UsePathfinder();
        ClearGraphs();
        graphToBox.Clear();
        foreach (var box in Scenes.FindAll<PathfindingBox>())
            AddRecastGraph(box);
    }

    private void ClearGraphs()
    {
        Log.Info("ClearGraphs()");
        pathfinder.Clear();
    }

    private void AddRecastGraph(PathfindingBox box)
    {
        var isBoat = box.type == PathfindingBox.Type.Boat;
        var size = Vector3.Abs(box.Transform.LocalScale);
        graphToBox[pathfinder.AddMeshGraph(new($"{box.type} graph - {box.Name}", box.Transform.Position, size)
        {
            Euler = box.Transform.Angles, FromColliders = !isBoat, FromRenderMeshes = isBoat,
            LayerMask = box.type switch { PathfindingBox.Type.Boat => BOAT_LAYER_MASK, PathfindingBox.Type.Car => CAR_LAYER_MASK, _ => INFANTRY_LAYER_MASK },
            Tiled = box.tiled, TileSizeVoxels = TileSize(size, box.cellSize), CellSize = box.cellSize, CharacterRadius = box.characterRadius,
            ClimbHeight = isBoat ? BOAT_CLIMB_HEIGHT : box.climbHeight, MaxSlope = isBoat ? BOAT_MAX_SLOPE : box.maxSlope,
        })] = box;
    }

    private static int TileSize(Vector3 size, float cellSize)
    {
        int x = (int)(size.X / cellSize + 0.5f), z = (int)(size.Z / cellSize + 0.5f), tile = TILE_SIZE;
        while (Count(x) * Count(z) > MAX_NUMBER_OF_TILES)
            tile *= 2;
        Log.Info($"Tile size: {tile} @ tilenumber={Count(x) * Count(z)}");
        return tile;

        int Count(int cells) => (cells + tile - 1) / tile;
    }
}
