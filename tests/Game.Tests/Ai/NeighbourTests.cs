/*
 * Checks how links between spawn points become lists of neighbours and connections by land or
 * water. A test describes a level in a short string, Link turns it into neighbours and starts the
 * manager, and the static questions are then answered from what that start worked out. Changes to
 * the points therefore count only if they come before Link, or if LeavePointsOut is called after
 * them.
 */
namespace Game.Tests;

public sealed class NeighbourTests : FreshGame
{
    private readonly SpawnPointNeighborManager manager;
    private readonly SpawnPoint[] points;

    public NeighbourTests()
    {
        manager = new SceneObject("Neighbours").Add<SpawnPointNeighborManager>();
        points = [.. "ABCD".Select(name => new SceneObject($"{name}").Add<SpawnPoint>())];
    }

    /// <summary>Links are written as "AB" for land and water, "ab" for water only, with &gt; at the end for one way.</summary>
    private void Link(string links)
    {
        // "AB>" becomes a link from A to B over land that leads one way. Only the case of the
        // first letter decides about land; Point accepts both cases.
        manager.neighbors = [.. links.Split(' ').Select(link => new SpawnPointNeighborManager.SpawnPointNeighbor
        {
            a = Point(link[0]), b = Point(link[1]), landConnection = char.IsUpper(link[0]), oneWay = link.EndsWith('>'),
        })];
        manager.StartGame();
    }

    private SpawnPoint Point(char name) => points[char.ToUpperInvariant(name) - 'A'];
    private string Names(IEnumerable<SpawnPoint> found) => string.Concat(found.Select(point => point.Name));

    /// <summary>
    /// Land links serve for water as well: in "AB bc" A reaches C by water through one link of each
    /// kind, but not by land. A point is joined with itself even if it has no links.
    /// </summary>
    [Theory]
    [InlineData("AB bc", "AB", true, true)]
    [InlineData("AB bc", "AC", false, true)]
    [InlineData("AB bc", "BC", false, true)]
    [InlineData("AB bc", "AD", false, false)]
    [InlineData("AB bc", "DD", true, true)]
    [InlineData("AB> CB>", "CA", true, true)]       // chains are followed whatever their direction
    [InlineData("ab AB", "AB", false, true)]        // the first link decides
    public void Chains_of_links_join_points(string links, string pair, bool byLand, bool byWater)
    {
        Link(links);
        Assert.Equal((byLand, byWater), (SpawnPointNeighborManager.HasLandConnection(Point(pair[0]), Point(pair[1])), SpawnPointNeighborManager.HasWaterConnection(Point(pair[0]), Point(pair[1]))));
    }

    [Fact]
    public void A_one_way_link_is_left_at_one_end()
    {
        Link("AB> BC");
        var (a, b) = (Point('A'), Point('B'));
        // A one-way link still makes A a neighbour of B in the full list and in the incoming one.
        // It is missing only among the outgoing ones, and by the next check it doesn't count as an
        // air connection of B either.
        Assert.Equal(("B", "B", ""), (Names(a.allNeighbors), Names(a.outgoingNeighbors), Names(a.incomingNeighbors)));
        Assert.Equal(("AC", "C", "AC"), (Names(b.allNeighbors), Names(b.outgoingNeighbors), Names(b.incomingNeighbors)));
        Assert.Equal((1, 1), (a.nAirConnections, b.nAirConnections));
        Assert.Null(SpawnPointNeighborManager.GetNeighborInfo(b, a));
        Assert.NotNull(SpawnPointNeighborManager.GetNeighborInfo(a, b));
    }

    [Fact]
    public void Who_is_switched_off_joins_nobody()
    {
        Point('B').Enabled = false;
        Link("AB BC");
        Assert.Empty(Point('A').allNeighbors);
        Assert.False(SpawnPointNeighborManager.HasLandConnection(Point('A'), Point('C')));
        Assert.Equal("B", Names(SpawnPointNeighborManager.GetNeighborsIncludeDisabled(Point('A'))));
        Assert.Empty(SpawnPointNeighborManager.GetActiveNeighbors(Point('A')));
    }

    [Theory]
    [InlineData("AB BC CD", "B", "CD")]             // who stood behind it is reached all the same
    [InlineData("AB BC CD", "BC", "D")]
    [InlineData("AB BC AC CD", "B", "CD")]          // another way is left
    [InlineData("AB BC ac", "B", "C")]              // they were neighbours by water alone
    [InlineData("AB CD", "D", "B")]                 // what the level does not join stays apart
    public void Who_is_put_out_of_play_tears_no_level_apart(string links, string left, string reached)
    {
        // Squares give 0, 1, 4 and 9, so no two pairs are equally far apart and the nearest point
        // is never a matter of chance.
        for (var i = 0; i < points.Length; i++)
            points[i].Transform.Position = new Vector3(i * i, 0, 0);
        Link(links);
        // The links were built with everybody present. The points go only now, so the manager has
        // to mend chains that are already there.
        foreach (var name in left)
            Point(name).Object.SetActive(false);
        manager.LeavePointsOut();
        Assert.Equal(reached, Names(points.Where(point => point != Point('A') && SpawnPointNeighborManager.HasLandConnection(Point('A'), point))));
        // From A the way must go straight to the first point that is left. Distinct allows for a
        // second link to it, as when A and C were joined before B went.
        Assert.Equal(reached[..1], Names(Point('A').outgoingNeighbors.Distinct()));
    }

    [Fact]
    public void Points_that_came_later_are_joined_with_nobody()
    {
        Link("AB");
        var late = new SceneObject("late").Add<SpawnPoint>();
        Assert.False(SpawnPointNeighborManager.HasLandConnection(Point('A'), late));
        // Null stands for no particular place and counts as joined by land with anything, even
        // with a point the manager has not met.
        Assert.True(SpawnPointNeighborManager.HasLandConnection(null, late));
    }
}
