namespace Game;

/// <summary>Lets a Director script lay flat ground into an empty scene, and dig holes in it.</summary>
internal static class DirectedGround
{
    private const int CELLS = 128;

    /// <summary>"ground 64 5": makes a level square of 64 m around the origin, with 5 m of soil.</summary>
    [Directed("ground")]
    private static void Lay(float size, float depth)
    {
        var data = new TerrainData(CELLS + 1) { Size = new Vector3(size, 2 * depth, size) };
        Shape(data, static (_, _) => 0.5f);
        var ground = new SceneObject("Ground");
        ground.Transform.Position = new Vector3(-size / 2, -depth, -size / 2);
        ground.Add(new Terrain { Data = data });
        ground.Add<TerrainCollider>();
    }

    /// <summary>
    /// "dig 0 3 4 2 5": a round brush with a radius of 4 m at x 0, z 3 digs a hole 2 m deep within 5 seconds. A negative depth heaps up soil.
    /// </summary>
    [Directed("dig")]
    private static IEnumerator<float> Dig(float x, float z, float radius, float depth, float seconds)
    {
        if (Terrain.Active.Count == 0)
            throw new InvalidOperationException("there is no ground to dig");
        var (terrain, data) = (Terrain.Active[0], Terrain.Active[0].Data);
        var center = (new Vector3(x, 0, z) - terrain.Transform.Position) / data.Size * (data.HeightResolution - 1);
        var brush = radius / data.Size.X * (data.HeightResolution - 1);
        for (var left = seconds; left > 0; left -= Clock.FrameTime)
        {
            var stroke = depth / data.Size.Y * Math.Min(Clock.FrameTime, left) / seconds;
            Shape(data, (column, row) =>
            {
                var away = Math.Min(new Vector2(column - center.X, row - center.Z).Length() / brush, 1);
                return data.Heights[column, row] - stroke * (1 - away * away) * (1 - away * away);
            });
            yield return 0;
        }
    }

    private static void Shape(TerrainData data, Func<int, int, float> height)
    {
        var heights = new float[data.HeightResolution, data.HeightResolution];
        for (var row = 0; row < data.HeightResolution; row++)
            for (var column = 0; column < data.HeightResolution; column++)
                heights[row, column] = height(column, row);
        data.SetHeights(0, 0, heights);
    }
}
