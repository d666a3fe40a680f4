namespace Game;

/// <summary>Finds places where helicopters can land, near each spawn point and near the player: wide, flat, open to the sky.</summary>
public sealed partial class PathfindingManager
{
    private const int GENERATE_LANDING_ZONE_MAX_NODE_TRAVERSALS = 512, GENERATE_LANDING_ZONE_CIRCLE_RAYS = 8;
    private const int LANDING_GROUND_MASK = Masks.Ground, GENERATE_LANDING_ZONE_CLEAR_MASK = LANDING_GROUND_MASK | 1 << 20;
    private const float GENERATE_LANDING_ZONE_MAX_DISTANCE = 200, GENERATE_LANDING_ZONE_SPHERECAST_RADIUS = 10, GENERATE_LANDING_ZONE_MAX_WATER_DEPTH = 0.4f;
    private const float GENERATE_LANDING_ZONE_MIN_NORMAL_Y = 0.95f, NORMAL_SCORE_MULTIPLIER = 10;
    /// <summary>
    /// For <see cref="LandingScore"/>: the area, in square millimetres, up to which a triangle is too small to land on, and the factor for
    /// the area above that.
    /// </summary>
    private const double GENERATE_LANDING_ZONE_MIN_AREA = 1000000, AREA_SCORE_MULTIPLIER = 0.00001;
    /// <summary>How far from somebody a helicopter lands: it must neither hit him nor land out of his sight.</summary>
    private const float LANDS_BEYOND = 20, LANDS_WITHIN = 40;
    private const float GENERATE_LANDING_ZONE_CIRCLE_RAYS_RADIUS = 6, GENERATE_LANDING_ZONE_CIRCLE_RAYS_OFFSET = 3, GENERATE_LANDING_ZONE_CIRCLE_RAYS_RANGE = 4.5f;

    public void GenerateLandingZones()
    {
        foreach (var point in Scenes.FindAll<SpawnPoint>())
        {
            if (point.HasCustomLandingZone())
                continue;
            if (FindClosestNode(point.Transform.Position, PathfindingBox.Type.Infantry) is { } start)
                GenerateSpawnPointLandingZones(point, start);
            else
                Log.Warning($"Could not generate helicopter landing zone: Could not find an infantry node close to spawnpoint {point}");
        }
    }

    /// <summary>Looks for a landing place outwards from a spawn point, over connected ground, and keeps the best one.</summary>
    private static void GenerateSpawnPointLandingZones(SpawnPoint point, NavNode start)
    {
        var open = new List<NavNode>(GENERATE_LANDING_ZONE_MAX_NODE_TRAVERSALS * 2) { start };
        var known = new HashSet<NavNode>(open);
        var (best, bestScore) = (start.Position, 0.0);
        for (var i = 0; i < open.Count && i < GENERATE_LANDING_ZONE_MAX_NODE_TRAVERSALS; i++)
        {
            if (open.Count < GENERATE_LANDING_ZONE_MAX_NODE_TRAVERSALS)
                foreach (var link in open[i].Links)
                    if (link.To.Tag != UNDERWATER_TAG && known.Add(link.To))
                        open.Add(link.To);
            var reach = point.GetCaptureRange() + GENERATE_LANDING_ZONE_MAX_DISTANCE;
            if (open[i] is not TriNode node || (node.Position - point.Transform.Position).ToGround().Length() >= reach)
                continue;
            var score = LandingScore(node.SurfaceAreaMm2, GetNodeNormal(node).Y);
            if (score > bestScore && FindRoomAt(node.Position, out var ground))
                (best, bestScore) = (ground.Point, score);
        }
        if (bestScore <= 0)
            return;
        if (Physics.Raycast(best + Vector3.UnitY * 50, -Vector3.UnitY, out var top, 100, LANDING_GROUND_MASK))
            best = top.Point;
        point.SetGeneratedHelicopterLandingZone(best);
    }

    /// <summary>Where a helicopter can land near somebody. If there is no room, it is the landing place of the nearest spawn point.</summary>
    public static Vector3 LandingPlaceNear(Vector3 person)
    {
        for (var distance = LANDS_BEYOND; distance <= LANDS_WITHIN; distance += 10)
            for (var i = 0; i < GENERATE_LANDING_ZONE_CIRCLE_RAYS; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / GENERATE_LANDING_ZONE_CIRCLE_RAYS);
                if (FindRoomAt(person + distance * new Vector3(cos, 0, sin), out var ground) && ground.Normal.Y > GENERATE_LANDING_ZONE_MIN_NORMAL_Y)
                    return ground.Point;
            }
        return ActorManager.ClosestSpawnPoint(person) is { IsAlive: true } point ? point.GetLandingZone() : person;
    }

    private static bool FindRoomAt(Vector3 place, out RayHit ground) =>
        Physics.Raycast(place + Vector3.UnitY * 6, -Vector3.UnitY, out ground, 20, LANDING_GROUND_MASK) && IsClear(ground.Point);

    /// <summary>How good a triangle of ground is to land on. Large flat ones lie in open country; small or steep ones get 0.</summary>
    internal static double LandingScore(double areaMm2, float normalY) =>
        Math.Max(areaMm2 - GENERATE_LANDING_ZONE_MIN_AREA, 0) * AREA_SCORE_MULTIPLIER * Math.Max(normalY - GENERATE_LANDING_ZONE_MIN_NORMAL_Y, 0) * NORMAL_SCORE_MULTIPLIER;

    private static bool IsClear(Vector3 place)
    {
        const float radius = GENERATE_LANDING_ZONE_SPHERECAST_RADIUS;
        return !Physics.CheckBox(place + Vector3.UnitY * 4, new Vector3(radius, 1, radius), Quaternion.Identity, GENERATE_LANDING_ZONE_CLEAR_MASK)
            && !Physics.CheckCapsule(place + Vector3.UnitY * 10.2f, place + Vector3.UnitY * 1010.2f, radius, GENERATE_LANDING_ZONE_CLEAR_MASK)
            && !(WaterLevel.IsInWater(place, out var depth) && depth > GENERATE_LANDING_ZONE_MAX_WATER_DEPTH)
            && CastLandingZoneCircleRays(place);
    }

    /// <summary>Whether the ground does not drop away on any side of a landing place.</summary>
    private static bool CastLandingZoneCircleRays(Vector3 place)
    {
        for (var i = 0; i < GENERATE_LANDING_ZONE_CIRCLE_RAYS; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / GENERATE_LANDING_ZONE_CIRCLE_RAYS);
            var above = place + new Vector3(GENERATE_LANDING_ZONE_CIRCLE_RAYS_RADIUS * cos, GENERATE_LANDING_ZONE_CIRCLE_RAYS_OFFSET, GENERATE_LANDING_ZONE_CIRCLE_RAYS_RADIUS * sin);
            if (!Physics.Raycast(above, -Vector3.UnitY, out _, GENERATE_LANDING_ZONE_CIRCLE_RAYS_RANGE, LANDING_GROUND_MASK))
                return false;
        }
        return true;
    }

    /// <summary>The direction in which a triangle of ground faces, always upwards.</summary>
    public static Vector3 GetNodeNormal(TriNode node) => node.Normal.Y < 0 ? -node.Normal : node.Normal;
}
