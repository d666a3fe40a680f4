/*
 * Builds small levels, scans them and compares the path found with the one expected. Names hands
 * the keys of the table to Leads, which looks up the row, runs its builder on a new fixture, and
 * only then scans, because Scan reads the shapes and adds the links. A further test turns the grid
 * under one house in steps of 10 degrees and compares area numbers instead of paths.
 */
namespace Engine.Tests;

/// <summary>Small worlds, each with one thing that a walker can or cannot do.</summary>
public sealed class SmallWorldTests
{
    /// <summary>
    /// These must stand above the table: static initialisers run in the order of the text, and the
    /// rows would otherwise copy zero vectors.
    /// </summary>
    private static readonly Vector3 west = new(2, 0, 10), east = new(38, 0, 10);

    /// <summary>For each level: how it is built, where the path begins and ends, and its bends; null when there is no path.</summary>
    private static readonly Dictionary<string, (Action<NavFixture> Build, Vector3 From, Vector3 To, Vector3[]? Bends)> worlds = new()
    {
        ["open ground over tile seams"] = (level => level.Ground(0, 0, 40, 40), new(2, 0, 3), new(38, 0, 37), []),
        ["round a wall that crosses a seam"] = (level => level.Ground(0, 0, 40, 40).Box(15, 0, -1, 17, 3, 25), west, east, [new(14.5f, 0, 25.3f), new(16, 0, 25.5f), new(17.5f, 0, 25.3f)]),
        ["up a slope of 40 degrees"] = (level => level.Ground(0, 0, 15, 20).Ramp(15, 0, 18.6f, 3, 0, 20).Ground(18.6f, 0, 40, 20, 3), west, east with { Y = 3 }, []),
        ["not up a slope of 50 degrees"] = (level => level.Ground(0, 0, 15, 20).Ramp(15, 0, 17.5f, 3, 0, 20).Ground(17.5f, 0, 40, 20, 3), west, east with { Y = 3 }, null),
        ["up a step of 45 cm"] = (level => level.Ground(0, 0, 20, 20).Ground(20, 0, 40, 20, 0.45f), west, east, []),
        ["not up a step of 55 cm"] = (level => level.Ground(0, 0, 20, 20).Ground(20, 0, 40, 20, 0.55f), west, east, null),
        ["over a crack"] = (level => level.Ground(0, 0, 20, 20).Ground(20.1f, 0, 40, 20), west, east, []),
        ["not over a gap"] = (level => level.Ground(0, 0, 20, 20).Ground(21, 0, 40, 20), west, east, null),
        ["through a doorway"] = (level => level.Ground(0, 0, 40, 20).Box(20, 0, 0, 20.5f, 3, 4).Box(20, 0, 5.6f, 20.5f, 3, 20), west, east, [new(19.6f, 0, 5), new(20.9f, 0, 5)]),
        ["not through a doorway narrower than the walker"] = (level => level.Ground(0, 0, 40, 20).Box(20, 0, 0, 20.5f, 3, 4).Box(20, 0, 4.7f, 20.5f, 3, 20), west, east, null),
        ["not under a ceiling that is too low"] = (level => level.Ground(0, 0, 40, 20).Box(18, 1.8f, 0, 22, 3, 20), west, east, null),
        ["over a bridge"] = (BuildBridge, new(2, 0, 20), new(38, 0, 20), []),
        ["along the road below the bridge"] = (BuildBridge, new(20, 0, 2), new(20, 0, 38), []),
        ["from the bridge to the road below it"] = (BuildBridge, new(20, 4, 20), new(20, 0, 20), [new(12, 4, 19.2f), new(5, 0.5f, 18.3f), new(8.3f, 0, 17.5f)]),
        ["down from a roof by a one-way link"] = (BuildRoof, new(20, 4, 20), west, [new(17, 4, 20), new(14, 0, 20)]),
        ["not up to the roof by the same link"] = (BuildRoof, west, new(20, 4, 20), null),
        ["by ferry to the other island"] = (level => level.Ground(0, 0, 12, 20).Ground(28, 0, 40, 20).Link(new(12, 0, 5), new(28, 0, 5)), west, east, [new(12, 0, 5), new(28, 0, 5)]),
    };

    public static TheoryData<string> Names => [.. worlds.Keys];

    [Theory, MemberData(nameof(Names))]
    public void Leads(string name)
    {
        var (build, from, to, bends) = worlds[name];
        var level = new NavFixture();
        build(level);
        level.Scan();
        var path = level.Find(from, to);

        // Null and an empty array differ: null expects no path, and an empty array a path without
        // bends.
        Assert.Equal(bends is not null, path.Found);
        if (bends is null)
            return;
        Vector3[] expected = [from, .. bends, to];
        var given = $"{string.Join(" ", path.Points)} instead of {string.Join(" ", expected)}";
        Assert.True(expected.All(point => path.Points.Any(other => Vector3.Distance(point, other) < 0.9f)), given);
        // The check above finds missing bends, this one finds surplus points. On a straight way
        // from x 2 to 38, a stray point at x 20 would pass the first and fail here, as it is 18
        // from either end.
        Assert.True(path.Points.All(point => expected.Any(other => Vector3.Distance(point, other) < 0.9f)), given);
    }

    /// <summary>
    /// Where a storey begins above another, the cells of the grid have a stepped border, unless the grid happens to lie along the house.
    /// </summary>
    [Fact]
    public void Narrow_stairs_lead_up_however_they_lie_on_the_grid()
    {
        var faults = new List<string>();
        for (var yaw = 0; yaw < 360; yaw += 10)
        {
            // The stairs are 1.6 wide, and a radius of 0.4 on both sides leaves 0.8, little more
            // than three cells of 0.25, so a stepped border can easily close them.
            var level = new NavFixture().Ground(0, 0, 40, 40).Ramp(16, 0, 20, 3, 19, 20.6f).Box(20, 2.8f, 16, 26, 3, 20.6f)
                .Scan(NavFixture.Settings with { Euler = new(0, yaw, 0) });
            // Nodes in one area are connected, so equal numbers show that the stairs join ground
            // and storey without a search. Failing angles are gathered, so that one run names them
            // all.
            if (level.World.Nearest(new(14, 0, 20), new()).Node!.Area != level.World.Nearest(new(24, 3, 18), new()).Node!.Area)
                faults.Add($"{yaw}°");
        }
        Assert.Empty(faults);
    }

    /// <summary>
    /// The deck is 0.3 thick with its underside at 3.7, which leaves room for the road. The ramps
    /// rise 4 over 8, about 27 degrees.
    /// </summary>
    private static void BuildBridge(NavFixture level) => level.Ground(0, 0, 40, 40)
        .Ramp(4, 0, 12, 4, 18, 22).Box(12, 3.7f, 18, 28, 4, 22).Ramp(28, 4, 36, 0, 18, 22);

    /// <summary>
    /// The block's sides are upright and no ramp touches it, so the one-way link is the only join
    /// between roof and ground.
    /// </summary>
    private static void BuildRoof(NavFixture level) => level.Ground(0, 0, 40, 40).Box(16, 0, 16, 24, 4, 24).Link(new(17, 4, 20), new(14, 0, 20), oneWay: true);
}
