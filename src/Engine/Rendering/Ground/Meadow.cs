using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>One level of detail of a plant: a mesh that is drawn between two distances, in metres at the usual field of view.</summary>
internal readonly record struct PlantForm(Mesh Mesh, Material? Material, float From, float To);

/// <summary>Where the single plants of one model stand on a terrain. Each block of cells is planted when a camera first comes near.</summary>
internal sealed class Meadow(TerrainData data, int[] kinds, Model? model)
{
    public const int MostKinds = 8, Block = 4;
    private const int mostInCell = 24, mostBlocks = 4096;
    private static readonly ConditionalWeakTable<TerrainData, List<Meadow>> known = [];
    private readonly Vector4[]?[] blocks = new Vector4[data.DetailResolution / Block * (data.DetailResolution / Block)][];
    /// <summary>The plants of the block that is being planted. The list is kept, as a runner comes to a new block every few steps.</summary>
    private readonly List<Vector4> plants = [];
    private int planted;

    /// <summary>The details of the terrain that grow here, by their index.</summary>
    public int[] Kinds { get; } = kinds;
    public bool IsGrass => model is null;
    public PlantForm[] Forms { get; } = model is null ? Tuft.Forms
        : [.. ModelForms.Of(model).Select(form => new PlantForm(form.Mesh, form.Materials.FirstOrDefault(), form.From, form.To))];
    /// <summary>How many blocks lie along a side of the terrain.</summary>
    public int Blocks { get; } = data.DetailResolution / Block;

    /// <summary>All meadows of a terrain.</summary>
    public static List<Meadow> Of(TerrainData data)
    {
        if (!known.TryGetValue(data, out var meadows))
            meadows = Remember(data);
        if (meadows.Count == 0 && data.Details.Count > 0)
            meadows.AddRange(Lay(data));
        return meadows;
    }

    private static IEnumerable<Meadow> Lay(TerrainData data) =>
        from kind in Enumerable.Range(0, data.Details.Count)
        group kind by ModelOf(data.Details[kind]) into sameModel
        from kinds in sameModel.Chunk(MostKinds)
        select new Meadow(data, kinds, sameModel.Key);

    private static List<Meadow> Remember(TerrainData data)
    {
        var meadows = new List<Meadow>();
        known.Add(data, meadows);
        data.Changed += change =>
        {
            if (change.Part == TerrainPart.Details)
                meadows.Clear();
        };
        return meadows;
    }

    /// <summary>
    /// The plants of a block, those that stay longest first. Each has its place in cells, its index in <see cref="Kinds"/>, and a number from 0 to 1:
    /// where fewer plants are drawn, those with the highest number go first.
    /// </summary>
    public ReadOnlySpan<Vector4> In(int blockX, int blockZ)
    {
        if (planted > mostBlocks)
        {
            Array.Clear(blocks);
            planted = 0;
        }
        return blocks[blockZ * Blocks + blockX] ??= Plant(blockX * Block, blockZ * Block);
    }

    private static Model? ModelOf(TerrainDetail kind) => kind.Model.EndsWith(".glb", StringComparison.Ordinal) ? Content.Load<Model>(kind.Model) : null;

    private Vector4[] Plant(int firstX, int firstZ)
    {
        planted++;
        plants.Clear();
        var dice = new Dice(firstZ * data.DetailResolution + firstX);
        for (var kind = 0; kind < Kinds.Length; kind++)
        {
            var counts = data.DetailCounts(Kinds[kind]);
            for (var z = firstZ; z < firstZ + Block; z++)
                for (var x = firstX; x < firstX + Block; x++)
                    for (var count = Math.Min((int)counts[z * data.DetailResolution + x], mostInCell); count > 0; count--)
                    {
                        var plant = new Vector4(x + dice.Value, z + dice.Value, kind, 0);
                        if (!IsGrass && !IsInPatch(plant, dice.Value))
                            continue;
                        plants.Add(plant);
                        var other = dice.Range(0, plants.Count);
                        (plants[other], plants[^1]) = (plants[^1], plants[other]);
                    }
        }
        Vector4[] block = plants.Count == 0 ? [] : new Vector4[plants.Count];
        for (var i = 0; i < block.Length; i++)
            block[i] = plants[i] with { W = (i + dice.Value) / plants.Count };
        return block;
    }

    /// <summary>
    /// Whether a plant other than grass grows at its place. Plants of one kind keep together in patches, while grass grows everywhere.
    /// </summary>
    private bool IsInPatch(Vector4 plant, float chance)
    {
        var place = new Vector2(plant.X * data.Size.X, plant.Y * data.Size.Z) / data.DetailResolution * 0.07f;
        return Noise.At(place.X + plant.Z * 31.3f, place.Y) > 0.54f + chance * 0.05f;
    }
}
