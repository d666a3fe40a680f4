/*
 * Generates land from a biome and a seed and checks the result by measuring it, since no stored
 * picture of a land is compared. Whole lands come from the Generate helper, which populates a
 * container, runs the generator to its end and then has the pile texturer cover the ground. The
 * remaining tests go round that helper: they shape a bare landscape, or build a tiny terrain by
 * hand, so that rain, covering rules and the normal map can be checked against numbers worked out
 * beforehand.
 */
namespace Game.Tests;

/// <summary>New land: each kind from a few seeds, and how the ground is covered by itself.</summary>
public sealed class GenerationTests : FreshGame
{
    /// <summary>
    /// xUnit makes a new instance for each test case, so the folders are added again before each of
    /// them, after the base class has set up its fresh game.
    /// </summary>
    public GenerationTests() => Content.AddGameFolders();

    public static TheoryData<string, int> Lands()
    {
        var lands = new TheoryData<string, int>();
        // Five biomes times three seeds give 15 cases. The seeds include a negative one and one
        // just below the largest int, where careless arithmetic on the seed would overflow.
        foreach (var biome in new[] { "coast", "valley", "island", "desert", "highlands" })
            foreach (var seed in new[] { 1, -77_000_000, int.MaxValue - 1 })
                lands.Add(biome, seed);
        return lands;
    }

    [Theory]
    [MemberData(nameof(Lands))]
    public void Each_land_has_ground_to_fight_over(string biome, int seed)
    {
        var container = Generate(biome, seed);
        var data = container.GetTerrain().Data;
        var sea = container.originalWaterLevel;
        Assert.Equal(new Vector3(-256, 0, -256), container.GetTerrain().Transform.Position);

        // Most of it can be walked on, some of it is wet, some of it is steep.
        var places = Enumerable.Range(0, 64 * 64).Select(i => new Vector2(i % 64 + 0.5f, i / 64 + 0.5f) / 64).ToArray();
        // The places are the centres of a 64 by 64 grid in shares of the land's width, from 0.5/64
        // to 63.5/64, so no sample falls on the border.
        float ShareOf(Predicate<Vector2> kind) => places.Count(place => kind(place)) / (float)places.Length;
        // Ground less than half a unit above the sea counts neither as dry here nor as wet in the
        // next check, so the shares need not add up to one.
        Assert.InRange(ShareOf(place => data.HeightAt(place.X, place.Y) > sea + 0.5f && data.SteepnessAt(place.X, place.Y) < 25), 0.3f, 0.97f);
        Assert.InRange(ShareOf(place => data.HeightAt(place.X, place.Y) < sea), 0.002f, 0.68f);
        Assert.InRange(ShareOf(place => data.SteepnessAt(place.X, place.Y) > 25), 0.005f, 0.5f);

        // A road, woods or stones for cover, none of them at the bottom of the water, and nothing without a picture.
        var (weights, layers, road) = (data.Weights.ToArray(), data.Layers.Count, container.GetGenerator()!.roadSurface);
        // Weights lie cell after cell with one value per layer, so the index modulo the layer
        // count tells the layer. What is counted is the cells in which the road outweighs all else
        // together.
        Assert.InRange(weights.Where((weight, i) => i % layers == road && weight > 0.5f).Count(), 2000, 40000);
        Assert.InRange(data.Trees.Count, 250, 5000);
        // Tree positions are stored as shares of the terrain's size; the height has to be
        // multiplied back before it can be compared with the sea.
        Assert.All(data.Trees, tree => Assert.InRange(tree.Position.Y * data.Size.Y, sea - 6, 300));
        Assert.All(data.TreeKinds, kind => Assert.NotNull(AssetTable.IdOfTemplate(kind).guid));
        Assert.All(data.Layers, layer => Assert.True(AssetTable.FindTexture(Content.Load<Texture>(layer.Texture)).HasValue));
        // Looks at one cell in 97 to save time. The weights of a cell must add up to 1, to three
        // decimals.
        Assert.All(weights.Chunk(layers).Where((_, i) => i % 97 == 0), cell => Assert.Equal(1, cell.Sum(), 3));
    }

    /// <summary>A vehicle would stand over a single point that juts out, as if the land were not there.</summary>
    [Fact]
    public void Rain_leaves_no_thorns()
    {
        var land = new Landscape(256, 1);
        // The even rise of 0.6 along x adds nothing to the measure below, because on a plane a
        // point equals the mean of its four neighbours.
        land.Shape(0, 0, land.Half, (x, z, _) => 40 + 0.6f * x + 6 * Relief.Waves(x / 30, z / 30, 3));
        Rain.Fall(land, 12_000, 3);
        var (heights, sharpest) = (land.Heights, 0f);
        // Both loops leave out the outermost samples, which lack a neighbour on one side.
        for (var z = 1; z < land.Samples - 1; z++)
            for (var at = z * land.Samples + 1; at < (z + 1) * land.Samples - 1; at++)
                sharpest = MathF.Max(sharpest, MathF.Abs(heights[at] - (heights[at - 1] + heights[at + 1] + heights[at - land.Samples] + heights[at + land.Samples]) / 4));
        // The lower bound matters too: a land that was flattened altogether would have no thorns
        // either.
        Assert.InRange(sharpest, 0.1f, 1);
    }

    [Fact]
    public void The_same_seed_gives_the_same_land()
    {
        var first = Generate("valley", 5).GetTerrain().Data;
        var again = Generate("valley", 5).GetTerrain().Data;
        var other = Generate("valley", 6).GetTerrain().Data;
        Assert.Equal(first.Heights.Samples, again.Heights.Samples);
        Assert.Equal(first.Weights, again.Weights);
        Assert.Equal(first.Trees, again.Trees);
        // Another seed must change the heights by more than 2 units on average; 300 turns the
        // stored shares into units.
        Assert.True(first.Heights.Samples.ToArray().Zip(other.Heights.Samples.ToArray(), (a, b) => MathF.Abs(a - b) * 300).Average() > 2);
    }

    [Theory]
    [InlineData(0, 0, 10000, 64 * 64)]
    [InlineData(0, 0, 32, 32 * 32)]
    [InlineData(32, -32, 20, 10 * 10)]
    [InlineData(200, 0, 20, 0)]
    public void The_ground_is_covered_by_rules_within_reach(float x, float z, float size, int cells)
    {
        var terrain = new SceneObject("Ground").Add<Terrain>();
        // The ground now reaches from -32 to 32 on both axes with cells one unit wide. A square of
        // 20 around (32, -32) spans 22 to 42 along x, of which 10 cells lie on the ground, and
        // likewise along z: hence 10 * 10.
        terrain.Transform.Position = new Vector3(-32, 0, -32);
        (terrain.Data.Size, terrain.Data.WeightResolution) = (new(64, 10, 64), 64);
        terrain.Data.SetLayers([new(), new(), new()]);
        var texturer = new SceneObject("Rules").Add<PileTexturer>();
        texturer.Transform.Position = new Vector3(x, 0, z);
        texturer.Transform.LocalScale = new Vector3(size);
        texturer.layers = [new() { type = PileTexturer.Layer.Type.Keep }, new() { type = PileTexturer.Layer.Type.Slope, curve = Curve.Linear(new(10, 0), new(20, 1)) }, new() { type = PileTexturer.Layer.Type.Set }];
        texturer.ApplyTexture();
        var weights = terrain.Data.Weights.ToArray();
        // The Set rule comes last and must take the covered cells whole, so layer 2 has exactly 1
        // there. Cells out of reach must stay wholly with layer 0, which the next line counts.
        Assert.Equal(cells, weights.Where((weight, i) => i % 3 == 2 && weight == 1).Count());
        Assert.Equal(64 * 64 - cells, weights.Where((weight, i) => i % 3 == 0 && weight == 1).Count());
    }

    [Theory]
    [InlineData(0, 0, 0.5f, 0.5f, 1)]
    [InlineData(1, 0, 0.146f, 0.5f, 0.707f)]
    [InlineData(0, -1, 0.5f, 0.854f, 0.707f)]
    public void Slopes_are_drawn_as_a_picture(float riseX, float riseZ, float red, float green, float blue)
    {
        var terrain = new SceneObject("Ground").Add<Terrain>();
        (terrain.Data.HeightResolution, terrain.Data.Size) = (33, new(33, 100, 33));
        var heights = new float[33, 33];
        for (var z = 0; z < 33; z++)
            for (var x = 0; x < 33; x++)
                heights[z, x] = 0.5f + (x * riseX + z * riseZ) / 100;
        terrain.Data.SetHeights(0, 0, heights);
        var drawn = terrain.Object.Add<TerrainNormalmapGenerator>();
        drawn.GenerateAndApply();
        var color = drawn.normalMap![16, 16];
        // The picture has one pixel fewer per side than there are height samples. The three colour
        // errors are added up before they are held against 0.02.
        Assert.Equal((32, red, green, blue), (drawn.normalMap.Width, color.R, color.G, color.B), (a, b) => a.Item1 == b.Item1 && MathF.Abs(a.Item2 - b.Item2) + MathF.Abs(a.Item3 - b.Item3) + MathF.Abs(a.Item4 - b.Item4) < 0.02f);
    }

    private static BiomeContainer Generate(string biome, int seed)
    {
        var container = new SceneObject("Land").Add<BiomeContainer>();
        container.Populate(AssetTable.GetBiome(SmallMap.Id("Biomes/" + biome)), new(512, 512, 512, true));
        var generator = container.GetGenerator()!;
        generator.seed = seed;
        // The generator works only while its steps are enumerated, so ToArray runs it to the end;
        // the seed has to be set before. The steps are its progress, which may stand still but not
        // go back.
        var steps = generator.GenerateAsync().ToArray();
        Assert.Equal(steps.Order(), steps);
        Assert.True(generator.isComplete);
        container.GetPileTexturer()!.ApplyTexture([container.GetTerrain()]);
        return container;
    }
}
