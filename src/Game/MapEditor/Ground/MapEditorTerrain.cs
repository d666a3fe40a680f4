namespace Game;

/// <summary>The ground of the map that is being edited: its heights, its materials and its water. Also finds where a ray hits them.</summary>
[Order(EditorOrder.Editor)]
public sealed class MapEditorTerrain : Component
{
    public const float RAYCAST_MAX_DISTANCE = 100_000;
    private const float HIGH_ABOVE = 50_000;

    /// <summary>The ground of the map that is being edited; null outside the editor.</summary>
    public static MapEditorTerrain? instance => MapEditor.IsAvailable() ? MapEditor.instance.editorTerrain : null;

    public BiomeContainer? biomeContainer;
    public BiomeAsset biomeAsset;
    private TerrainHeightmap? heightmap;
    private TerrainAlphamap? alphamap;

    public Terrain GetTerrain() => biomeContainer!.GetTerrain();

    public TerrainHeightmap GetHeightmap()
    {
        if (heightmap is null)
        {
            heightmap = new(GetTerrain());
            Log.Info("Heightmap created");
        }
        return heightmap;
    }

    /// <summary>How much of each material covers the ground. It has no layers at first; whoever loads or makes a map fills it.</summary>
    public TerrainAlphamap GetAlphamap()
    {
        if (alphamap is null)
        {
            alphamap = new(GetTerrain());
            GetTerrain().Data.Changed += LetGrow;
            Log.Info("Alphamap created");
        }
        return alphamap;
    }

    public float GetWaterLevel() => biomeContainer!.GetWaterObject().Transform.Position.Y - Transform.Position.Y;
    public void SetWaterLevel(float level) => biomeContainer!.GetWaterObject().Transform.Position = new Vector3(0, Transform.Position.Y + level, 0);

    /// <summary>Metres from the water to the highest ground.</summary>
    public float HighestMountain() => Math.Max(0, GetTerrain().Transform.Position.Y + GetTerrain().Data.Size.Y * (float)GetHeightmap().FindMaximumValue() - GetWaterLevel());

    /// <summary>Length of each side of the ground, in metres.</summary>
    public int GetTerrainSize() => (int)GetTerrain().Data.Size.X;

    public Vector2 WorldPositionToHeightmapCoords(Vector3 position) => ToGrid(position, GetHeightmap().resolution);
    public Vector2 WorldPositionToAlphamapCoords(Vector3 position) => ToGrid(position, GetAlphamap().resolution);

    public static Vector3? RayCast(Ray ray, float maxDistance) => Physics.Raycast(ray, out var hit, maxDistance, Layers.GetTerrainLayerMask()) ? hit.Point : null;
    public static bool RayCast(Ray ray, out RayHit hit) => Physics.Raycast(ray, out hit, RAYCAST_MAX_DISTANCE, Layers.GetTerrainLayerMask());

    /// <summary>
    /// Finds where a ray hits the ground. Beyond the edges of the ground, it hits an endless plane at the height of the ground's base.
    /// </summary>
    public Vector3? RayCast(Ray ray, out bool hitTerrain)
    {
        hitTerrain = RayCast(ray, out RayHit hit);
        return hitTerrain ? hit.Point : MeetLevel(ray, Transform.Position.Y);
    }

    /// <summary>Where a ray meets ground or water. Water hides the ground below it.</summary>
    public Vector3? RayCast(Ray ray, out bool hitTerrain, out bool hitWater)
    {
        hitWater = false;
        var ground = RayCast(ray, out hitTerrain);
        var water = GetWaterLevel() + Transform.Position.Y;
        if (hitTerrain && ground!.Value.Y >= water || MeetLevel(ray, water) is not { } surface)
            return ground;
        hitWater = true;
        return surface;
    }

    /// <summary>Height of the ground at a place; null where there is none.</summary>
    public float? TerrainElevation(Vector3 position) =>
        RayCast(new Ray(position with { Y = GetWaterLevel() + HIGH_ABOVE }, -Vector3.UnitY), out bool hitTerrain) is { } ground && hitTerrain ? ground.Y : null;

    public float? HeightAboveGround(Vector3 position) => position.Y - TerrainElevation(position);
    public float? HeightAboveGroundOrWater(Vector3 position) => TerrainElevation(position) is { } ground ? position.Y - Math.Max(ground, GetWaterLevel()) : null;

    /// <summary>
    /// Whether the author may remove this layer. The first layers must stay, since the rules that paint the ground by themselves need them.
    /// </summary>
    public bool CanRemoveLayer(TerrainAlphamap.Layer layer) => biomeContainer!.GetPileTexturer() is not { IsAlive: true } texturer || layer.FindIndex() >= texturer.layers.Length;

    public static bool IsMaterialInUse(MapEditorMaterial material) => instance is { IsAlive: true } ground && ground.GetAlphamap().GetLayers().Exists(layer => ReferenceEquals(layer.GetMaterial(), material));

    /// <summary>Replaces the ground by one that was made elsewhere.</summary>
    public void TakeOver(BiomeContainer container, BiomeAsset asset)
    {
        biomeContainer!.Object.DestroyNow();
        (biomeContainer, biomeAsset, heightmap, alphamap) = (container, asset, null, null);
        container.Transform.SetParent(Transform);
        Utils.MoveToLayer(container.GetTerrain().Object, Layers.GetTerrainLayer());
    }

    protected override void OnCreated()
    {
        Object.Layer = Layers.GetTerrainLayer();
        biomeContainer!.Object.Layer = Layers.GetTerrainLayer();
    }

    /// <summary>Adapts the grass where the ground was painted.</summary>
    private void LetGrow(TerrainChange change)
    {
        if (change.Part == TerrainPart.Weights && biomeContainer!.GetPileTexturer() is { IsAlive: true } texturer)
            texturer.ApplyDetails(GetTerrain(), change);
    }

    private static Vector3? MeetLevel(Ray ray, float height) =>
        MathF.Abs(ray.Direction.Y) > 1e-6f && (height - ray.Origin.Y) / ray.Direction.Y is var distance and > 0 ? ray.At(distance) : null;

    private Vector2 ToGrid(Vector3 position, double resolution)
    {
        var corner = GetTerrain().Transform.Position;
        return new Vector2((position.X - corner.X) * (float)resolution, (position.Z - corner.Z) * (float)resolution);
    }
}
