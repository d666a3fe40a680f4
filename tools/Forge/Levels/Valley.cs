using static Game.SpawnPoint.Team;
using static Game.VehicleSpawner.VehicleSpawnType;

namespace Forge.Levels;

/// <summary>The valley. A lake in the west; the airfield on the flat ground beside it, the factory at the road, woods on the slopes.</summary>
public static class Valley
{
    public static LevelMap Build()
    {
        var level = new LevelMap("Valley", "valley", 23);
        var land = level.Land;
        land.Shape(0, 0, Landscape.Half, (x, z, _) => Rise(x, z));
        Rain.Fall(land, 90_000, 5);
        var west = level.AddPoint("Camp", "11号基地", Blue, -160, -240);
        var hangar = level.AddPoint("Airfield", "3号飞机仓库", Neutral, -70, 20);
        var road = level.AddPoint("Crossroads", "2号公路区", Neutral, 80, -80);
        var east = level.AddPoint("Factory", "1号指挥所", Red, 200, 180);
        level.Join(west, hangar);
        level.Join(west, road);
        level.Join(hangar, road);
        level.Join(hangar, east);
        level.Join(road, east);
        level.PaintNature((x, z) => 0);
        level.AddVehicle(Jeep, -170, -220, 0);
        level.View(-100, 40, -250, 12, 20);
        return level;
    }

    private static float Rise(float x, float z)
    {
        var shore = x + 250 + 30 * Noise.Waves(z / 90, 0, 2);
        if (shore < 0)
            return -9 * (1 - MathF.Exp(shore / 40));
        var walls = MathF.Max(Noise.Step(240, 460, MathF.Abs(z)), Noise.Step(250, 460, x));
        return 6 * (1 - MathF.Exp(-shore / 50)) + 3 * Noise.Waves(x / 70, z / 70, 3) * Noise.Step(20, 100, shore) + walls * (80 + 40 * Noise.Waves(x / 80, z / 80, 4, 8));
    }
}
