/*
 * Shows what turns a path search from the shorter of two ways round a box to the longer one. Both
 * ends lie at z 21 beside a box that spans 10 to 30, so the north saves a little. The tests change
 * nodes through ForEachNorthern, or settings of the requester, and then ask for a path again.
 * xUnit makes a new instance for each test, so changes add up within a test but not beyond it.
 */
namespace Engine.Tests;

/// <summary>Two ways round a long house, the northern one a little shorter: who takes which, and why.</summary>
public sealed class CostTests
{
    private const int mud = 5;
    private static readonly Vector3 west = new(4, 0, 21), east = new(36, 0, 21);
    private readonly NavFixture level = new NavFixture().Ground(0, 0, 40, 40).Box(10, 0, 10, 30, 3, 30).Scan();

    /// <summary>
    /// The southern way has its greatest z at the ends, 21, and the northern one has to pass the
    /// box's edge at 30, so 29 tells them apart.
    /// </summary>
    private bool GoesNorth() => level.Find(west, east).Points.Max(point => point.Z) > 29;

    private void ForEachNorthern(Action<NavNode> change) => level.Graph.Walk(node =>
    {
        if (node.Position.Z > 30 && node.Position.X is > 12 and < 28)
            change(node);
        return true;
    });

    [Fact]
    public void The_shorter_way_is_taken() => Assert.True(GoesNorth());

    [Fact]
    public void Penalties_of_nodes_and_tags_lead_round()
    {
        ForEachNorthern(node => node.Penalty = 10000);
        Assert.False(GoesNorth());
        ForEachNorthern(node => (node.Penalty, node.Tag) = (0, mud));
        Assert.True(GoesNorth());
        level.Requester.TagPenalty[mud] = 10000;
        Assert.False(GoesNorth());
        level.Requester.TagPenalty[mud] = 0;
        // The price went back to 0 first, so only the mask, with bit 5 cleared, can keep the
        // walker off the mud now.
        level.Requester.TagMask = ~(1 << mud);
        Assert.False(GoesNorth());
    }

    [Fact]
    public void Unwalkable_nodes_are_left_out_and_can_come_back()
    {
        ForEachNorthern(node => node.Walkable = false);
        Assert.False(GoesNorth());
        ForEachNorthern(node => node.Walkable = true);
        Assert.True(GoesNorth());
    }

    [Fact]
    public void Who_avoids_the_last_way_takes_turns()
    {
        level.Requester.Spread = new PreviousPathPenalty { Penalty = 3000 };
        Assert.Equal([true, false, true, false], [GoesNorth(), GoesNorth(), GoesNorth(), GoesNorth()]);
    }

    [Fact]
    public void A_broad_walker_keeps_away_from_corners()
    {
        var closest = Closest();
        level.Requester.Radius.Enabled = true;
        level.Requester.Radius.Radius = 1.5f;
        Assert.InRange(Closest() - closest, 1.2f, 1.8f);

        // Clamp gives the point of the box nearest to the path's point, so this is the smallest
        // gap between path and wall.
        float Closest() => level.Find(west, east).Points.Min(point =>
            Vector2.Distance(new Vector2(point.X, point.Z), Vector2.Clamp(new Vector2(point.X, point.Z), new Vector2(10), new Vector2(30))));
    }

    [Theory, InlineData(10000, 4000), InlineData(20000, 1000)]
    public void Flight_leads_away(uint length, uint spread)
    {
        var danger = west + Vector3.UnitX;
        NavPath? answer = null;
        level.Requester.Flee(new FleeRequest { Start = west, End = danger, SearchLength = length, Spread = spread, AllowPartial = true, Done = path => answer = path });
        Loop.Frame(1 / 60.0);
        Assert.False(answer!.Error);
        Assert.True(Vector3.Distance(answer.Points[^1], danger) > 7, $"{answer.Points[^1]}");
    }
}
