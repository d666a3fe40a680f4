/*
 * Builds the game's own levels from their map files and checks that a battle can be fought on
 * them: points, links, ways, cover and room for vehicles. The ways are asked through NavWorld and
 * PathfindingManager, where two places count as connected if their nearest nodes have the same
 * area. Tests that go over many places gather their faults in a list and assert at the end, so one
 * run names all the places to be mended. The last test loads whole scenes and looks only at the
 * bounds of the battle.
 */
namespace Game.Tests;

/// <summary>What a match needs of the game's own levels.</summary>
public sealed class OwnLevelsTests : FreshGame
{
    /// <summary>
    /// The short names a capture point may have. A level uses eight of these ten.
    /// </summary>
    private static readonly string[] labelled = ["11号基地", "2号公路区", "10号码头", "6号森林小屋", "4号码头", "1号指挥所", "3号飞机仓库", "5号树林", "4号集合点", "9号码头"];

    [Theory]
    [InlineData("maps/coast.tvmp")]
    [InlineData("maps/valley.tvmp")]
    public void Each_level_has_all_that_a_battle_needs(string file)
    {
        Content.AddGameFolders();
        var json = File.ReadAllText(Content.Find(file)!);
        var assistant = SmallMap.Build(MapDescriptor.ReadV1(json, MapDescriptor.ParseHeader(json)));
        // Problems during construction are only logged, so a level with a broken entry would still
        // be built; this is where it fails.
        Assert.DoesNotContain(logged, line => line.StartsWith("Error") || line.StartsWith("Warning"));

        var points = Scenes.FindAll<CapturePoint>();
        Assert.Equal(8, points.Count);
        // Intersect drops duplicates, so the count reaches 8 only if the names are all known and
        // no two points share one.
        Assert.Equal(8, points.Select(point => point.shortName).Intersect(labelled).Count());
        Assert.All(points, point => Assert.True(point.spawnpointContainer!.Children.Count >= 11 && point.contestedSpawnpointContainer!.Children.Count == 8, point.Name));
        Assert.All(points, point => Assert.NotEmpty(point.EnemiesSpawnpoints));
        var links = assistant.neighbourManager!.neighbors;
        Assert.Contains(links, link => link is { landConnection: true, waterConnection: false });
        Assert.Contains(links, link => link is { landConnection: false, waterConnection: true });
        Assert.Contains(links, link => link.oneWay);
        Assert.NotEmpty(Scenes.FindAll<Ladder>());

        var paths = NavWorld.Active!;
        // Comes before the queries below, which pass the masks for infantry and cars to the
        // search.
        assistant.pathfindingManager!.SetupGraphMasks();
        foreach (var type in new[] { PathfindingBox.Type.Infantry, PathfindingBox.Type.Car })
            Assert.DoesNotContain(points, point => AreaOf(point, type) != AreaOf(points[0], type));
        // Requires at least one boat, and that all boats lie on the same connected water.
        Assert.Single(Scenes.FindAll<VehicleSpawner>().Where(spawner => spawner.typeToSpawn is VehicleSpawner.VehicleSpawnType.Rhib or VehicleSpawner.VehicleSpawnType.AttackBoat)
            .Select(boat => AreaOf(boat, PathfindingBox.Type.Boat)).Distinct());
        // Whoever appears must be able to walk away.
        foreach (var place in points.SelectMany(point => point.spawnpointContainer!.Children.Concat(point.contestedSpawnpointContainer!.Children)))
            Assert.True(Vector3.Distance(paths.Nearest(place.Position, new() { GraphMask = PathfindingManager.infantryGraphMask }).Position, place.Position) < 1.5f, $"{place.Object} at {place.Position}");
        Assert.True(Scenes.FindAll<CoverPoint>().Count > 1000);
        // Nothing stands where a vehicle will, and land vehicles can drive away.
        var found = new Collider[8];
        var faults = new List<string>();
        foreach (var spawner in Scenes.FindAll<VehicleSpawner>())
        {
            var (width, length) = SizeOf(spawner.typeToSpawn);
            // The box takes half sizes. Its middle is 1.2 above the spawner and its half height
            // 0.8, so it covers 0.4 to 2 units and leaves kerbs and bumps in the ground alone.
            var count = Physics.OverlapBox(spawner.Transform.Position + new Vector3(0, 1.2f, 0), new(width / 2, 0.8f, length / 2), spawner.Transform.Rotation, found, mask: 1);
            // Land that rises into the box is no obstacle here; whether a vehicle gets away over
            // it is asked next.
            var blocking = found.Take(count).Where(collider => collider is not TerrainCollider).Select(collider => $"{collider.Object} at {collider.Transform.Position}").ToArray();
            if (blocking.Length > 0)
                faults.Add($"{spawner.typeToSpawn} at {spawner.Transform.Position} stands in {string.Join(", ", blocking)}");
            else if (!spawner.VehiclePrefabIsWatercraft() && !spawner.VehiclePrefabIsAircraft() && paths.Nearest(spawner.Transform.Position, new() { GraphMask = PathfindingManager.carGraphMask }) is var way
                && (way.Node!.Area != AreaOf(points[0], PathfindingBox.Type.Car) || (way.Position - spawner.Transform.Position).ToGround().Length() > 0.5f))
                faults.Add($"{spawner.typeToSpawn} at {spawner.Transform.Position} cannot drive away");
        }
        // A gunner in a closed container is out of everybody's reach, and a mission that asks for him has no end.
        foreach (var gun in Scenes.FindAll<TurretSpawner>().ConvertAll(spawner => spawner.Transform.Position))
            if (Physics.OverlapSphere(gun + 1.4f * Vector3.UnitY, 0.6f, found, mask: 1) > 0)
                faults.Add($"the gun at {gun} stands in {found[0].Object}");
        // The message lists the faults one per line.
        Assert.True(faults.Count == 0, string.Join("\n", faults));

        // If no node is found at all, this throws and fails the test, which is as good as a fault.
        static uint AreaOf(Component thing, PathfindingBox.Type type) => PathfindingManager.FindClosestNode(thing.Transform.Position, type)!.Area;
    }

    /// <summary>Whoever keeps to a road runs into nothing: no house, no rock, no ditch, no parked tank.</summary>
    [Theory]
    [InlineData("coast")]
    [InlineData("valley")]
    public void Roads_are_free(string level)
    {
        // Both limits are distances in space, so a difference in height counts as well as one to
        // the side.
        const float asideOfRoad = 1, parkedBeside = 3;
        Content.AddGameFolders();
        var json = File.ReadAllText(Content.Find($"maps/{level}.tvmp")!);
        SmallMap.Build(MapDescriptor.ReadV1(json, MapDescriptor.ParseHeader(json))).pathfindingManager!.SetupGraphMasks();
        var parked = Scenes.FindAll<VehicleSpawner>().ConvertAll(spawner => spawner.Transform).Concat(Scenes.FindAll<TurretSpawner>().ConvertAll(spawner => spawner.Transform)).ToArray();
        var faults = new List<string>();
        // The course of the roads comes from the level's builder, while land, ways and parked
        // things come from the saved map. If the builder changes and the map is not saved anew,
        // the two no longer match and faults appear here.
        foreach (var road in (level == "coast" ? Forge.Levels.Coast.Build() : Forge.Levels.Valley.Build()).Roads)
            for (var metres = 1f; metres < road.Length; metres++)
            {
                var (x, z) = (road.At(metres).Place.X, road.At(metres).Place.Y);
                // A road gives only x and z, so the height is looked up on the built ground.
                var place = new Vector3(x, DirectedPlayer.GroundAt(x, z), z);
                // On a clear road the nearest way for cars is practically underfoot. A house or a
                // ditch cuts a hole into the ways, and the nearest position moves aside by its
                // size.
                var way = NavWorld.Active!.Nearest(place, new() { GraphMask = PathfindingManager.carGraphMask }).Position;
                if (Vector3.Distance(way, place) > asideOfRoad)
                    faults.Add($"{place}: cars pass {Vector3.Distance(way, place):0.0} m beside it");
                faults.AddRange(parked.Where(one => Vector3.Distance(one.Position, place) < parkedBeside).Select(one => $"{place}: {one.Name} stands on it"));
            }
        Assert.True(faults.Count == 0, string.Join("\n", faults));
    }

    /// <summary>
    /// Room to keep free around a spawner, across and along its direction. Types that are not named
    /// get 10 by 9, the largest area, so a new vehicle is tested too strictly at first rather than
    /// too loosely.
    /// </summary>
    private static (float Width, float Length) SizeOf(VehicleSpawner.VehicleSpawnType type) => type switch
    {
        VehicleSpawner.VehicleSpawnType.Quad => (1.4f, 2.2f),
        VehicleSpawner.VehicleSpawnType.Jeep or VehicleSpawner.VehicleSpawnType.JeepMachineGun => (2.2f, 4.4f),
        VehicleSpawner.VehicleSpawnType.Tank or VehicleSpawner.VehicleSpawnType.Apc => (3.4f, 7),
        VehicleSpawner.VehicleSpawnType.Rhib => (2, 5),
        VehicleSpawner.VehicleSpawnType.AttackBoat => (2.8f, 9),
        VehicleSpawner.VehicleSpawnType.AttackHelicopter or VehicleSpawner.VehicleSpawnType.TransportHelicopter => (3, 11),
        _ => (10, 9),
    };

    [Theory]
    [InlineData("Sence_00")]
    [InlineData("Sence_TPY")]
    public void The_battle_ends_before_the_land_does(string scene)
    {
        Content.AddGameFolders();
        Scenes.Load(scene);
        Loop.Frame(1 / 60.0);
        // The limit must lie between 320 and 340 along x. The corner is tested with both axes at
        // 320, and the point at 500 shows that height does not end the battle there.
        Assert.True(LevelBounds.IsInside(new(320, 45, -320)) && LevelBounds.IsInside(new(0, 500, 0)));
        Assert.False(LevelBounds.IsInside(new(340, 45, 0)));
    }
}
