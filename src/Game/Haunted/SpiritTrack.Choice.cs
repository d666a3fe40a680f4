namespace Game;

/// <summary>Chooses where a trail of lights begins, which way it leads, and what is at its end.</summary>
public sealed partial class SpiritTrack
{
    private const float MIN_START_CONNECTIONS = 2, SMALL_NODE_SHARE = 0.7f;
    private const int MOST_TRIES = 20, MOST_DETOURS = 12, ROAMERS = 5;
    /// <summary>How many destinations are tried at most, if the ways to them are too steep for the player.</summary>
    private const int TRIES_FOR_EASY_WAY = 10;
    /// <summary>The steepest slope, in degrees, that the player can walk up. Bots can climb steeper ones, but he starts to slide.</summary>
    private const float STEEPEST_GROUND = 38;
    /// <summary>The longest detour, in millimetres, to avoid a steep place.</summary>
    private const uint DETOUR = 60_000;

    private readonly List<Vector3>[] encounterPaths = new List<Vector3>[MAX_NODE_COUNT];
    private readonly Vector3[] encounterNodes = new Vector3[MAX_NODE_COUNT];
    private List<NavNode> possibleNodes = [], availableNodes = [];
    private NavNode rootNode = null!;
    private PathRequester? seeker;
    private bool sequence;
    private int targetIndex, tries, detours;
    /// <summary>
    /// Places that are too steep for the player, although paths lead over them: paths are computed on ground that is smoother than the real one.
    /// </summary>
    private readonly List<NavNode> steepPlaces = [];

    private void Setup()
    {
        try
        {
            if (!FindNodes())
            {
                Log.Info("No trail of lights here");
                Enabled = false;
                return;
            }
            GenerateNewEncounters();
            for (var i = 0; i < ROAMERS && roamer; i++)
                roamer.Copy(null, Dice.Game.Pick(possibleNodes).Position, Quaternion.Identity);
        }
        catch (Exception failure)
        {
            Log.Failure("Trail of lights", failure);
            Enabled = false;
        }
    }

    /// <summary>Finds a point where the trail can begin, and open places that can be reached from there. Returns false if there are none.</summary>
    private bool FindNodes()
    {
        var starts = Array.FindAll(ActorManager.instance.spawnPoints, point => point.IsActiveAndEnabled && !point.isGhostSpawn && point.nLandConnections >= MIN_START_CONNECTIONS);
        if (starts.Length == 0 || !seeker || !NavWorld.Active)
            return false;
        var start = Dice.Game.Pick(starts).GetSpawnPosition();
        if (PathfindingManager.FindClosestNode(start, PathfindingBox.Type.Infantry) is not { } root)
            return false;
        rootNode = root;
        (seeker.SteepestGround, seeker.Avoid, seeker.AvoidPenalty) = (STEEPEST_GROUND, steepPlaces, DETOUR);
        var (area, leastUpright) = (root.Area, MathF.Cos(STEEPEST_GROUND * Maths.DegreesToRadians));
        foreach (var graph in NavWorld.Active!.Graphs)
            if (graph is NavMeshGraph && PathfindingManager.GetTypeFromGraphName(graph) == PathfindingBox.Type.Infantry)
                graph.Walk(node =>
                {
                    if (node.Walkable && node.Area == area && node is TriNode ground && ground.Normal.Y >= leastUpright && node.Tag != PathfindingManager.UNDERWATER_TAG && Vector3.Distance(node.Position, start) >= MIN_NODE_DISTANCE)
                        possibleNodes.Add(node);
                    return true;
                });
        possibleNodes = [.. possibleNodes.OrderBy(node => node.SurfaceAreaMm2).Skip((int)(SMALL_NODE_SHARE * possibleNodes.Count))];
        return possibleNodes.Count > 0;
    }

    private void GenerateNewEncounters()
    {
        if (tries++ == MOST_TRIES)
            throw new InvalidOperationException("no way leads anywhere");
        encounterIndex = -1;
        availableNodes = [.. possibleNodes];
        sequence = Scenes.Active.BuildIndex == ARTIFACT_LEVEL && HasAllScrolls();
        generatedTracks = sequence ? Math.Min(sequencePrefabs.Length, MAX_NODE_COUNT) : 1;
        if (sequence)
            LeaveOut(ARTIFACT_LOCATION);
        else
            ChooseScroll();
        GenerateNextEncounterNode();
    }

    /// <summary>Picks a scroll that the player has not found yet, or any if he has them all.</summary>
    private void ChooseScroll()
    {
        var (scrolls, count) = (GetScrolls(), Math.Min(prefabs.Length, HalloweenScripture.COUNT));
        var first = Dice.Game.Range(0, count);
        for (var i = 0; i < count; i++)
        {
            targetIndex = (first + i) % count;
            if (!scrolls[targetIndex])
                break;
        }
    }

    private void GenerateNextEncounterNode()
    {
        if (++encounterIndex == generatedTracks)
        {
            MakeTracks();
            return;
        }
        if (encounterIndex == MAX_NODE_COUNT - 1)
        {
            encounterNodes[encounterIndex] = ARTIFACT_LOCATION;
        }
        else
        {
            if (availableNodes.Count == 0)
                throw new InvalidOperationException("there is no room for another leg");
            encounterNodes[encounterIndex] = Dice.Game.Pick(availableNodes).Position;
            LeaveOut(encounterNodes[encounterIndex]);
        }
        detours = 0;
        SeekWay();
    }

    private void SeekWay()
    {
        var from = encounterIndex == 0 ? rootNode.Position : encounterNodes[encounterIndex - 1];
        seeker!.Start(from, encounterNodes[encounterIndex], PathfindingManager.infantryGraphMask, OnPathCompleted);
    }

    /// <summary>Finds the parts of a path that are too steep for the player, and remembers them.</summary>
    /// <returns>Whether there were new ones, so that another path may be better.</returns>
    private bool FindSteepPlaces(NavPath path, List<Vector3> steps)
    {
        var known = steepPlaces.Count;
        foreach (var step in steps)
            if (SlopeAt(step) > STEEPEST_GROUND)
                steepPlaces.AddRange(path.Nodes.Where(node => node is TriNode ground && ground.ContainsXZ(step) && !steepPlaces.Contains(node)));
        return steepPlaces.Count > known;
    }

    /// <summary>The slope of the ground at this place, in degrees.</summary>
    internal static float SlopeAt(Vector3 step) =>
        Physics.Raycast(step + PREFAB_RAY_START * Vector3.UnitY, -Vector3.UnitY, out var ground, PREFAB_RAY_LENGTH, Masks.Ground) ? MathF.Acos(MathF.Min(ground.Normal.Y, 1)) / Maths.DegreesToRadians : 0;

    private void LeaveOut(Vector3 place) => availableNodes.RemoveAll(node => Vector3.Distance(node.Position, place) < MIN_NODE_DISTANCE);

    private void OnPathCompleted(NavPath path)
    {
        try
        {
            if (path.Error || Footsteps.Of(path) is not { Count: > 1 } steps)
            {
                GenerateNewEncounters();
                return;
            }
            if (detours++ < MOST_DETOURS && FindSteepPlaces(path, steps))
            {
                SeekWay();
                return;
            }
            if (tries < TRIES_FOR_EASY_WAY && steps.Exists(static step => SlopeAt(step) > STEEPEST_GROUND))
            {
                GenerateNewEncounters();
                return;
            }
            encounterPaths[encounterIndex] = steps;
            GenerateNextEncounterNode();
        }
        catch (Exception failure)
        {
            Log.Failure("Trail of lights", failure);
            Enabled = false;
        }
    }

    private void MakeTracks()
    {
        encounterIndex = 0;
        tracks = new Track[generatedTracks];
        for (var i = 0; i < generatedTracks; i++)
        {
            var holder = new SceneObject("Path Renderer");
            holder.Transform.SetParent(Transform, keepPlace: false);
            var renderer = holder.Add<ModelRenderer>();
            renderer.SharedMaterials = [new Material(crumbMaterial!)];
            Run(CrumbMesh.Lay(encounterPaths[i], renderer));
            tracks[i] = new(encounterPaths[i], renderer, sequence ? sequencePrefabs[i] : prefabs.ElementAtOrDefault(targetIndex));
        }
        ShowTrack();
    }
}
