using Game;
using static Game.SpawnPoint.Team;
using static Game.VehicleSpawner.VehicleSpawnType;

namespace Forge.Levels;

/// <summary>
/// The coast. Sea in the south; a creek runs from the harbour inland and divides the land, two bridges cross it. The village lies in the
/// middle, the hill with the mast above it looks into every street. Blue comes from the camp in the west, Red from the eastern docks.
/// </summary>
public static class Coast
{
    private static readonly Curve shore = Curve.Through(new(-512, -215), new(-400, -200), new(-300, -178), new(-235, -150), new(-180, -172), new(-120, -150), new(-50, -128),
        new(20, -112), new(95, -108), new(150, -118), new(205, -165), new(265, -218), new(320, -200), new(400, -175), new(512, -190));

    public static LevelMap Build()
    {
        var level = new LevelMap("Coast", "coast", 11);
        var land = level.Land;
        var creek = new Way((152, -150), (158, -90), (148, -30), (160, 30), (176, 85), (165, 135));
        var gully = new Way((165, 135), (150, 190), (170, 250), (150, 340));
        land.Shape(0, 0, Landscape.Half, (x, z, _) => Rise(x, z));
        Rain.Fall(land, 90_000, 3);
        Carve(land, gully, 2, 16, 7);
        Carve(land, creek, 5.5f, 11, 30);

        var camp = level.AddPoint("Western camp", "11号基地", Blue, -262, 40);
        var pier = level.AddPoint("Fishing pier", "4号码头", Neutral, -176, -128);
        var mast = level.AddPoint("Radio hill", "4号集合点", Neutral, -108, 128);
        var village = level.AddPoint("Village", "1号指挥所", Neutral, 22, 18);
        var harbour = level.AddPoint("Harbour", "10号码头", Neutral, 62, -84);
        var bridge = level.AddPoint("Bridge road", "2号公路区", Neutral, 190, 42);
        var hut = level.AddPoint("Forest hut", "6号森林小屋", Neutral, 72, 196);
        var docks = level.AddPoint("Eastern docks", "9号码头", Red, 272, -118);
        level.Join(camp, pier);
        level.Join(camp, mast);
        level.Join(pier, village);
        level.Join(pier, harbour, water: true);
        level.Join(mast, village);
        level.Join(mast, hut);
        level.Join(village, harbour);
        level.Join(village, bridge);
        level.Join(village, hut);
        level.Join(harbour, bridge);
        level.Join(hut, bridge);
        level.Join(bridge, docks);
        level.Join(harbour, docks, land: false, water: true);

        level.PaintNature((x, z) => Woods(x, z));
        level.AddVehicle(Jeep, -280, 22, 90);
        level.AddVehicle(Jeep, 285, -100, 270);
        level.View(-210, 46, -190, 12, 48);
        level.Sow(9, 2.2f, Woods, "tree-pine", "tree-pine", "tree-oak", "tree-birch");
        return level;
    }

    private static float Woods(float x, float z) => 0.9f * Noise.Step(-0.05f, 0.4f, Noise.Waves(x / 80, z / 80, 2, 77) + Noise.Step(80, 240, z) * 0.7f - 0.35f);

    private static float Rise(float x, float z)
    {
        var inland = z - shore.At(x);
        if (inland < 0)
            return -13 * (1 - MathF.Exp(inland / 55)) + Noise.At(x / 30, z / 30) * 0.4f * Noise.Step(0, 30, -inland);
        var height = 6.5f * (1 - MathF.Exp(-inland / 55)) + Noise.Step(20, 120, inland) * (2.2f * Noise.Waves(x / 60, z / 60, 3) + 1.5f);
        height += Hill(x + 112, z - 138, 150, 46);
        height += Hill(x - 60, z - 235, 150, 17);
        height += Hill(x - 262, z - 110, 130, 14);
        var edge = MathF.Max(Noise.Step(270, 470, z), MathF.Max(Noise.Step(310, 480, -x), Noise.Step(325, 480, x)) * Noise.Step(30, 160, inland));
        return height + edge * (62 + 40 * Noise.Waves(x / 75, z / 75, 4, 21));
    }

    /// <summary>A hill with a broad top and uneven flanks.</summary>
    private static float Hill(float x, float z, float radius, float height)
    {
        var away = new Vector2(x, z).Length() / radius * (1 + 0.22f * Noise.Waves(x / 45, z / 45, 2, 31));
        return height * (1 - Noise.Step(0.1f, 1, away));
    }

    private static void Carve(Landscape land, Way way, float half, float bank, float depth)
    {
        var near = way.Near(half + bank);
        land.Shape(0, 0, Landscape.Half, (x, z, old) => near.TryGetValue(((int)x, (int)z), out var at)
            ? MathF.Min(old, MathF.Max(old - depth, -1.9f) + (old - MathF.Max(old - depth, -1.9f)) * Noise.Step(half, half + bank, at.Distance)) : old);
    }
}
