namespace Game;

/// <summary>Finds cover for soldiers. A coarse grid of all cover points keeps the search quick, and tells where cover is dense.</summary>
public sealed class CoverManager : Component
{
    private const int MAX_COVER_GRID_DIMENSIONS = 32, MOST_HALVINGS = 2;
    private const float MIN_COVER_CELL_DIMENSION_METERS = 15, IS_CQC_CELL_COVER_COUNT_PER_SQUARE_METER = 0.015f, MAX_COVER_DISTANCE = 20, ROOM_FOR_ONE = 1.2f;

    public static CoverManager? instance;

    [State] public CoverPoint[] coverPoints = [];
    private Vector2 coverGridOrigin, coverGridCellSize;
    private int coverGridDimensions = MAX_COVER_GRID_DIMENSIONS;
    private List<CoverPoint>[,] coverGrid = new List<CoverPoint>[0, 0];
    private bool[,] isCqcCell = new bool[0, 0];
    /// <summary>
    /// All cover points, sorted into square cells. A cell is as wide as the greatest distance that soldiers go for cover, so that a search
    /// looks at a few cells instead of thousands of points.
    /// </summary>
    private readonly Dictionary<(int, int), List<CoverPoint>> squares = [];

    protected override void OnCreated()
    {
        instance = this;
        MatchEvents.Listen<SceneryGivesWay>(Audience.Rules, GiveUpCover);
    }

    public void StartGame()
    {
        // A level's scene may add guns that its map file did not have when cover was looked for. Cover beside them is left out.
        var guns = Scenes.FindAll<TurretSpawner>().ConvertAll(static gun => gun.Transform.Position);
        coverPoints = [.. Scenes.FindAll<CoverPoint>().Where(cover => cover.Transform.Position is var place && !guns.Exists(gun => Vector3.DistanceSquared(place, gun) < CoverPlacer.TURRET_ROOM * CoverPlacer.TURRET_ROOM))];
        squares.Clear();
        foreach (var group in coverPoints.GroupBy(cover => SquareOf(cover.Transform.Position)))
            squares.Add(group.Key, [.. group]);
        var close = coverPoints.ToLookup(cover => SquareOf(cover.Transform.Position, ROOM_FOR_ONE));
        foreach (var cover in coverPoints)
            cover.beside = [.. Around(close, cover.Transform.Position).Where(other => other != cover && Vector3.Distance(other.Transform.Position, cover.Transform.Position) < ROOM_FOR_ONE)];
        foreach (var point in ActorManager.instance.spawnPoints)
            point.FindCoverPoints();
        SetupCoverGrid();
    }

    /// <summary>Whether a place has so much cover around it that soldiers fight at close quarters there.</summary>
    public static bool IsInCqcCell(Vector3 position) => instance && instance.IsInGrid(position, out var x, out var y) && instance.isCqcCell[x, y];

    public CoverPoint? ClosestVacant(Vector3 point) => ClosestAround(point, static (_, _, _) => true);

    /// <summary>The nearest free cover from which the target can be shot at, and which shields against it.</summary>
    public CoverPoint? GetCoverPositionAgainstTarget(Vector3 point, Vector3 target) => ClosestInCell(point, target,
        static (cover, point, target) => cover.CoversDirection(target - point) && cover.CoversPoint(target) && cover.CanSee(target));

    public CoverPoint? GetCoverPositionAgainstDirection(Vector3 point, Vector3 direction) =>
        ClosestInCell(point, direction, static (cover, _, direction) => cover.CoversDirection(direction));

    /// <summary>
    /// The nearest free cover that shields on the side away from the point. A soldier who comes from there can take it without going round
    /// the obstacle.
    /// </summary>
    public CoverPoint? ClosestVacantCoveringAwayFrom(Vector3 point) =>
        ClosestAround(point, static (cover, point, _) => cover.CoversDirection(cover.Transform.Position - point));

    /// <summary>Nobody hides any more where a wall or a fence has stood.</summary>
    private void GiveUpCover(SceneryGivesWay change)
    {
        var (x, z) = SquareOf(change.Thing.Transform.Position);
        for (var i = -1; i <= 1; i++)
            for (var j = -1; j <= 1; j++)
                foreach (var cover in squares.GetValueOrDefault((x + i, z + j)) ?? [])
                    if (cover && cover.IsBehind(change.Thing))
                        cover.isOpen = true;
    }

    private CoverPoint? ClosestInCell(Vector3 point, Vector3 aim, Func<CoverPoint, Vector3, Vector3, bool> fits)
    {
        var (best, least) = ((CoverPoint?)null, MAX_COVER_DISTANCE);
        if (IsInGrid(point, out var x, out var y))
            Search(coverGrid[x, y], point, aim, fits, ref best, ref least);
        return best;
    }

    private CoverPoint? ClosestAround(Vector3 point, Func<CoverPoint, Vector3, Vector3, bool> fits)
    {
        var (best, least) = ((CoverPoint?)null, MAX_COVER_DISTANCE);
        var (x, z) = SquareOf(point);
        for (var i = -1; i <= 1; i++)
            for (var j = -1; j <= 1; j++)
                if (squares.TryGetValue((x + i, z + j), out var covers))
                    Search(covers, point, default, fits, ref best, ref least);
        return best;
    }

    private static IEnumerable<CoverPoint> Around(ILookup<(int, int), CoverPoint> close, Vector3 point)
    {
        var (x, z) = SquareOf(point, ROOM_FOR_ONE);
        return from i in Enumerable.Range(-1, 3)
               from j in Enumerable.Range(-1, 3)
               from cover in close[(x + i, z + j)]
               select cover;
    }

    private static void Search(List<CoverPoint> covers, Vector3 point, Vector3 aim, Func<CoverPoint, Vector3, Vector3, bool> fits, ref CoverPoint? best, ref float least)
    {
        foreach (var cover in covers)
        {
            if (!cover || !cover.IsVacant)
                continue;
            var distance = Vector3.Distance(point, cover.Transform.Position);
            if (distance < least && fits(cover, point, aim))
                (best, least) = (cover, distance);
        }
    }

    private static (int, int) SquareOf(Vector3 point, float width = MAX_COVER_DISTANCE) => ((int)MathF.Floor(point.X / width), (int)MathF.Floor(point.Z / width));

    /// <summary>Finds the grid cell of a place; false outside the grid. The first row and column count as outside: soldiers hardly get to the rim of a level.</summary>
    private bool IsInGrid(Vector3 position, out int x, out int y)
    {
        (x, y) = PositionToCoverGridCoordinate(position);
        return x >= 1 && y >= 1 && x < coverGrid.GetLength(0) && y < coverGrid.GetLength(1);
    }

    private (int X, int Y) PositionToCoverGridCoordinate(Vector3 position) => coverGridCellSize.X <= 0 || coverGridCellSize.Y <= 0
        ? (-1, -1)
        : ((int)MathF.Floor((position.X - coverGridOrigin.X) / coverGridCellSize.X), (int)MathF.Floor((position.Z - coverGridOrigin.Y) / coverGridCellSize.Y));

    private void SetupCoverGrid()
    {
        var (min, max) = GroundOfInfantry();
        coverGridOrigin = min;
        coverGridDimensions = MAX_COVER_GRID_DIMENSIONS;
        coverGridCellSize = (max - min) / coverGridDimensions;
        for (var i = 0; i < MOST_HALVINGS && MathF.Min(coverGridCellSize.X, coverGridCellSize.Y) <= MIN_COVER_CELL_DIMENSION_METERS; i++)
        {
            coverGridDimensions /= 2;
            coverGridCellSize = (max - min) / coverGridDimensions;
        }
        coverGrid = new List<CoverPoint>[coverGridDimensions, coverGridDimensions];
        isCqcCell = new bool[coverGridDimensions, coverGridDimensions];
        for (var x = 0; x < coverGridDimensions; x++)
            for (var y = 0; y < coverGridDimensions; y++)
                coverGrid[x, y] = [];
        var few = MathF.Ceiling(coverGridCellSize.X * IS_CQC_CELL_COVER_COUNT_PER_SQUARE_METER * coverGridCellSize.Y);
        foreach (var cover in coverPoints)
        {
            if (!IsInGrid(cover.Transform.Position, out var x, out var y))
                continue;
            coverGrid[x, y].Add(cover);
            isCqcCell[x, y] = coverGrid[x, y].Count > few;
        }
    }

    private static (Vector2 Min, Vector2 Max) GroundOfInfantry()
    {
        var (min, max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (var box in Scenes.FindAll<PathfindingBox>())
        {
            if (box.type != PathfindingBox.Type.Infantry)
                continue;
            foreach (var (x, z) in new[] { (-0.5f, -0.5f), (-0.5f, 0.5f), (0.5f, 0.5f), (0.5f, -0.5f) })
            {
                var corner = box.Transform.ToWorldPoint(new Vector3(x, 0, z));
                min = Vector2.Min(min, new Vector2(corner.X, corner.Z));
                max = Vector2.Max(max, new Vector2(corner.X, corner.Z));
            }
        }
        return min.X > max.X ? default : (min, max);
    }
}
