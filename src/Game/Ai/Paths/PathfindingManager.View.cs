namespace Game;

/// <summary>Shows the paths of a level to its authors: each connected area in its own colour, and what cannot be reached in black.</summary>
public sealed partial class PathfindingManager
{
    private const float HEIGHT_OVER_GROUND = 0.3f;

    public static readonly Color[] AREA_COLORS = [Color.White, new(0, 0, 1), new(0, 1, 0), new(1, 0.92156863f, 0.015686275f), new(1, 0, 1), new(0, 1, 1)];

    /// <summary>A text that tells what is shown now: a single graph, or all graphs of one type.</summary>
    [State] public string navMeshDrawingInfo = "";

    /// <summary>
    /// The object that shows each graph in the level. The graph of links between places has no type, and is shown with every type.
    /// </summary>
    private readonly List<(PathfindingBox.Type? Type, SceneObject Picture)> navMeshRenderObjects = [];
    private readonly Dictionary<uint, Color> areaColor = [];
    private readonly int[] nextColorIndex = new int[3];
    private PathfindingBox.Type navMeshRenderType;
    private int navMeshRenderObjectIndex;

    /// <summary>The parent of all objects that show the paths; null while nothing is shown.</summary>
    public SceneObject? View { get; private set; }

    public bool IsRenderingNavMesh() => View;

    public void DisplayNavmeshes()
    {
        HideNavmeshes();
        Log.Info("Converting navmeshes into meshes for rendering");
        View = new SceneObject("Ways");
        foreach (var graph in pathfinder.Graphs.OfType<NavMeshGraph>())
            navMeshRenderObjects.Add((GetTypeFromGraphName(graph), Picture(graph)));
        foreach (var graph in pathfinder.Graphs.OfType<PointGraph>())
            navMeshRenderObjects.Add((null, Picture(graph)));
        foreach (var cover in CoverPoints())
            Mark(cover);
        navMeshRenderObjectIndex = 0;
        NavMeshRenderType(PathfindingBox.Type.Infantry);
    }

    public void HideNavmeshes()
    {
        if (View)
            View.Destroy();
        View = null;
        navMeshRenderObjects.Clear();
        areaColor.Clear();
        Array.Clear(nextColorIndex);
    }

    public void NavMeshRenderType(PathfindingBox.Type type)
    {
        navMeshRenderType = type;
        foreach (var (own, picture) in navMeshRenderObjects)
            picture.SetActive(own is null || own == type);
        navMeshDrawingInfo = $"All {type} navmesh graphs";
    }

    public void NavMeshRenderNextType() => NavMeshRenderType((PathfindingBox.Type)(((int)navMeshRenderType + 1) % 3));
    public void NavMeshRenderPreviousType() => NavMeshRenderType((PathfindingBox.Type)(((int)navMeshRenderType + 2) % 3));

    /// <summary>Shows a single graph, <paramref name="d"/> places further in the list than the last one shown.</summary>
    public void IncrementNavMeshRenderIndex(int d)
    {
        if (navMeshRenderObjects.Count == 0)
            return;
        navMeshRenderObjectIndex += d;
        if (navMeshRenderObjectIndex < 0)
            navMeshRenderObjectIndex = navMeshRenderObjects.Count - 1;
        else if (navMeshRenderObjectIndex >= navMeshRenderObjects.Count)
            navMeshRenderObjectIndex = 0;
        for (var i = 0; i < navMeshRenderObjects.Count; i++)
            navMeshRenderObjects[i].Picture.SetActive(i == navMeshRenderObjectIndex);
        navMeshDrawingInfo = navMeshRenderObjects[navMeshRenderObjectIndex].Picture.Name;
    }

    /// <summary>The colour for an area. It is chosen when the area is first shown.</summary>
    public Color GetAreaColor(uint area, PathfindingBox.Type type)
    {
        if (!areaColor.TryGetValue(area, out var color))
            areaColor[area] = color = AREA_COLORS[nextColorIndex[(int)type]++ % AREA_COLORS.Length];
        return color;
    }

    protected override void OnFrame()
    {
        if (!View)
            return;
        if (Input.IsPressed(KeyCode.Up))
            IncrementNavMeshRenderIndex(1);
        else if (Input.IsPressed(KeyCode.Down))
            IncrementNavMeshRenderIndex(-1);
        else if (Input.IsPressed(KeyCode.Right))
            NavMeshRenderNextType();
        else if (Input.IsPressed(KeyCode.Left))
            NavMeshRenderPreviousType();
    }

    private SceneObject Picture(NavMeshGraph graph)
    {
        var type = GetTypeFromGraphName(graph);
        var picture = new SceneObject(graph.Name, View);
        picture.Transform.Position = Vector3.UnitY * HEIGHT_OVER_GROUND;
        picture.Add(new ModelRenderer
        {
            SharedMaterials = [Material.Named("ways")],
            Mesh = graph.ToMesh(node => !node.Walkable ? Color.Black : avoidanceNodes?.Contains(node) == true ? new Color(1, 0, 0) : GetAreaColor(node.Area, type)),
        });
        foreach (var point in foundRelevantPoints.GetValueOrDefault(graph, []))
            if (point)
                MarkRelevantPoint(picture, point.Transform.Position, graph.Nearest(point.Transform.Position).Position);
        return picture;
    }

    /// <summary>Shows a place that must be reachable: a sphere at the place, and a rod down to the nearest ground.</summary>
    private static void MarkRelevantPoint(SceneObject picture, Vector3 point, Vector3 ground)
    {
        var ball = new SceneObject("relevant point", picture);
        ball.Transform.Position = point;
        ball.Transform.LocalScale = new Vector3(3);
        ball.Add(new ModelRenderer { Mesh = Shapes.Ball, SharedMaterials = [Material.Named("plain")] });
        var rod = new SceneObject("way to the ground", picture);
        rod.Transform.Position = (point + ground) / 2;
        rod.Transform.Rotation = Maths.Look(ground - point) * Maths.FromAngles(90, 0, 0);
        rod.Transform.LocalScale = new Vector3(1, Vector3.Distance(point, ground) / 2, 1);
        rod.Add(new ModelRenderer { Mesh = Shapes.Rod, SharedMaterials = [Material.Named("plain")] });
    }

    private SceneObject Picture(PointGraph graph)
    {
        var picture = new SceneObject(graph.Name, View);
        var lines = picture.Add(new LinePicture());
        graph.Walk(node =>
        {
            var color = node.Walkable ? GetAreaColor(node.Area, PathfindingBox.Type.Boat) : Color.Black;
            foreach (var link in node.Links)
                lines.Add(node.Position, link.To.Position, color);
            return true;
        });
        return picture;
    }

    private void Mark(CoverPoint cover)
    {
        var marker = Content.Load<Template>("prefabs/levels/cover-marker")!.Make(View);
        marker.Transform.SetPlace(cover.Transform.Position, cover.Transform.Rotation);
        foreach (var renderer in marker.GetAllInChildren<ModelRenderer>())
            renderer.Tint = cover.type == CoverPoint.Type.Crouch ? new Color(0, 0, 1) : new Color(0, 1, 0);
        var text = marker.GetInChildren<WorldText>();
        if (text)
            text.Value = $"{cover.coverage}";
    }
}
