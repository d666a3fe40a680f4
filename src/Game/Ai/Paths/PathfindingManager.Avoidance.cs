namespace Game;

/// <summary>Handles the areas that bots avoid or never enter.</summary>
public sealed partial class PathfindingManager
{
    /// <summary>
    /// All nodes inside avoidance boxes, which are red when the paths are shown. Null except while a level's files are made.
    /// </summary>
    private HashSet<NavNode>? avoidanceNodes;

    /// <summary>Makes bots keep out of avoidance boxes. Saved graphs know nothing of these boxes, so each match calls this once when it begins.</summary>
    public void ApplyAvoidanceBoxes()
    {
        var boxes = Scenes.FindAll<AvoidanceBox>();
        avoidanceNodes = GameManager.instance && GameManager.instance.generateNavCache ? [] : null;
        foreach (var graph in pathfinder.Graphs)
        {
            if (graph is null)
                continue;
            var type = GetTypeFromGraphName(graph);
            foreach (var box in boxes)
                if (box.applyToAllTypes || box.type == type)
                    Apply(box, graph);
        }
    }

    private void Apply(AvoidanceBox box, NavGraph graph)
    {
        var toBox = box.Transform.ToLocal;
        graph.Walk(node =>
        {
            if (!IsInUnitBox(Vector3.Transform(node.Position, toBox)))
                return true;
            if (box.unwalkable)
                node.Walkable = false;
            else
                node.Penalty += box.penalty;
            avoidanceNodes?.Add(node);
            return true;
        });
    }
}
