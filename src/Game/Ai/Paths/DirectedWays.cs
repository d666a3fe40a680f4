namespace Game;

/// <summary>Lets a script work out the ways of a scene and look at them.</summary>
internal static class DirectedWays
{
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
        if (!Manager.IsRenderingNavMesh())
            Manager.DisplayNavmeshes();
        Manager.NavMeshRenderType(Enum.Parse<PathfindingBox.Type>(kind, ignoreCase: true));
    }

    private static PathfindingManager Manager => PathfindingManager.instance ? PathfindingManager.instance : throw new InvalidOperationException("the scene has no ways");

    [Reported("ways")]
    private static object? Ways => !PathfindingManager.instance || !NavWorld.Active ? null : new
    {
        measured = NavWorld.Active.IsMeasured,
        areas = NavWorld.Active.Graphs.OfType<NavMeshGraph>().SelectMany(graph => graph.Nodes.ToArray()).Where(node => node.Walkable).Select(node => node.Area).Distinct().Count(),
        landingZones = Scenes.FindAll<SpawnPoint>().Where(point => point.hasGeneratedLandingZone).ToDictionary(point => point.shortName, point => point.generatedLandingZone),
        covers = Scenes.FindAll<CoverPoint>().CountBy(cover => cover.type).ToDictionary(pair => pair.Key.ToString(), pair => pair.Value),
    };
}
