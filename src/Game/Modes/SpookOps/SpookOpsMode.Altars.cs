namespace Game;

/// <summary>The altar of each wave, somewhere on the way to a neighbouring point, and the skeletons that it may wake.</summary>
public sealed partial class SpookOpsMode
{
    public const int AMBUSH_SKELETON_COUNT = 8;
    private const int STEPS_BACK = 5;
    private const float NEAREST_PART = 0.3f, FARTHEST_PART = 0.6f, AMBUSH_RADIUS = 2;

    [State] public int altarsSpawned;

    public void SpawnAltarBetween(SpawnPoint current, SpawnPoint next) =>
        seeker.Start(current.Transform.Position, next.Transform.Position, PathfindingManager.infantryGraphMask, OnPathCompleted);

    /// <summary>Makes eight skeletons rise around a place, or as many as are left.</summary>
    public void SpawnAmbush(Vector3 center)
    {
        NavNode[] ground = PathfindingManager.FindClosestNode(center, PathfindingBox.Type.Infantry) is { } nearest ? [nearest, .. Neighbors(nearest)] : [];
        for (var i = 0; i < AMBUSH_SKELETON_COUNT; i++)
            SpawnSkeleton(ground.Length > 0 ? ground[i % ground.Length].RandomPointOnSurface()
                : center + AMBUSH_RADIUS * Dice.Game.InsideSphere.ToGround().Normalized());
    }

    internal bool TakeFavor()
    {
        if (favors <= 0)
            return false;
        favors--;
        return true;
    }

    private void OnPathCompleted(NavPath path)
    {
        if (path.Error)
            return;
        try
        {
            PlaceAltar(path.Nodes);
        }
        catch (Exception failure)
        {
            Log.Failure("Unable to spawn altar", failure);
        }
    }

    /// <summary>Puts the altar beside the way where there is room, and turns it along the way.</summary>
    private void PlaceAltar(List<NavNode> way)
    {
        var index = Dice.Game.Range((int)MathF.Floor(NEAREST_PART * way.Count), (int)MathF.Ceiling(FARTHEST_PART * way.Count));
        var ahead = (way[index].Position - way[Math.Max(index - STEPS_BACK, 0)].Position).ToGround();
        var beside = Neighbors(way[index]).FindAll(node => !way.Contains(node));
        var node = beside.Count > 0 ? Dice.Game.Pick(beside) : way[index];
        objectsToCleanupOnStart.Add(altarPrefab!.Copy(null, FindSurfaceRaycast(node.RandomPointOnSurface(), SURFACE_SEARCH), Maths.Look(ahead)));
        altarsSpawned++;
    }

    private static List<NavNode> Neighbors(NavNode node)
    {
        var found = new List<NavNode>();
        foreach (var link in node.Links)
            found.Add(link.To);
        return found;
    }
}
