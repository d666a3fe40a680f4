/*
 * Derives a normal map from the terrain's heights once, at the start, and hands it to the
 * terrain's material. Without a loadable material the map is only kept in <c>normalMap</c>.
 */
namespace Game;

/// <summary>
/// Gives the ground's material a normal map of its slopes, "_Normalmap", for shaders that ask for one. The game's own shaders need none.
/// </summary>
[ForAuthors("Looks")]
public sealed class TerrainNormalmapGenerator : Component
{
    [State] public Texture? normalMap;

    public void GenerateAndApply()
    {
        var terrain = Need<Terrain>();
        var (data, heights) = (terrain.Data, terrain.Data.Heights);
        // One less than the height samples, so that x + 1 and z + 1 stay in the grid.
        var size = heights.Resolution - 1;
        var (stepX, stepZ) = (data.Size.X / heights.Resolution * 2, data.Size.Z / heights.Resolution * 2);
        normalMap = new Texture(size, size) { Name = "normals", Repeats = false, HasSmallCopies = false };
        for (var z = 0; z < size; z++)
            for (var x = 0; x < size; x++)
            {
                var riseX = (heights[x + 1, z] - heights[Math.Max(x - 1, 0), z]) * data.Size.Y;
                var riseZ = (heights[x, z + 1] - heights[x, Math.Max(z - 1, 0)]) * data.Size.Y;
                // This is (-riseX / stepX, 1, -riseZ / stepZ) times stepX * stepZ, a factor that
                // normalizing removes.
                var normal = new Vector3(-stepZ * riseX, stepX * stepZ, -stepX * riseZ).Normalized();
                // X and Z move from -1..1 to 0..1, while Y is positive already: flat ground gives
                // (0.5, 0.5, 1).
                normalMap[x, z] = new Color(normal.X * 0.5f + 0.5f, normal.Z * 0.5f + 0.5f, normal.Y, 1);
            }
        normalMap.Changed();
        if (terrain.Material.Length == 0 || Content.Load<Material>(terrain.Material) is not { } material)
            return;
        Originals.Remember(material);
        material.SetTexture("_Normalmap", normalMap);
    }

    protected override void OnStarted() => GenerateAndApply();
}
