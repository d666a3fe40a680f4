/*
 * Looks at painted ground and at the sea from above. Each test sets up its own view, draws with
 * Look and probes pixels. The sea tests give the eye a larger target, so they read that one back
 * themselves, as Look reads only the small one of the base class.
 */
namespace Engine.Tests;

public sealed class GroundPictureTests : PictureTest
{
    [Fact]
    public void Paint_shows_where_it_was_put_and_nowhere_else()
    {
        AddSun(pitch: 60);
        var data = new TerrainData(33) { Size = new Vector3(32, 10, 32), WeightResolution = 32 };
        data.SetLayers([.. "red white white white blue".Split(' ').Select(name => new TerrainLayer { Tint = name == "red" ? new Color(1, 0, 0) : name == "blue" ? new Color(0, 0, 1) : Color.White })]);
        new SceneObject("ground").Add(new Terrain { Data = data });
        Eye.Transform.Position = new Vector3(16, 30, 16);
        Eye.Transform.Angles = new Vector3(90, 0, 0);
        // From 30 m up the four places fall near x and z of 6 and 26. One weight covers one metre,
        // so painting 5 by 5 from (4, 4) surrounds the first place, and from (24, 24) the last.
        Vector2[] places = [new(0.34f, 0.21f), new(0.66f, 0.21f), new(0.34f, 0.79f), new(0.66f, 0.79f)];
        Assert.Equal("red red red red", Colors());
        Paint(4, 4);
        Assert.Equal("blue red red red", Colors());
        Paint(24, 24);
        Assert.Equal("blue red red blue", Colors());

        string Colors()
        {
            var at = Look();
            return string.Join(' ', places.Select(place => at(place.X, place.Y) is var color && color.R > color.B + 0.1f ? "red" : color.B > color.R + 0.1f ? "blue" : color.ToString()));
        }

        void Paint(int x, int z)
        {
            var weights = new float[5, 5, 5];
            // The fifth layer, blue, gets full weight and the others none.
            for (var i = 0; i < 25; i++)
                weights[i / 5, i % 5, 4] = 1;
            data.SetWeights(x, z, weights);
        }
    }

    /// <summary>The sea ends at the horizon; its depth must be right all the same, from every height.</summary>
    [Theory]
    [InlineData(184.1f, 12)]
    [InlineData(191.4f, 25)]
    [InlineData(227.9f, 25)]
    public void Shallow_water_is_seen_from_high_above(float height, float pitch)
    {
        AddSun(pitch: 60);
        // The red floor has its top at y = -2, so a pixel with little blue is floor that shows
        // through the water.
        AddBox(new Vector3(0, -2.5f, 0), new Vector3(4000, 1, 4000), "#ff0000");
        new SceneObject("sea").Add<WaterSurface>();
        var picture = Eye.Target = new RenderTexture(1280, 720);
        Eye.Far = 4000;
        Eye.Transform.Position = new Vector3(0, height, -260);
        Eye.Transform.Angles = new Vector3(pitch, 0, 0);
        Look();
        picture.ReadBack();
        for (var x = 0; x < 1280; x += 20)
            for (var y = 0; y < 450; y += 20)
                Assert.True(picture[x, y].B > 0.3f, $"the ground lies bare at {x} {y}");
    }

    /// <summary>Water must not mirror the end of sight as if something stood there.</summary>
    [Fact]
    public void No_line_crosses_the_sea_where_sight_ends()
    {
        Quality.Level = 1;
        AddSun(pitch: 60);
        new SceneObject("sea").Add<WaterSurface>();
        var picture = Eye.Target = new RenderTexture(320, 360);
        Eye.Far = 400;
        Eye.Transform.Position = new Vector3(0, 55, 0);
        Look();
        picture.ReadBack();
        // Sight ends at 400 m, which from a height of 55 m is about row 137, inside the rows 90 to
        // 159. Averaging each row evens out the waves.
        float[] rows = [.. Enumerable.Range(90, 70).Select(y => Enumerable.Range(0, 320).Average(x => picture[x, y].G))];
        Assert.All(rows.Zip(rows[1..]), static pair => Assert.Equal(pair.First, pair.Second, 0.012f));
    }
}
