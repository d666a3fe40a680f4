namespace Game;

/// <summary>Chooses where the squad begins: far enough from every guard, near enough to walk.</summary>
public sealed partial class SpecOpsMode
{
    public const float ATTACKER_SPAWN_OPTIMIZATION_MIN_DISTANCE_TO_SPAWN = 200, ATTACKER_SPAWN_OPTIMIZATION_MAX_DISTANCE_TO_SPAWN = 300;
    private const int ATTACKER_SPAWN_OPTIMIZATION_ITERATIONS = 8, PLACES_AT_POINT = 3, BOX_CHECK_ITERATIONS = 16, SQUAD_OF_OPENING_SCENE = 4;
    /// <summary>The kinds of ground on which the squad may begin: all but water.</summary>
    private const int ATTACKER_SPAWN_ALLOWED_NAVMESH_TAG = ~(1 << PathfindingManager.SHALLOW_WATER_TAG | 1 << PathfindingManager.UNDERWATER_TAG);
    private const float ATTACKER_SPAWN_FIND_GEOMETRY_RAY_LENGTH = 5, FACING_STEP = 8.75f, UNGUARDED_SHARE = 0.5f, MAP_EDGE = 0.04f;

    /// <summary>The room that the opening scene needs: the centre and half size of each box, measured from the squad.</summary>
    private static readonly (Vector3 Offset, Vector3 HalfScale)[] INTRO_BOX_CHECKS =
    [
        (new(0, 6, 15), new(2, 2, 10)), (new(0, 4.5f, 2), new(3, 2, 3)), (new(0, 6, 6), new(8, 1, 4)), (new(0, 3.5f, -2), new(2, 2, 3)), (new(-2, 4, -4), new(2, 2, 2)),
    ];

    public Texture? insertionBlip, insertionDirectionBlip;
    [State] public Vector3 attackerSpawnPosition;
    [State] public Quaternion attackerSpawnRotation;
    [State] public bool canPlayIntroCutscene;

    private void FindAttackerSpawn(List<SpawnPoint> availableSpawns)
    {
        if (tinyMap)
        {
            FindRandomFlagSpawn(availableSpawns);
            return;
        }
        var places = new List<Vector3>();
        foreach (var point in availableSpawns)
        {
            for (var i = 0; i < PLACES_AT_POINT; i++)
                places.Add(point.RandomPatrolPosition());
            if (point.HasAnyLandingZone())
                places.Add(point.GetLandingZone());
        }
        places.AddRange(activeScenarios.Where(scenario => scenario.spawn.HasAnyLandingZone()).Select(scenario => scenario.spawn.GetLandingZone()));
        // Of equally good places the first is taken. Shuffled, that is not always the same one.
        Shuffle(places);
        for (var pass = 0; pass < ATTACKER_SPAWN_OPTIMIZATION_ITERATIONS; pass++)
            for (var i = 0; i < places.Count; i++)
                places[i] = AwayFromPoints(places[i]);

        NavNode? best = null;
        var bestScore = float.MinValue;
        foreach (var place in places)
        {
            if (!Physics.Raycast(place + 5 * Vector3.UnitY, -Vector3.UnitY, out var ground, 20, Masks.Ground) || WaterLevel.IsInWater(ground.Point) || NodeAt(place) is not { } node)
                continue;
            var score = GetOptimizedDistanceScore(activeScenarios.Min(scenario => FlatDistance(node.Position, scenario.spawn)),
                ATTACKER_SPAWN_OPTIMIZATION_MIN_DISTANCE_TO_SPAWN, ATTACKER_SPAWN_OPTIMIZATION_MAX_DISTANCE_TO_SPAWN);
            if (score > bestScore)
                (best, bestScore) = (node, score);
        }
        if (best is null)
            FindRandomFlagSpawn(availableSpawns);
        else
            InitializeAttackerSpawn(Physics.Raycast(best.Position + ATTACKER_SPAWN_FIND_GEOMETRY_RAY_LENGTH / 2 * Vector3.UnitY, -Vector3.UnitY, out var floor, ATTACKER_SPAWN_FIND_GEOMETRY_RAY_LENGTH, Masks.Ground)
                ? floor.Point : best.Position);
    }

    /// <summary>Moves a place away from all points, farther from those with guards than from empty ones.</summary>
    private Vector3 AwayFromPoints(Vector3 place)
    {
        foreach (var point in ActorManager.instance.spawnPoints)
        {
            var way = (place - point.Transform.Position).ToGround();
            var push = (scenarioAtSpawn.ContainsKey(point) ? 1 : UNGUARDED_SHARE) * (ATTACKER_SPAWN_OPTIMIZATION_MIN_DISTANCE_TO_SPAWN - way.Length()) * Dice.Game.Range(0.3f, 0.7f);
            if (push > 0)
                place += push * way.Normalized();
        }
        return NodeAt(place)?.Position ?? place;
    }

    /// <summary>Makes the squad begin at a point without a task, or, if every point has one, at the point that is farthest from the others.</summary>
    private void FindRandomFlagSpawn(List<SpawnPoint> availableSpawns)
    {
        var point = availableSpawns.Count > 0 ? Dice.Game.Pick(availableSpawns)
            : ActorManager.instance.spawnPoints.MaxBy(point => activeScenarios.Where(scenario => scenario.spawn != point).Select(scenario => FlatDistance(point.Transform.Position, scenario.spawn)).DefaultIfEmpty().Min())!;
        InitializeAttackerSpawn(point.GetSpawnPosition());
    }

    private void InitializeAttackerSpawn(Vector3 place)
    {
        var nearest = activeScenarios.MinBy(scenario => Vector3.Distance(place, scenario.spawn.Transform.Position))!;
        attackerSpawnPosition = place;
        attackerSpawnRotation = SMath.LookRotationRespectUp((nearest.spawn.Transform.Position - place).ToGround(), Vector3.UnitY);
        canPlayIntroCutscene = TurnToOpenGround() && nAttackers == SQUAD_OF_OPENING_SCENE;
        ShowInsertionOnMap();
    }

    /// <summary>
    /// Turns the squad towards open ground: tries directions to the left and right alternately, farther each time. Returns false if none is
    /// open.
    /// </summary>
    private bool TurnToOpenGround()
    {
        var ahead = attackerSpawnRotation.ToAngles().Y;
        for (var i = 0; i < BOX_CHECK_ITERATIONS; i++)
        {
            var rotation = Maths.FromAngles(0, ahead + (i % 2 == 1 ? FACING_STEP : -FACING_STEP) * i, 0);
            if (Array.Exists(INTRO_BOX_CHECKS, box => Physics.CheckBox(attackerSpawnPosition + Vector3.Transform(box.Offset, rotation), box.HalfScale, rotation, Masks.Ground)))
                continue;
            attackerSpawnRotation = rotation;
            return true;
        }
        return false;
    }

    private void ShowInsertionOnMap()
    {
        var color = Color.Lerp(ColorScheme.SignColor(attackingTeam), IsNight ? Color.White : Color.Black, IsNight ? 0.5f : 0.3f);
        // The squad's place may lie beyond the edge of the map.
        var seen = MinimapCamera.WorldToNormalizedPosition(attackerSpawnPosition);
        var place = Vector2.Clamp(new Vector2(seen.X, seen.Y), new Vector2(MAP_EDGE), new Vector2(1 - MAP_EDGE));
        if (insertionBlip is not null && MinimapUi.AddGenericBlip(insertionBlip, place, new Vector2(32)) is { IsAlive: true } mark)
            mark.Color = color;
        if (insertionDirectionBlip is null || MinimapUi.AddGenericBlip(insertionDirectionBlip, place, new Vector2(32, 64)) is not { IsAlive: true } arrow)
            return;
        arrow.Color = color;
        arrow.RectTransform.Pivot = new Vector2(0.5f, -0.2f);
        arrow.Transform.LocalAngles = new Vector3(0, 0, MinimapUi.NorthAngle - attackerSpawnRotation.ToAngles().Y);
    }

    private static NavNode? NodeAt(Vector3 place) => PathfindingManager.FindClosestNode(place, PathfindingBox.Type.Infantry, ATTACKER_SPAWN_ALLOWED_NAVMESH_TAG);
    private static float FlatDistance(Vector3 place, SpawnPoint point) => (place - point.Transform.Position).ToGround().Length();

    internal static void Shuffle<T>(List<T> list)
    {
        for (var i = list.Count - 1; i > 0; i--)
        {
            var other = Dice.Game.Range(0, i + 1);
            (list[i], list[other]) = (list[other], list[i]);
        }
    }
}
