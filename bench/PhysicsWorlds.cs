namespace Bench;

/// <summary>The landscape that the physics benchmarks share.</summary>
internal static class PhysicsWorlds
{
    public static Terrain Hills()
    {
        const int resolution = 257;
        var data = new TerrainData(resolution) { Size = new Vector3(1024, 40, 1024) };
        var heights = new float[resolution, resolution];
        for (var row = 0; row < resolution; row++)
        {
            for (var column = 0; column < resolution; column++)
            {
                float x = column * 4 - 512, z = row * 4 - 512;
                heights[row, column] = (20 + 12 * MathF.Sin(x * 0.011f) * MathF.Cos(z * 0.013f) + 3 * MathF.Sin(x * 0.05f)) / 40;
            }
        }
        data.SetHeights(0, 0, heights);
        var terrain = new SceneObject("Hills").Add<Terrain>();
        terrain.Data = data;
        terrain.Transform.Position = new Vector3(-512, -20, -512);
        terrain.Object.Add<TerrainCollider>();
        return terrain;
    }

    public static Vector3 Ground(Terrain terrain, Dice dice, float spread = 450)
    {
        var point = new Vector3(dice.Range(-spread, spread), 0, dice.Range(-spread, spread));
        return point with { Y = terrain.HeightAt(point) };
    }

    public static BoxCollider Building(Terrain terrain, Dice dice, Vector3 size)
    {
        var building = new SceneObject("Building");
        building.Transform.Position = Ground(terrain, dice) + Vector3.UnitY * 3;
        var box = building.Add<BoxCollider>();
        box.Size = size;
        return box;
    }
}
