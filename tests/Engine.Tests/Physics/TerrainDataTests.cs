/*
 * Checks the height and layer data of a terrain without a scene: how sizes are rounded, how blocks
 * are written and read back, and how slopes and weights come out.
 */
namespace Engine.Tests;

public class TerrainDataTests
{
    /// <summary>
    /// The size less one goes to the nearest power of two, within 33 and 4097: 800 lies nearer to
    /// 1024 than to 512, so it gives 1025.
    /// </summary>
    [Theory]
    [InlineData(2, 33)]
    [InlineData(512, 513)]
    [InlineData(513, 513)]
    [InlineData(514, 513)]
    [InlineData(1026, 1025)]
    [InlineData(800, 1025)]
    [InlineData(9999, 4097)]
    public void Resolution_snaps_to_a_power_of_two_and_one(int asked, int given) => Assert.Equal(given, new TerrainData(asked).HeightResolution);

    [Fact]
    public void A_rectangle_of_heights_is_written_rows_along_z()
    {
        var data = new TerrainData(65) { Size = new Vector3(64, 10, 64) };
        TerrainChange change = default;
        data.Changed += c => change = c;

        // The first index is z and the second x. Heights are held within 0 and 1, and NaN becomes
        // 0.
        data.SetHeights(10, 20, new[,] { { 0.1f, 0.2f, 0.3f }, { 0.4f, 2, float.NaN } });

        Assert.Equal(new TerrainChange(TerrainPart.Heights, 10, 20, 3, 2), change);
        Assert.Equal(new[,] { { 0.1f, 0.2f, 0.3f }, { 0.4f, 1, 0 } }, data.GetHeights(10, 20, 3, 2));
        // Sample 12 of row 20 holds 0.3, times the height of 10.
        Assert.Equal(3, data.HeightAt(12 / 64f, 20 / 64f), 4);
        Assert.Equal(4, data.HeightAt(10 / 64f, 21 / 64f), 4);
        Assert.Throws<ArgumentOutOfRangeException>(() => data.SetHeights(63, 0, new float[1, 3]));
    }

    [Fact]
    public void Steepness_counts_in_metres()
    {
        var data = new TerrainData(33) { Size = new Vector3(64, 32, 32) };
        var ramp = new float[33, 33];
        for (var z = 0; z < 33; z++)
            for (var x = 0; x < 33; x++)
                ramp[z, x] = z / 32f;
        // Rises 32 m over 32 m of z, hence 45 degrees.
        data.SetHeights(0, 0, ramp);

        Assert.Equal(45, data.SteepnessAt(0.3f, 0.7f), 2);
        Assert.True(data.NormalAt(0.3f, 0.7f).Z < 0);
    }

    [Fact]
    public void Weights_survive_another_layer()
    {
        var data = new TerrainData(33) { WeightResolution = 16 };
        data.SetLayers([new TerrainLayer(), new TerrainLayer()]);
        Assert.Equal(1, data.GetWeights(3, 4, 1, 1)[0, 0, 0]);

        data.SetWeights(3, 4, new[,,] { { { 0.25f, 0.75f } } });
        data.SetLayers([.. data.Layers, new TerrainLayer()]);

        Assert.Equal(new[,,] { { { 0.25f, 0.75f, 0f } } }, data.GetWeights(3, 4, 1, 1));
    }
}
