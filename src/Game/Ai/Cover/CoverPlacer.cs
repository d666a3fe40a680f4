namespace Game;

/// <summary>
/// Finds all places in a level where soldiers have something solid in front of them and can still shoot past it. Also makes bots avoid paths
/// that lead through deep water and, in cars, paths on slopes.
/// </summary>
public sealed partial class CoverPlacer : Component
{
    private const float UNDERWATER_PENALTY = 10000, WATER_MAX_WALKING_DEPTH = 1, WATER_SHALLOW_DEPTH = 2;
    private const float COVER_POINT_SAMPLE_SPACING = 0.05f, COVER_POINT_SIDE_CHECK = 0.4f, COVER_POINT_HIGH_HEIGHT = 1.5f;
    internal const float COVER_POINT_LOW_HEIGHT = 0.7f;
    private const float LEAN_DISTANCE = 0.3f, COVER_POINT_MIN_SPACING = 1, CLOSEST_COVER_POINTS = 0.8f;
    /// <summary>How many metres around a mounted gun are kept free of cover, so that the gun can turn.</summary>
    internal const float TURRET_ROOM = 2;
    private const float SPHERECAST_RADIUS = 0.1f, SPHERECAST_PLAYER_RADIUS = 0.5f, CHEST_RADIUS = 0.2f;
    private const int COVER_POINT_MASK = Masks.Level, NODES_IN_STEP = 8192;

    public float vehicleInclinationPenalty = 1000;
    public int skipSamples;
    private readonly List<CoverPoint> newCoverPoints = [];
    private NavWorld pathfinding = null!;
    private float waterHeight, characterRadius, sampleSpacing;

    /// <summary>The position of a soldier's eye when he leans out of his cover or looks over it.</summary>
    public static Vector3 CoverPointRayOrigin(Vector3 point, Vector3 outwards, CoverPoint.Type type)
    {
        var side = Vector3.Cross(Vector3.UnitY, outwards) * LEAN_DISTANCE;
        return point + Vector3.UnitY * COVER_POINT_HIGH_HEIGHT + type switch
        {
            CoverPoint.Type.LeanRight => side,
            CoverPoint.Type.LeanLeft => -side,
            _ => Vector3.Zero,
        };
    }

    public static Vector3 CoverPointRayOrigin(CoverPoint cover) => CoverPointRayOrigin(cover.Transform.Position, cover.Transform.Forward, cover.type);

    public void Generate()
    {
        foreach (var _ in GenerateSteps())
        {
        }
    }

    /// <summary>Finds all cover in the level, step by step. Each element is the progress so far, from 0 to 1.</summary>
    public IEnumerable<float> GenerateSteps()
    {
        pathfinding = Get<NavWorld>()!;
        waterHeight = WaterLevel.GetHeight();
        Log.Info($"Water height: {waterHeight}");
        newCoverPoints.Clear();
        foreach (var old in Object.GetAllInChildren<CoverPoint>(includeInactive: true))
            old.Object.DestroyNow();
        foreach (var graph in pathfinding.Graphs.OfType<NavMeshGraph>())
        {
            var box = PathfindingManager.instance ? PathfindingManager.instance.BoxOf(graph) : null;
            sampleSpacing = MathF.Max(COVER_POINT_SAMPLE_SPACING, box ? box.coverPointSpacing : 0);
            characterRadius = graph.CharacterRadius;
            var type = PathfindingManager.GetTypeFromGraphName(graph);
            if (type == PathfindingBox.Type.Infantry)
            {
                var parts = graph.Nodes.ToArray().Chunk(NODES_IN_STEP).ToArray();
                for (var i = 0; i < parts.Length; i++)
                {
                    FindCoverPoints(parts[i]);
                    yield return (float)i / parts.Length / 2;
                }
            }
            foreach (var node in graph.Nodes)
                if (node.Walkable)
                    Handle(node, type);
        }
        PruneCloseCoverPoints();
        foreach (var part in SampleCoverPointCoverage())
            yield return 0.5f + part / 2;
    }

    private void Handle(TriNode node, PathfindingBox.Type type)
    {
        if (type == PathfindingBox.Type.Boat)
        {
            var isShallow = Physics.Raycast(node.Position, -Vector3.UnitY, out _, WATER_SHALLOW_DEPTH);
            node.Tag = isShallow ? PathfindingManager.SHALLOW_WATER_TAG : PathfindingManager.DEFAULT_TAG;
            return;
        }
        SetPenalty(node, type == PathfindingBox.Type.Car);
    }

    private void SetPenalty(TriNode node, bool countsSlope)
    {
        var wet = 0;
        for (var corner = 0; corner < 3; corner++)
            if (WaterLevel.IsInWater(node.Corner(corner), out var depth) && depth > WATER_MAX_WALKING_DEPTH)
                wet++;
        var isUnderwater = wet >= 2;
        if (isUnderwater)
            node.Tag = PathfindingManager.UNDERWATER_TAG;
        var slope = countsSlope ? MathF.Round((1 - MathF.Abs(node.Normal.Y)) * vehicleInclinationPenalty) : 0;
        node.Penalty = (uint)(slope + (isUnderwater ? UNDERWATER_PENALTY : 0));
    }

    /// <summary>Finds cover along the edges of these triangles. A level takes millions of rays, so all cores share the work.</summary>
    private void FindCoverPoints(TriNode[] nodes)
    {
        var found = new List<(Vector3 Place, Vector3 Direction, CoverPoint.Type Type)>[nodes.Length];
        Physics.Refresh();
        Workers.ForEach(nodes.Length, i =>
        {
            found[i] = [];
            if (nodes[i].Walkable)
                for (var edge = 0; edge < 3; edge++)
                    FindCoverPoints(nodes[i].Corner(edge), nodes[i].Corner((edge + 1) % 3), found[i]);
        });
        foreach (var (place, direction, type) in found.SelectMany(list => list))
        {
            var cover = new SceneObject("Cover Point", Object).Add<CoverPoint>();
            cover.Transform.SetPlace(place, Maths.Look(direction));
            cover.type = type;
            newCoverPoints.Add(cover);
        }
    }

    private void FindCoverPoints(Vector3 from, Vector3 to, List<(Vector3, Vector3, CoverPoint.Type)> found)
    {
        var count = (int)MathF.Floor(Vector3.Distance(from, to) / sampleSpacing);
        if (count < 1)
            return;
        var step = (to - from) / count;
        // The corners of a triangle run clockwise, so this points out of it.
        var outwards = Vector3.Cross(step, Vector3.UnitY).Normalized();
        for (var i = 0; i < count; i++)
        {
            var place = from + step * i;
            if (WaterLevel.IsInWater(place, out _) || !Physics.Raycast(place + Vector3.UnitY * 2, -Vector3.UnitY, out var ground, 10, COVER_POINT_MASK)
                || !SuitableCoverPoint(ground.Point, outwards, 2 * characterRadius, out var type))
                continue;
            var stand = StandBefore(ground.Point, outwards);
            if (IsInWall(stand))
                continue;
            found.Add((stand, outwards, type));
            i += (int)MathF.Floor(COVER_POINT_MIN_SPACING / sampleSpacing);
        }
    }

    private bool SuitableCoverPoint(Vector3 point, Vector3 outwards, float reach, out CoverPoint.Type type)
    {
        type = CoverPoint.Type.Crouch;
        if (point.Y < waterHeight)
            return false;
        var low = point + Vector3.UnitY * COVER_POINT_LOW_HEIGHT;
        var side = Vector3.Cross(Vector3.UnitY, outwards) * COVER_POINT_SIDE_CHECK;
        if (!IsSolid(low) || !IsSolid(low + side) && !IsSolid(low - side))
            return false;
        foreach (var posture in (ReadOnlySpan<CoverPoint.Type>)[CoverPoint.Type.Crouch, CoverPoint.Type.LeanRight, CoverPoint.Type.LeanLeft])
        {
            type = posture;
            if (!Physics.SphereCast(new Ray(CoverPointRayOrigin(point, outwards, posture), outwards), SPHERECAST_RADIUS, out _, 3 * reach, COVER_POINT_MASK))
                return true;
        }
        return false;

        bool IsSolid(Vector3 eye) => Physics.Raycast(eye, outwards, out _, reach, COVER_POINT_MASK);
    }

    /// <summary>The position of a soldier in cover, half a metre away from the wall that protects him.</summary>
    private static Vector3 StandBefore(Vector3 point, Vector3 direction) =>
        Physics.SphereCast(new Ray(point + Vector3.UnitY * 0.5f, direction), SPHERECAST_PLAYER_RADIUS, out var wall, 1)
            ? new(wall.Point.X - 0.5f * direction.X, point.Y, wall.Point.Z - 0.5f * direction.Z) : point;

    /// <summary>Whether a soldier who hides there would be partly inside something solid, such as a tree that stands on a slope.</summary>
    private static bool IsInWall(Vector3 point) => Physics.CheckSphere(point + Vector3.UnitY * COVER_POINT_LOW_HEIGHT, CHEST_RADIUS, COVER_POINT_MASK);
}
