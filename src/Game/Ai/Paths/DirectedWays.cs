/*
 * Offers a script commands to scan the level, show its meshes and test a single path, and reports
 * what the scene's navigation holds. Scan and Show reach the scene through Manager, which throws
 * when there is none, whereas the report is then null. Find spans several frames: it starts a
 * request, yields until the callback has filled its list, and then judges the result.
 */
namespace Game;

/// <summary>Lets a Director script compute the paths of a scene and show them.</summary>
internal static class DirectedWays
{
    private const float NEAR = 3;

    [Directed("scan")]
    private static void Scan() => Manager.ScanCustomLevel();

    /// <summary>"ways Car" shows where cars can drive, "ways off" hides it.</summary>
    [Directed("ways")]
    private static void Show(string kind)
    {
        if (kind == "off")
        {
            Manager.HideNavmeshes();
            return;
        }
        // Only the first call has to build the display. "ways Boat" after "ways Car" just switches
        // the type that is shown.
        if (!Manager.IsRenderingNavMesh())
            Manager.DisplayNavmeshes();
        Manager.NavMeshRenderType(Enum.Parse<PathfindingBox.Type>(kind, ignoreCase: true));
    }

    /// <summary>"way Boat 80 -128 -206 -150" fails unless boats find a way from x 80, z −128 to x −206, z −150.</summary>
    [Directed("way")]
    private static IEnumerator<float> Find(string kind, float fromX, float fromZ, float toX, float toZ)
    {
        // Null means that no answer has come yet, while an empty list is the answer that there is
        // no way. The loop below relies on this difference.
        List<Vector3>? way = null;
        var seeker = new SceneObject("Way of a script").Add<PathRequester>();
        var goal = new Vector3(toX, DirectedPlayer.GroundAt(toX, toZ), toZ);
        seeker.Start(new Vector3(fromX, DirectedPlayer.GroundAt(fromX, fromZ), fromZ), goal, PathfindingManager.GetMaskFromGraphType(Enum.Parse<PathfindingBox.Type>(kind, ignoreCase: true)), found => way = [.. found.Points]);
        while (way is null)
            yield return 0;
        // Goes before the check, so that a failing script leaves no requester behind in the scene.
        seeker.Object.Destroy();
        // A path may stop short of its goal, so having points is not enough. For a goal at x -206,
        // z -150, a way that ends at x -206, z -146 is 4 off and fails; one that ends at z -148
        // passes.
        if (way.Count == 0 || (way[^1] - goal).ToGround().Length() > NEAR)
            throw new InvalidOperationException(way.Count == 0 ? "no way leads there" : $"the way ends at {way[^1]}");
    }

    private static PathfindingManager Manager => PathfindingManager.instance ? PathfindingManager.instance : throw new InvalidOperationException("the scene has no ways");

    /// <summary>
    /// DistinctBy keeps one spawn point for each short name, because ToDictionary throws on a
    /// repeated key.
    /// </summary>
    [Reported("ways")]
    private static object? Ways => !PathfindingManager.instance || !NavWorld.Active ? null : new
    {
        measured = NavWorld.Active.IsMeasured,
        areas = NavWorld.Active.Graphs.OfType<NavMeshGraph>().SelectMany(graph => graph.Nodes.ToArray()).Where(node => node.Walkable).Select(node => node.Area).Distinct().Count(),
        landingZones = Scenes.FindAll<SpawnPoint>().Where(point => point.hasGeneratedLandingZone).DistinctBy(point => point.shortName).ToDictionary(point => point.shortName, point => point.generatedLandingZone),
        beaches = Scenes.FindAll<LandingZone>().FindAll(beach => beach.target).ConvertAll(beach => $"{beach.target!.shortName} {beach.Transform.Position} {beach.Transform.Angles.Y}"),
        covers = Scenes.FindAll<CoverPoint>().CountBy(cover => cover.type).ToDictionary(pair => pair.Key.ToString(), pair => pair.Value),
    };
}
