namespace Game;

/// <summary>How large and how fine a terrain is.</summary>
/// <param name="size">Metres a side.</param>
/// <param name="useGenerator">Whether the landscape generator makes the terrain, instead of a plain flat one.</param>
public readonly record struct BiomeTerrainSettings(int size, int heightmapResolution, int alphamapResolution, bool useGenerator)
{
    /// <summary>
    /// The smallest and the greatest allowed value of all three sizes. The finest height grid has one sample more than its 4096 cells.
    /// </summary>
    private const int LEAST = 512, MOST = 4096, MOST_SAMPLES = MOST + 1;

    public static readonly BiomeTerrainSettings standard = new(1024, 1024, 1024, false), empty;

    public BiomeTerrainSettings OverrideWithSaneDefaults() => this with
    {
        size = Sane(size, MOST, standard.size, "Terrain size"),
        heightmapResolution = Sane(heightmapResolution, MOST_SAMPLES, standard.heightmapResolution, "Heightmap resolution"),
        alphamapResolution = Sane(alphamapResolution, MOST, standard.alphamapResolution, "Alphamap resolution"),
    };

    private static int Sane(int value, int highest, int usual, string what)
    {
        if (value >= LEAST && value <= highest)
            return value;
        Log.Error($"{what} out of bounds. Using standard value.");
        return usual;
    }
}
