/*
 * Builds small maps into a running game and checks that what the map data says is found in the
 * scene. Most tests take the map from SmallMap.Make, change the part in question and hand it to
 * SmallMap.Build, so their expected numbers follow from the values written there. Two tests save
 * the map to disk instead and start the game with it from the command line, which also covers
 * finding the ways and playing. Messages gathered in the log are part of what is checked.
 */
namespace Game.Tests;

public sealed class MapConstructionTests : FreshGame
{
    public MapConstructionTests() => Content.AddGameFolders();

    [Fact]
    public void Everything_in_the_file_is_in_the_level()
    {
        // The map contains entries that cannot be built, namely links to unknown points and an
        // unknown prefab. They must be left out with a message while the rest is still built.
        var assistant = SmallMap.Build(SmallMap.Make());

        var points = Scenes.FindAll<CapturePoint>();
        // The file gives the owner of A by name and that of B as the number "1"; both forms must
        // be understood.
        Assert.Equal([("A", SpawnPoint.Team.Blue, 1, 1), ("B", SpawnPoint.Team.Red, 0, 0)],
            points.Select(point => (point.Name, point.defaultOwner, Places(point.spawnpointContainer), Places(point.contestedSpawnpointContainer))));
        Assert.Equal((12f, 3f, 9f, 2f, 44f, "2号公路区"), (points[1].captureRange, points[1].captureFloor, points[1].captureCeiling, points[1].captureRate, points[1].protectRange, points[1].shortName));
        // Of the three links in the file, one names point 5 and one point -2. Both are dropped,
        // with one message each, so a single link and two log lines remain.
        var link = Assert.Single(assistant.neighbourManager!.neighbors);
        Assert.True(link is { landConnection: true, waterConnection: false, oneWay: true } && link.a == points[0] && link.b == points[1]);
        Assert.Equal(2, logged.Count(line => line.Contains("Only 2 capture points are known")));

        var vehicle = Assert.Single(Scenes.FindAll<VehicleSpawner>());
        // The type comes from the number "12" in the file. The height is 55 from the transform
        // plus a spawnHeight of 2.
        Assert.Equal((VehicleSpawner.VehicleSpawnType.VU136ZUZ_Tolvan, VehicleSpawner.RespawnType.Never, 7f, new Vector3(10, 57, 0)), (vehicle.typeToSpawn, vehicle.respawnType, vehicle.spawnTime, vehicle.Transform.Position));
        Assert.Equal(TurretSpawner.TurretSpawnType.AntiAir, Assert.Single(Scenes.FindAll<TurretSpawner>()).typeToSpawn);
        var box = Assert.Single(Scenes.FindAll<AvoidanceBox>());
        // The penalty of 3.5 in the file becomes 350 in whole numbers.
        Assert.Equal((false, PathfindingBox.Type.Car, 350u, false), (box.applyToAllTypes, box.type, box.penalty, box.unwalkable));

        var crate = Scenes.FindObject("Box")!;
        Assert.Equal((new Vector3(3, 70, 4), new Vector3(2)), (crate.Transform.Position, crate.Transform.LocalScale));
        Assert.Single(logged, line => line.Contains("Prefab is missing: unknown"));
        Assert.Equal(47, WaterLevel.GetHeight());
        var ground = assistant.biomeContainer!.GetTerrain();
        // The land's corner is at -256, so world (0, 44) is sample x = 256, z = 300. SmallMap's
        // formula gives 50 + 17.92 + sin(30) there, about 66.9, and would give another height if
        // the axes were swapped.
        Assert.Equal(50 + 256 * 0.07f + MathF.Sin(30), ground.HeightAt(new Vector3(0, 0, 300 - 256)), 2);
        // The ray meets the top of the crate: it stands at 70, and at a scale of 2 it reaches up
        // to 72. This shows that the collider has been scaled as well.
        Assert.True(Physics.Raycast(new Vector3(3, 99, 4), -Vector3.UnitY, out var hit) && MathF.Abs(hit.Point.Y - 72) < 0.01f);

        // A point without places may have no container at all, which counts as 0.
        static int Places(Transform? container) => container ? container.Children.Count : 0;
    }

    [Theory]
    [InlineData(1, 0, true)]
    [InlineData(2, 0, false)]
    [InlineData(3, 1, false)]
    public void Older_versions_keep_their_meaning(int version, int red, bool turnsWithTemplate)
    {
        var map = SmallMap.Make();
        // Version 1 combines the placed transform with that of the template, later ones replace
        // it. The sunlight of the file counts from version 3 on.
        map.version = version;
        map.timeOfDay = new() { sunlight = new(new Color(1, 0, 0)), serializedVersion = 1 };
        // As a template that lies on its side.
        var crate = AssetTable.GetPrefab(map.prefabs[0].prefab.ToId()).sceneObject!;
        // This changes the template itself, so it has to happen before the map is built from it.
        crate.Transform.LocalAngles = new Vector3(90, 0, 0);
        crate.Transform.LocalScale = new Vector3(3);
        var assistant = SmallMap.Build(map);
        Assert.Equal(red == 1, assistant.timeOfDay!.GetSunlight()!.Color == new Color(1, 0, 0));
        var placed = Scenes.FindObject("Box")!.Transform;
        // In version 1 the map's scale of 2 multiplies the template's 3 to 6. The template's
        // quarter turn about x also makes the box look straight down, so Forward.Y is -1; the
        // map's own turn of 45 degrees about y leaves it at 0.
        Assert.Equal(turnsWithTemplate ? 6 : 2, placed.LocalScale.X);
        Assert.Equal(turnsWithTemplate ? -1 : 0, placed.Forward.Y, 3);
    }

    [Theory]
    [InlineData(5, false)]
    [InlineData(6, true)]
    public void Meshes_of_many_copies_are_merged(int copies, bool merged)
    {
        var map = SmallMap.Make();
        // The copies stand 3 units apart along x, so six of them reach from 0 to 15, and six is
        // the smallest number that is merged.
        map.prefabs = [.. Enumerable.Range(0, copies).Select(i => new PrefabObjectDataV1 { name = "Box", prefab = map.prefabs[0].prefab, transform = new(new(i * 3, 70, 0), default, Vector3.One) })];
        SmallMap.Build(map);
        Assert.Equal(merged ? 1 : 0, Scenes.FindAll<Renderer>().Count(renderer => renderer.Enabled && renderer.Name == "Combined mesh"));
        // Merging may join only what is drawn: the ray must still hit one collider per copy. It
        // runs from x = -5 to 25 at a height of 70.5, and the slope stays below that, with about
        // 70.1 at the far end.
        Assert.Equal(copies, Physics.RaycastAll(new Ray(new(-5, 70.5f, 0), Vector3.UnitX), new RayHit[99], 30));
    }

    [Fact]
    public void Placed_things_have_the_settings_that_the_map_gives_them()
    {
        var map = SmallMap.Make();
        map.prefabs =
        [
            new()
            {
                name = "Lantern", prefab = new(SmallMap.Id("Special/light")), transform = new(new(3, 70, 4), default, Vector3.One),
                properties = [new() { key = "color", value = """{"r":1,"g":0.5,"b":0,"a":1}""" }, new() { key = "range", value = "25.5" }, new() { key = "intensity", value = "bright" }, new() { key = "Enabled", value = "False" }, new() { key = "gone", value = "1" }],
            },
            new()
            {
                name = "Surf", prefab = new(SmallMap.Id("Special/sound")), transform = new(new(3, 70, 4), default, Vector3.One),
                properties = [new() { key = "audioClip", value = SmallMap.Id("Sounds/sea").ToString() }, new() { key = "volume", value = "0.25" }],
            },
        ];
        SmallMap.Build(map);
        var light = Scenes.FindObject("Lantern")!.Get<Light>()!;
        // "bright" is no number, so the intensity keeps its 1, and the unknown key "gone" does no
        // harm.
        Assert.Equal((LightType.Point, new Color(1, 0.5f, 0), 25.5f, 1f), (light.Type, light.Color, light.Range, light.Intensity));
        // The value "False" for "Enabled" must not switch the component off.
        Assert.True(Scenes.FindObject("Lantern")!.Get<MeLight>()!.Enabled);
        var surf = Scenes.FindObject("Surf")!.Get<AudioSource>()!;
        Assert.Equal((Content.Load<AudioClip>("sounds/nature/sea-loop"), 0.25f, true), (surf.Clip, surf.Volume, surf.Loop));
        // The components that carry the settings must be gone once the map is built.
        Assert.Empty(Scenes.FindAll<GoPropertyProvider>());
    }

    [Fact]
    public void A_map_from_outside_is_played_from_the_command_line()
    {
        var file = Path.Combine(UserFiles.Folder, "from-outside", "small.tvmp");
        MapDescriptor.Save(file, SmallMap.Make());
        Startup.Launch("-custommap " + file);
        Play(3);
        Assert.Equal(("MapEditor-GameScene", true, 2), (Scenes.Active.Name, GameManager.IsInCustomLevel() && GameManager.instance.ingame, ActorManager.instance.spawnPoints.Length));
        // It came without ways, so they were found on the spot.
        Assert.NotNull(PathfindingManager.FindClosestNode(new(-50, 50, 0), PathfindingBox.Type.Infantry));
        Assert.Single(Scenes.Loaded);
    }

    /// <summary>The ways are found after all has been placed; nobody may be forgotten meanwhile, or known twice.</summary>
    [Fact]
    public void What_stands_on_a_map_without_ways_is_known_and_a_bot_climbs_its_ladder()
    {
        Content.AddGameFolders();
        var map = SmallMap.Make();
        // The tower stands at x = -30, z = -40, which is sample 226, 216 of the land. SmallMap's
        // formula gives the height there, so the foot of the ladder is on the ground.
        var ground = 50 + 226 * 0.07f + MathF.Sin(21.6f);
        map.prefabs.Add(new() { name = "Tower", prefab = new(SmallMap.Id("Buildings/tower")), transform = new(new(-30, ground, -40), default, Vector3.One) });
        map.prefabs.Add(new() { name = "Fire", prefab = new(SmallMap.Id("Goods/campfire")), transform = new(new(-60, ground, -60), default, Vector3.One) });
        var file = Path.Combine(UserFiles.Folder, "from-outside", "tower.tvmp");
        MapDescriptor.Save(file, map);
        Startup.Launch("-custommap " + file);
        Play(4);
        Assert.Single(ActorManager.instance.damageZones);
        var ladder = Assert.Single(ActorManager.instance.ladders);
        // A top node shows that the ladder has been tied to the ways, without which no path could
        // lead up.
        Assert.NotNull(ladder.topNode);

        var bot = ActorManager.CreateAIActor(0);
        bot.SpawnAt(ladder.GetBottomExitPosition() - 6 * Vector3.UnitZ, Quaternion.Identity);
        var top = ladder.GetTopExitPosition();
        // Gives the bot at most 1800 frames of 1/60 s, thus 30 seconds, and stops early once it is
        // within half a unit of the top. The goal is set again before each frame.
        for (var frames = 0; frames < 1800 && bot.Position().Y < top.Y - 0.5f; frames++)
        {
            ((AiActorController)bot.controller).Goto(top);
            Play(1 / 60f);
        }
        Assert.Equal(top.Y, bot.Position().Y, 1f);
    }
}
