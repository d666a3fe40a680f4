/*
 * Supplies the other tests with a map made in code and with the way to build it. Make returns
 * fresh data on each call, so a test may change its copy before it passes it to Build, which runs
 * the constructor through all its steps and returns the assistant of the new level. Heights,
 * positions and the few faulty entries are relied upon by number in the tests, so a change here
 * has to be followed there.
 */
namespace Game.Tests;

/// <summary>A map that is quickly built: a slope with two kinds of ground and one of everything.</summary>
internal static class SmallMap
{
    public const int Size = 512;

    public static MapDescriptorDataV1 Make()
    {
        // Heights belong to the corners of the cells, so there is one more per side than there are
        // weights.
        var heights = new double[Size + 1, Size + 1];
        for (var x = 0; x <= Size; x++)
            for (var z = 0; z <= Size; z++)
                heights[x, z] = (50 + x * 0.07f + MathF.Sin(z * 0.1f)) / 300;
        // The first layer grows from 0 to 511 / 700 = 0.73 along z and the second fills up to 1,
        // so nearly all cells are a blend and errors in rounding can show.
        var weights = new double[Size, Size, 2];
        for (var x = 0; x < Size; x++)
            for (var z = 0; z < Size; z++)
                (weights[x, z, 0], weights[x, z, 1]) = (z / 700f, 1 - z / 700f);
        using var covers = new MemoryStream();
        // An empty list still has to be written in its own format, so that the map carries
        // readable data.
        CoverPointList.Serialize([], covers);
        // Some entries are meant to fail or to be unusual: links to points 5 and -2, a prefab with
        // an unknown id, an owner and a vehicle given as numbers. The water at 47 is below the
        // lowest ground, about 49. No ways are included, so a game started with this map has to
        // find them.
        return new()
        {
            version = 3, name = "Small + \"größer\"",
            capturePoints =
            [
                new() { name = "A", shortName = "1号指挥所", owner = "Blue", transform = new(new(-50, 50, 0), default), spawnPoints = [new() { name = "first", transform = new(new(-52, 51, 3), new(0, 90, 0)) }, new() { type = "Contested", transform = new(new(-40, 51, 3), default) }] },
                new() { name = "B", shortName = "2号公路区", owner = "1", captureRange = 12, captureFloor = 3, captureCeiling = 9, captureRate = 2, protectRange = 44, transform = new(new(50, 60, 0), default) },
            ],
            neighbours = [new() { capturePointA = 0, capturePointB = 1, landConnection = true, oneWay = true }, new() { capturePointA = 0, capturePointB = 5 }, new() { capturePointA = -2, capturePointB = 1 }],
            worldData = new() { waterLevel = 47, serializedVersion = 1 },
            materials = [new() { guid = "grass", name = "Grass", albedoTexture = new(Id("Textures/grass")) }, new() { guid = "sand", name = "Sand", albedoTexture = new(Id("Textures/sand")) }],
            prefabs = [new() { name = "Box", prefab = new(Id("Goods/crate")), transform = new(new(3, 70, 4), new(0, 45, 0), new(2)) }, new() { name = "Nothing", prefab = new(new AssetId("unknown")) }],
            vehicleSpawners = [new() { name = "Car", vehicle = "12", respawn = "Never", spawnTime = 7, spawnHeight = 2, transform = new(new(10, 55, 0), default) }],
            turretSpawners = [new() { turret = "AntiAir", transform = new(new(20, 55, 0), default) }],
            avoidanceBoxes = [new() { name = "Mud", type = "Car", penalty = 3.5f, transform = new(new(0, 50, 30), default, new(8, 4, 6)) }],
            terrain = new()
            {
                size = Size, biome = new(Id("Biomes/coast")), heightmap = new(heights),
                alphamap = new() { resolution = Size, layers = [new() { material = "grass" }, new() { material = "sand" }], data = GridText.Encode(weights) },
            },
            coverPoints = new() { data = UtilsIO.Base64Encode(covers.ToArray()) },
        };
    }

    /// <summary>Builds the map in a scene of its own.</summary>
    public static MapEditorGameAssistant Build(MapDescriptorDataV1 map, string frame = "map")
    {
        // A test may build several maps in a row. The old level goes at once, so that searches in
        // the scene do not find things of both.
        var last = Scenes.Find<MapEditorGameAssistant>();
        if (last)
            last.Object.DestroyNow();
        // The constructor is handed nothing but the map, so the assistant has to be in the scene
        // before construction starts.
        var assistant = Content.Load<Template>("prefabs/levels/" + frame)!.Make().Get<MapEditorGameAssistant>()!;
        var constructor = new GameSceneConstructorV1(map);
        constructor.StartSceneConstruction();
        // The work is done while the steps are enumerated. During that time lateAwake must stay
        // inactive, or its objects would wake in a half-built level.
        foreach (var _ in constructor.ConstructSceneAsync())
            Assert.False(assistant.lateAwake!.IsActive);
        constructor.EndSceneConstruction();
        return assistant;
    }

    /// <summary>
    /// Looks up the id by the path below Content/MapEditor, as in "Goods/crate". Single throws if
    /// the path is missing or listed twice, so a renamed asset is noticed here.
    /// </summary>
    public static AssetId Id(string path) =>
        new(Content.Load<Template>(AssetTable.TABLE_RESOURCE_NAME)!.Get<AssetTableData>()!.entries.Single(entry => entry.path == "Content/MapEditor/" + path).guid);
}
