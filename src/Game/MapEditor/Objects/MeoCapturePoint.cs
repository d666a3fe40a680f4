namespace Game;

/// <summary>A capture point of the map, with its ranges and its links to other points.</summary>
public sealed class MeoCapturePoint : MapEditorObject, IPropertyChangeNotify
{
    /// <summary>A link between two capture points. It is stored with the first one.</summary>
    public readonly record struct Neighbour(MeoCapturePoint capturePointA, MeoCapturePoint capturePointB, bool landConnection, bool waterConnection, bool oneWay);

    [ShowInMapEditor(2)] public string shortName = "";
    [ShowInMapEditor(3)] public SpawnPoint.Team owner = SpawnPoint.Team.Neutral;
    [ShowInMapEditor(4), Range(0, 150)] public float protectRange = 15;
    [ShowInMapEditor(5), Range(0, 64)] public float captureRange = 10;
    [ShowInMapEditor(6), Range(0, 64)] public float captureFloor = 5;
    [ShowInMapEditor(7), Range(0, 64)] public float captureCeiling = 20;
    [ShowInMapEditor(8), Range(0, 64)] public float captureRate = 1;
    private readonly List<MeoSpawnPoint> spawnPoints = [];
    private readonly List<Neighbour> neighbours = [];

    public static MeoCapturePoint Create(SceneObject? parent)
    {
        var point = Create<MeoCapturePoint>(MapEditorAssistant.instance!.capturePointRenderingPrefab!, "", parent, addPathfindingColliders: true);
        point.selectableObject.DisableAction(MapEditor.Action.Rotate | MapEditor.Action.Scale);
        return point;
    }

    /// <summary>The square of the distance in metres, which is enough to compare distances.</summary>
    public static float Distance(Component a, Component b) => Vector3.DistanceSquared(a.Transform.Position, b.Transform.Position);

    /// <summary>Assigns each place where soldiers appear to the nearest capture point.</summary>
    public static void DistributeSpawnPoints()
    {
        var things = MapEditor.instance!.FindObjectsToSave<MapEditorObject>();
        var points = things.OfType<MeoCapturePoint>().ToArray();
        foreach (var point in points)
            point.spawnPoints.Clear();
        foreach (var place in things.OfType<MeoSpawnPoint>())
            if (points.MinBy(point => Distance(point, place)) is { IsAlive: true } nearest)
                nearest.spawnPoints.Add(place);
            else
                Log.Error($"{place.Name} belongs to no capture point, since there is none");
    }

    public override string GetCategoryName() => "Capture Point";
    public override MapEditorObject Clone() => CopyTo(Create(Holder));

    /// <summary>Destroys the point for good, with all links that lead to it.</summary>
    public override void Destroy()
    {
        foreach (var point in MapEditor.instance!.FindObjectsToSave<MeoCapturePoint>())
            point.RemoveNeighbour(this);
        base.Destroy();
    }

    public MeoSpawnPoint[] GetSpawnPoints() => [.. spawnPoints];
    public Neighbour[] GetNeighbours() => [.. neighbours];
    /// <summary>The links that belong in the map's file. Those to deleted points are left out, but may come back with them.</summary>
    public IEnumerable<Neighbour> GetNeighboursToSave() => neighbours.Where(static link => link.capturePointB.ShouldSave());
    public bool NeighbourExists(MeoCapturePoint other) => neighbours.Exists(link => ReferenceEquals(link.capturePointB, other));
    public void RemoveNeighbour(MeoCapturePoint other) => neighbours.RemoveAll(link => ReferenceEquals(link.capturePointA, other) || ReferenceEquals(link.capturePointB, other));
    /// <summary>Removes all links from this point, except those to deleted points, which may come back with them.</summary>
    public void ClearNeighbours() => neighbours.RemoveAll(static link => link.capturePointB.ShouldSave());

    public void AddNeighbour(MeoCapturePoint other, bool byLand, bool byWater, bool oneWay)
    {
        if (NeighbourExists(other))
            Log.Error("This neighbour already exists!");
        else
            neighbours.Add(new(this, other, byLand, byWater, oneWay));
    }

    public void OnPropertyChanged()
    {
        var assistant = GetInChildren<MeoCapturePointAssistant>(includeInactive: true);
        if (assistant)
            assistant.Show(this);
    }

    protected override void OnStarted() => OnPropertyChanged();
}
