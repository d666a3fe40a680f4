namespace Game;

/// <summary>
/// Generates a landscape from a seed: the same seed gives the same hills, roads and woods. It works in steps, so that a window can show how far
/// it has come.
/// </summary>
public sealed class TerrainGenerator : Component
{
    /// <summary>Plants or other things that are scattered over the land by the same rules, named by their content paths.</summary>
    public sealed class Growth
    {
        public List<string> kinds = [];
        /// <summary>Least distance between two of these things, in metres.</summary>
        public float spacing = 10;
        /// <summary>Radius, in metres, of the free space that each thing needs.</summary>
        public float room = 2;
        /// <summary>How often the things stand inside the woods, on open ground and on steep ground, each 0 to 1.</summary>
        public float inWoods, inOpen, onSlopes;
    }

    private const int PARTS_OF_RAIN = 10;
    /// <summary>Metres above the water up to which beaches stay smooth.</summary>
    private const float SMOOTH_SHORE = 4;
    /// <summary>
    /// On maps whose sides are longer than this many metres, things stand further apart. So no map has more of them than a map of this
    /// size, and the author's machine can cope with them.
    /// </summary>
    private const float USUAL_SIZE = 1024;

    public Landform landform;
    /// <summary>
    /// The textures that cover the ground, as content paths. The texturer of the same land refers to them by their numbers in this list.
    /// </summary>
    public List<string> surfaces = [];
    public int woodSurface = 2, roadSurface = 5;
    /// <summary>How much of the land is covered by woods, 0 to 1.</summary>
    public float woods = 0.5f;
    public List<Growth> growths = [];

    [State] public int seed;
    /// <summary>Length of each side of the land, in metres.</summary>
    [State] public int terrainSize = 1024;
    [State] public float waterLevel;
    [State] public Terrain terrain = null!;

    /// <summary>Whether the landscape has been computed and is now being applied to the ground.</summary>
    public bool isApplyingResults { get; private set; }
    /// <summary>Whether the ground is that of the latest seed.</summary>
    public bool isComplete { get; private set; }

    /// <summary>Makes the landscape. Each element says how much of it is done, 0 to 1.</summary>
    public IEnumerable<float> GenerateAsync()
    {
        (isApplyingResults, isComplete) = (false, false);
        yield return 0;
        var land = new Landscape(terrainSize, surfaces.Count);
        var heightOf = Landforms.HeightOf(landform, land.Half, seed);
        land.Shape(0, 0, land.Half, (x, z, _) => heightOf(x, z));
        yield return 0.2f;
        for (var part = 0; part < PARTS_OF_RAIN; part++)
        {
            Rain.Fall(land, (int)(0.086f * land.Size * land.Size / PARTS_OF_RAIN), seed + part);
            yield return 0.2f + 0.3f * (part + 1) / PARTS_OF_RAIN;
        }
        // The rain must neither fill rivers nor furrow beaches: near the water the first shape of the land comes back.
        land.Shape(0, 0, land.Half, (x, z, old) => heightOf(x, z) is var first and < SMOOTH_SHORE ? first + (old - first) * Relief.Step(0.3f, SMOOTH_SHORE, first) : old);
        var strongholds = new Strongholds(land);
        strongholds.Choose(2 + land.Size / 256);
        strongholds.Level();
        yield return 0.55f;
        land.Paint(woodSurface, 0, 0, land.Half, (x, z) => 0.9f * WoodsAt(land, x, z));
        foreach (var road in strongholds.Roads())
        {
            land.Road(road, 5, roadSurface, lowest: 2.4f);
            yield return 0.6f;
        }
        foreach (var place in strongholds.Places)
            land.Paint(roadSurface, place.X, place.Y, 16, (x, z) => 0.8f * (1 - Relief.Step(5, 12, new Vector2(x - place.X, z - place.Y).Length() + 3 * Relief.At(x / 5, z / 5))));
        yield return 0.7f;
        var grown = Grow(land);
        yield return 0.8f;
        isApplyingResults = true;
        yield return 0.85f;
        land.LayOver(terrain.Data, waterLevel, surfaces, [.. growths.SelectMany(growth => growth.kinds).Distinct()], grown);
        isComplete = true;
        yield return 1;
    }

    private float WoodsAt(Landscape land, float x, float z) => Relief.Step(0.1f, 0.4f, Relief.Waves(x / 85, z / 85, 2, seed + 40) + woods - 0.5f)
        * Relief.Step(2.2f, 4, land.HeightAt(x, z)) * (1 - Relief.Step(0.55f, 0.9f, land.SteepnessAt(x, z, 3)));

    private List<Landscape.Grown> Grow(Landscape land)
    {
        var (dice, grown) = (new Dice(seed), new List<Landscape.Grown>());
        var thinner = MathF.Max(1, land.Size / USUAL_SIZE);
        foreach (var growth in growths)
            grown.AddRange(land.Sow(dice, growth.spacing * thinner, growth.room, (x, z) =>
            {
                var (inside, steep) = (WoodsAt(land, x, z), Relief.Step(0.4f, 0.8f, land.SteepnessAt(x, z, 3)));
                return (growth.inWoods * inside + growth.inOpen * (1 - inside)) * (1 - steep) + growth.onSlopes * steep;
            }, growth.kinds));
        return grown;
    }
}
