/*
 * Builds whole maps from their files and checks that infantry can walk into the houses on them.
 * For each house a list of free places is turned into world positions, and the navigation mesh is
 * asked for the nearest point that is connected with a capture point. A place counts as reached if
 * that point is close by. Failures are collected, so one run names all unreachable rooms of a map.
 */
namespace Game.Tests;

/// <summary>A house that only the player can enter would keep him safe from everybody on foot.</summary>
public sealed class HouseTests : FreshGame
{
    private static readonly Vector3[] cottage = [new(-1, 0.15f, 1.5f), new(2.2f, 0.15f, -1.5f)];
    /// <summary>
    /// The heights 0.15, 3.2 and 6.2 are three floors. The variants in other colours share one
    /// array, so they must keep the same rooms.
    /// </summary>
    private static readonly Vector3[] townHouse = [new(-1, 0.15f, 0), new(3, 0.15f, 1), new(1.5f, 3.2f, -1.5f), new(1, 3.2f, 2), new(0, 6.2f, 0)];

    /// <summary>A free place in each room and on each floor, seen from the middle of the house.</summary>
    private static readonly Dictionary<string, Vector3[]> rooms = new()
    {
        ["house-cottage"] = cottage, ["house-cottage-ochre"] = cottage, ["house-cottage-clay"] = cottage,
        ["house-town"] = townHouse, ["house-town-rose"] = townHouse, ["house-town-sky"] = townHouse, ["house-town-clay"] = townHouse,
        ["house-warehouse"] = [new(3, 0.1f, 0), new(4, 2.77f, 4.7f)], ["house-hut"] = [new(-0.5f, 0.12f, 0)], ["house-ruin"] = [new(-2, 0.15f, 0)],
        ["church"] = [new(0, 0.2f, 0), new(0, 0.2f, -8), new(0.8f, 9.2f, -8.8f)], ["control-tower"] = [new(0, 0.1f, 0), new(0.5f, 7.2f, 0.5f)],
        ["factory"] = [new(0, 0.1f, 3), new(5, 3.37f, 7.7f)], ["hangar"] = [new(0, 0.08f, 0)], ["tower"] = [new(0, 5.25f, 0)], ["tent"] = [new(0, 0, 0)],
    };

    [Theory]
    [InlineData("coast")]
    [InlineData("valley")]
    [InlineData("ridge")]
    public void Soldiers_reach_every_room(string level)
    {
        Content.AddGameFolders();
        var json = File.ReadAllText(Content.Find($"maps/{level}.tvmp")!);
        var map = MapDescriptor.ReadV1(json, MapDescriptor.ParseHeader(json));
        var paths = SmallMap.Build(map, level == "ridge" ? "ridge" : "map").pathfindingManager!;
        // The mesh and its masks have to be set up before the search below can use
        // infantryGraphMask.
        paths.SetupCustomLevelPathfinding();
        paths.SetupGraphMasks();
        // Area tells which parts of the mesh hang together. Without it, a patch of floor inside a
        // house with no way in would pass as reached.
        var area = PathfindingManager.FindClosestNode(Scenes.FindAll<CapturePoint>()[0].Transform.Position, PathfindingBox.Type.Infantry)!.Area;
        var faults = new List<string>();
        // A thing named "house-" without an entry in rooms ends the test with a missing key, so a
        // new house needs its places listed above.
        foreach (var house in map.prefabs.Where(thing => thing.name.StartsWith("house-") || rooms.ContainsKey(thing.name)))
            foreach (var room in rooms[house.name])
            {
                // The place is turned with the house first and moved afterwards; the other way
                // round it would swing about the middle of the map.
                var place = house.transform.position + Vector3.Transform(room, Maths.FromAngles(house.transform.rotation));
                var way = NavWorld.Active!.Nearest(place, new() { GraphMask = PathfindingManager.infantryGraphMask, Area = area }).Position;
                // The floors of a house lie more than 2 m apart, so a point on the wrong floor is
                // too far away to count.
                if (Vector3.Distance(way, place) > 0.9f)
                    faults.Add($"{house.name} at {house.transform.position}: no way to {room}, the nearest ends at {way}");
            }
        Assert.True(faults.Count == 0, string.Join("\n", faults));
    }
}
