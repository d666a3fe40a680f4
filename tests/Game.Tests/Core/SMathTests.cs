/*
 * Checks the geometry, smoothing and filter helpers with small inputs whose results can be worked
 * out by hand. The tests share no state, and many of them pin down an edge: a zero direction, an
 * empty list, a window of size zero or a tie in rounding.
 */
namespace Game.Tests;

public sealed class SMathTests
{
    /// <summary>
    /// The offsets 3 and -2 lie across the segment and must not count. Only x does, held between 0
    /// and 10.
    /// </summary>
    [Theory]
    [InlineData(-5, 0)]
    [InlineData(4, 4)]
    [InlineData(15, 10)]
    public void Nearest_point_stays_on_the_segment(float x, float expected) =>
        Assert.Equal(new Vector3(expected, 0, 0), SMath.LineSegmentVsPointClosest(default, new Vector3(10, 0, 0), new Vector3(x, 3, -2)));

    [Fact]
    public void A_line_without_direction_is_a_point() =>
        Assert.Equal(Vector3.One, SMath.LineVsPointClosest(Vector3.One, Vector3.Zero, new Vector3(9)));

    /// <summary>
    /// The rows fit a remaining distance of 10 * smoothing^dt, with smoothing held to at most 1:
    /// 0.5 leaves 5 after one second, and 2 moves nothing.
    /// </summary>
    [Theory]
    [InlineData(0.5, 1, 5)]
    [InlineData(0.5, 0, 0)]
    [InlineData(2, 1, 0)]
    [InlineData(0, 1, 10)]
    public void Damping(float smoothing, float dt, float expected) => Assert.Equal(expected, SMath.Damp(0f, 10f, smoothing, dt), 1e-5f);

    [Fact]
    public void Up_takes_priority_over_forward()
    {
        var up = new Vector3(1, 2, 0).Normalized();
        // The wanted forward leans towards up, so it has to give way: without that part it is
        // (0.2, -0.1, 1), whose normalized Z is about 0.98.
        var turn = SMath.LookRotationRespectUp(new Vector3(0.3f, 0.1f, 1), up);
        Assert.True(Vector3.Distance(up, Vector3.Transform(Vector3.UnitY, turn)) < 1e-5f);
        var forward = Vector3.Transform(Vector3.UnitZ, turn);
        Assert.True(forward.Z > 0.9f && MathF.Abs(Vector3.Dot(forward, up)) < 1e-5f);
    }

    /// <summary>
    /// The result is none of the four points, since x and y are sorted separately.
    /// </summary>
    [Fact]
    public void Median_takes_each_axis_alone_and_the_upper_of_two() => Assert.Equal(
        new Vector3(3, 30, 1), SMath.Median([new(1, 40, 1), new(2, 30, 1), new(3, 20, 1), new(4, 10, 1)]));

    [Fact]
    public void Angles_have_a_sign() => Assert.Equal(-90, SMath.SignedAngleBetween(Vector3.UnitX, Vector3.UnitZ, Vector3.UnitY), 1e-4f);

    /// <summary>
    /// The turn goes one way only: 0.25 - 0.5 is negative, so a full turn is added, giving 6.0332.
    /// </summary>
    [Theory]
    [InlineData(0.5, 0.25, 6.0332)]
    [InlineData(0.25, 0.5, 0.25)]
    public void Turn_between_headings(float origin, float target, float expected) =>
        Assert.Equal(expected, SMath.V2D.RadiansFromTo(origin, target), 1e-4f);

    [Theory]
    [InlineData(0, 0, 1, 1, 0, 1, 1, 0, true)]      // the diagonals of a square
    [InlineData(0, 0, 2, 0, 1, 0, 3, 0, false)]     // on one line, overlapping
    [InlineData(0, 0, 1, 0, 1, 0, 1, 5, true)]      // touching at an end
    [InlineData(0, 0, 1, 0, 2, -1, 2, 1, false)]    // past the end
    public void Segments_meet(float px, float py, float p2x, float p2y, float qx, float qy, float q2x, float q2y, bool expected) =>
        Assert.Equal(expected, SMath.V2D.LineSegementsIntersect(new(px, py), new(p2x, p2y), new(qx, qy), new(q2x, q2y), out _));

    [Fact]
    public void Hull_of_a_square_leaves_its_centre_out()
    {
        var hull = ConvexHull.Compute([new(1, 0), new(0.5f, 0.5f), new(0, 0), new(1, 1), new(0, 1)]);
        // These are indices into the input, counterclockwise from (0, 0).
        Assert.Equal([2, 0, 3, 4], hull);
        Assert.Null(ConvexHull.Compute([]));
    }

    [Fact]
    public void Halves_go_to_the_even_cell() =>
        Assert.Equal(new CellBlockUtils.Coordinate(0, 2, 0), new CellBlockUtils.Coordinate(new Vector3(0.5f, 1.5f, -0.5f)));

    [Fact]
    public void Mean_of_the_last_values_begins_at_rest()
    {
        var filter = new MeanFilter(4);
        // The window starts full of zeros, so the mean climbs by a quarter each time.
        Assert.Equal([0.25f, 0.5f, 0.75f, 1, 1], Enumerable.Repeat(1f, 5).Select(filter.Tick));
        // A size of zero still keeps one value.
        Assert.Equal(7, new MeanFilter(0).Tick(7));
        var flat = new MeanFilterVector2(2);
        Assert.Equal(new Vector2(1, 2), flat.Tick(new Vector2(2, 4)));
        Assert.Equal(new Vector2(1, 2), flat.Tick(Vector2.Zero));
    }
}
