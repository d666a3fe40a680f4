/*
 * Checks how patrol routes are thinned out, cleared of places too far off and ordered into a loop.
 */
namespace Game.Tests;

public class PatrolRouteTests
{
    [Theory]
    [InlineData(3, 3)]
    [InlineData(12, 4)]
    [InlineData(15, 5)]
    public void A_third_of_the_places_stays_and_never_fewer_than_four(int count, int left)
    {
        // Squares keep the places apart, so none is a duplicate. Twelve leave 4 and fifteen leave
        // 5, while three are already below the minimum and stay.
        var places = Enumerable.Range(0, count).Select(i => new Vector3(i * i, 0, i % 3 * 10)).ToList();
        PatrolRoute.DecimateWaypoints(places, biasAwayFromCenter: true);
        Assert.Equal(left, places.Count);
    }

    [Fact]
    public void The_way_goes_around_and_picks_up_what_lies_inside()
    {
        Vector3 south = new(0, 0, -10), east = new(10, 0, 0), north = new(0, 0, 10), west = new(-10, 0, 0), inner = new(4, 0, 4), far = new(900, 0, 0);
        var route = PatrolRoute.Create([inner, north, west, south, far, east], [Vector3.Zero], biasAwayFromCenter: false);
        Assert.DoesNotContain(far, route);
        Assert.Equal(4, route.Count);
        var whole = PatrolRoute.ConstructWaypointPath([inner, north, west, south, east]);
        var at = whole.IndexOf(inner);
        // Adding 4 modulo 5 steps back by one, so index 0 wraps to 4. A set is compared because
        // the loop may run either way round.
        Assert.Equal(new HashSet<Vector3> { north, east }, [whole[(at + 4) % 5], whole[(at + 1) % 5]]);
    }
}
