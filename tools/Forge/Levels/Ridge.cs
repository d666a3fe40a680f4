using Game;
using static Game.SpawnPoint.Team;
using static Game.VehicleSpawner.VehicleSpawnType;

namespace Forge.Levels;

/// <summary>
/// Lantern Ridge runs from the south-west to the north-east. On its broad end stand a few houses for a small battle. From there a way leads
/// along the narrowing crest to a summit that is high above everything. To both sides the land falls away into woods and mist.
/// </summary>
public static class Ridge
{
    /// <summary>Place of the summit, seen from the middle of the land; its height is that above the sea.</summary>
    private static readonly Vector3 summit = new(272.7f, 218.66f, 274.73f);
    private const float broad = 135, narrow = 26;

    public static LevelMap Build()
    {
        var level = new LevelMap("Ridge", "valley", 31) { Water = -20, Above = (500, 92) };
        var land = level.Land;
        land.Shape(0, 0, land.Half, (x, z, _) => Rise(x, z));
        level.PaintNature(Woods);

        var camp = level.At(-216, -212, 45);
        camp.Level(66, 58, 14);
        level.At(-62, -196).Level(44, 38, 14);
        level.At(-196, -58).Level(34, 32, 14);
        level.At(-64, -62).Level(40, 36, 14);
        var villageRoad = level.Road(4.5f, Cover.Gravel, (-196, -202), (-130, -214), (-62, -186), (-42, -120), (-58, -72));
        var woodRoad = level.Road(4, Cover.Earth, (-214, -182), (-222, -120), (-190, -62), (-130, -44), (-74, -56));
        var middleRoad = level.Road(4, Cover.Earth, (-196, -194), (-140, -140), (-84, -78));
        var crest = level.Road(3, Cover.Earth, (-56, -46), (-14, -30), (22, 14), (40, 62), (92, 76), (128, 122), (150, 172), (196, 186), (224, 230), (258, 262));
        land.Level(summit.X, summit.Z, 11, 9, summit.Y);
        land.Take(summit.X, summit.Z, 9);

        int[] points = [level.AddPoint("Camp", "11号基地", Blue, -216, -212, 22), level.AddPoint("Houses", "1号指挥所", Red, -62, -196, 20), level.AddPoint("Woods", "5号树林", Neutral, -196, -58, 18), level.AddPoint("Chapel", "4号集合点", Red, -64, -62, 18)];
        foreach (var (a, b) in new[] { (0, 1), (0, 2), (0, 3), (1, 3), (2, 3) })
            level.Join(points[a], points[b]);
        level.AddVehicle(Quad, -232, -196, 45);
        level.AddVehicle(Quad, -44, -206, 300);

        camp.Camp(60, 52);
        level.At(-196, -58, 30).Hut();
        var houses = level.At(-62, -196, 20);
        houses.Build("house-cottage", -14, 10, 160, 9.4f, 6.4f, Cover.Earth).Build("house-town", 13, 12, 210, 10.4f, 8.4f, Cover.Earth).Build("house-ruin", 14, -13, 320, 10.4f, 8.4f, Cover.Earth).Build("house-cottage", -15, -12, 30, 9.4f, 6.4f, Cover.Earth);
        houses.Put("lamp-failing", 2, 8, 180).Put("well", 0, -2, room: 1.6f).Put("crate-large", 6, 4, 20).Put("sandbags", -5, 3, 80).Put("wall-middle", 4, -8, 10).Put("hay", -4, -9, 30, room: 1.6f);
        var chapel = level.At(-64, -62, 225);
        chapel.Build("church", 0, -12, 0, 11, 18, Cover.Earth).Put("lamp-failing", -9, 4, 90).Put("sandbags-bent", 8, 8, 30).Put("wall-low", -8, 12, 80).Put("wall-middle", 10, 0, 90).Put("crate", -3, 8, 10).Put("rock-flat", 3, 14, room: 1.5f);

        foreach (var way in new[] { villageRoad, woodRoad, middleRoad })
            level.CoverAlong(way, 10, way.Length - 10, Places.Roadside);
        level.Fields(44, (x, z) => Aside(x, z) < 0.8f && x + z < -70 && land.SteepnessAt(x, z, 4) < 0.3f);
        // The lanterns that gave the ridge its name.
        for (var metres = 14f; metres < crest.Length - 8; metres += 27)
        {
            var (place, yaw) = crest.At(metres);
            var side = (int)(metres / 27) % 2 * 2 - 1;
            var beside = place + Site.Turned(new(side * 2.9f, 0), yaw);
            level.At(beside.X, beside.Y, yaw + side * 90).Put("lantern", room: 0.6f);
        }
        for (var stone = 0; stone < 9; stone++)
        {
            var at = Site.Turned(new(0, 9.5f), 245 + stone * 36);
            level.At(summit.X + at.X, summit.Z + at.Y, stone * 36).Put("rock-tall", lift: -0.3f, scale: 0.85f + stone * 5 % 4 * 0.12f, room: 1);
        }
        Grow(level);
        level.View(-120, 178, -300, 8, 30);
        level.Light(32, 40, "#ffe4c0", "#b4c2c8", 0.0045f);
        return level;
    }

    private static void Grow(LevelMap level)
    {
        var land = level.Land;
        bool isNear(float x, float z) => MathF.Abs(x - z) < 420 && x + z is > -760 and < 760;
        level.Sow(6.6f, 2, (x, z) => isNear(x, z) ? Woods(x, z) * (1 - Relief.Step(0.75f, 1.1f, land.SteepnessAt(x, z, 3))) : 0, "tree-pine", "tree-pine", "tree-dead", "tree-pine", "tree-birch", "tree-pine");
        level.Sow(24, 2.4f, (x, z) => isNear(x, z) && land.SteepnessAt(x, z) < 0.5f ? 0.5f : 0, "tree-dead", "tree-pine", "tree-dead");
        level.Sow(12, 1, (x, z) => isNear(x, z) ? 0.3f : 0, "bush-juniper", "bush-fern", "bush-round");
        level.Sow(15, 1.8f, (x, z) => isNear(x, z) ? 0.08f + 0.6f * Relief.Step(0.4f, 0.8f, land.SteepnessAt(x, z)) : 0, "rock-round", "rock-flat", "rock-tall", "rock-small");
    }

    /// <summary>Density of the woods: high on the slopes, none on the crest itself.</summary>
    private static float Woods(float x, float z) => 0.95f * Relief.Step(0.05f, 0.4f, Relief.Waves(x / 60, z / 60, 2, 41) * 0.8f + Relief.Step(0.35f, 0.8f, Aside(x, z)) - 0.2f);

    /// <summary>How far a place lies from the crest: 0 on it, 1 at the edge of the high land.</summary>
    private static float Aside(float x, float z)
    {
        var (along, across) = ((x + z) / MathF.Sqrt(2), (x - z) / MathF.Sqrt(2));
        // The crest winds, but both of its ends are straight.
        across += 26 * MathF.Sin(along / 52) * Relief.Step(-60, 20, along) * (1 - Relief.Step(300, 370, along));
        var half = Maths.Lerp(broad, narrow, Relief.Step(-90, 70, along));
        var beyond = MathF.Max(along - 376, -395 - along);
        return new Vector2(across / half, MathF.Max(beyond, 0) / 26).Length();
    }

    private static float Rise(float x, float z)
    {
        var along = (x + z) / MathF.Sqrt(2);
        var crest = Maths.Lerp(152, summit.Y, Relief.Step(-120, 380, along)) + 2.5f * Relief.Waves(x / 46, z / 46, 3, 7);
        var valley = 45 + 26 * Relief.Waves(x / 120, z / 120, 4, 8);
        return Maths.Lerp(crest, valley, Relief.Step(0.85f, 3.2f, MathF.Pow(Aside(x, z), 0.75f)));
    }
}
