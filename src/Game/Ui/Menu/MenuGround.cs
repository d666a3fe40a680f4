namespace Game;

/// <summary>
/// The ground behind the menu: flat around the middle of the world, where the soldiers stand, with a trodden path to the houses. Wooded
/// hills hide where it ends.
/// </summary>
public sealed class MenuGround : Component
{
    private const int SIZE = 256;
    private const float HIGHEST = 64;

    /// <summary>The textures of the grass, the longer grass, the trodden path and the floor of the woods.</summary>
    public List<string> surfaces = [];
    public List<string> trees = [];
    public List<TerrainDetail> details = [];
    /// <summary>Metres from the soldiers to where the hills begin and to where they are highest.</summary>
    public float hillsFrom = 40, hillsTo = 125;

    protected override void OnStarted() => Run(Lay());

    /// <summary>Shapes the land on another thread, so that the menu can answer the player meanwhile.</summary>
    private IEnumerator<Wait> Lay()
    {
        var land = new Landscape(SIZE, surfaces.Count);
        var soldiers = new Vector2(-Transform.Position.X, -Transform.Position.Z);
        var shaping = Task.Run(() => Shape(land, soldiers));
        yield return Wait.Work(shaping);
        var ground = new SceneObject("Ground", Object);
        ground.Transform.Position = Transform.Position - new Vector3(land.Half, 0, land.Half);
        var terrain = ground.Add<Terrain>();
        var data = terrain.Data;
        (data.HeightResolution, data.WeightResolution, data.DetailResolution, data.Size) = (SIZE + 1, SIZE, SIZE, new Vector3(SIZE, HIGHEST, SIZE));
        data.SetDetails(details);
        land.LayOver(data, 0, surfaces, trees, shaping.Result);
        Get<PileTexturer>()!.ApplyDetails(terrain);
    }

    private List<Landscape.Grown> Shape(Landscape land, Vector2 soldiers)
    {
        land.Shape(0, 0, land.Half, (x, z, _) =>
            Relief.Step(hillsFrom, hillsTo, (new Vector2(x, z) - soldiers).Length()) * (20 + 16 * Relief.Waves(x / 50, z / 50, 3)));
        land.Paint(0, 0, 0, land.Half, static (_, _) => 1);
        land.Paint(1, 0, 0, land.Half, static (x, z) => Relief.Step(-0.1f, 0.4f, Relief.Waves(x / 14, z / 14, 2)));
        land.Paint(2, 0, 0, land.Half, (x, z) => 1 - Relief.Step(2.2f, 3.4f, MathF.Abs(x - soldiers.X - WayAt(z - soldiers.Y)) + 0.8f * Relief.At(x / 3, z / 3)));
        land.Paint(3, 0, 0, land.Half, (x, z) => 0.9f * Woods(x, z));
        return [.. land.Sow(new Dice(7), 7, 2, Woods, trees)];

        float Woods(float x, float z) => Relief.Step(3, 7, land.HeightAt(x, z)) * Relief.Step(-0.5f, 0, Relief.Waves(x / 30, z / 30, 2, 5));
        static float WayAt(float z) => 0.3f + 3 * MathF.Sin(z / 11);
    }
}
