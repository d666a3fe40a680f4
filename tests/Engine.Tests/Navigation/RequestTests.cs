/*
 * Checks when answers to path requests come and what they say. Ask starts a request and adds its
 * name to answers when the callback runs, marked as none on an error; Play lets frames pass, in
 * which the searches are done. Near and far lie on either side of a wall that ends at z 25, so a
 * path has to go round that end. Ask makes a requester for each name unless it is given one, since
 * a second request replaces the first on the same requester.
 */
namespace Engine.Tests;

/// <summary>Each request is answered exactly once, later and in order, whatever happens to those who take part.</summary>
public sealed class RequestTests
{
    private static readonly Vector3 near = new(2, 0, 10), far = new(38, 0, 10), nowhere = new(20, 50, 500);
    private readonly NavFixture level = new NavFixture().Ground(0, 0, 40, 40).Box(15, 0, -1, 17, 3, 25).Scan();
    private readonly List<string> answers = [];

    private void Ask(string name, Vector3 to, PathRequester? requester = null) =>
        (requester ?? new SceneObject(name).Add<PathRequester>()).Start(near, to, 1, path => answers.Add(path.Error ? $"{name}: none" : name));

    private static void Play(int frames = 5)
    {
        for (var i = 0; i < frames; i++)
            Loop.Frame(1 / 60.0);
    }

    [Fact]
    public void Answers_come_once_and_in_order()
    {
        Ask("a", far);
        Ask("b", nowhere);
        Ask("c", far, level.Requester);
        Ask("d", near, level.Requester);    // takes the place of c
        Assert.Empty(answers);
        Play();
        // The replaced request is not dropped silently: c gets an error, in its own place before
        // d.
        Assert.Equal(["a", "b: none", "c: none", "d"], answers);
    }

    [Fact]
    public void Answers_come_when_the_asker_is_gone()
    {
        Ask("a", far, level.Requester);
        level.Requester.Object.DestroyNow();
        Play();
        Assert.Equal(["a"], answers);
    }

    [Fact]
    public void Answers_come_when_the_level_is_gone_or_has_no_paths()
    {
        Ask("a", far);
        level.World.Object.DestroyNow();
        Ask("b", far);
        Assert.Empty(answers);
        Play();
        Assert.Equal(["a: none", "b: none"], answers.Order());
    }

    [Fact]
    public void An_answer_can_ask_again_and_one_that_fails_stops_nobody()
    {
        level.Requester.Start(near, far, 1, _ => Ask("again", far));
        new SceneObject("b").Add<PathRequester>().Start(near, far, 1, _ => throw new InvalidOperationException("on purpose"));
        Ask("c", far);
        // In a single frame the first answer asks again and the second throws. The third must
        // still come in that frame, while the new request waits for a later one, and the exception
        // is counted in the log.
        Play(1);
        Assert.Equal(["c"], answers);
        Play();
        Assert.Equal(["c", "again"], answers);
        Assert.Equal(1, Log.FailureCount);
    }

    [Fact]
    public void A_long_search_is_spread_over_frames_with_the_same_result()
    {
        var whole = level.Find(near, far);
        level.World.NodesPerFrame = 2;
        Ask("slow", far);
        Play(3);
        Assert.Empty(answers);
        // Find plays frames until its own answer comes. The slow request was made earlier, so it
        // has been answered by then, and the small budget still holds for both.
        Assert.Equal(whole.Points, level.Find(near, far).Points);
        Assert.Equal(["slow"], answers);
    }

    [Theory]
    [InlineData(90, true)]
    [InlineData(40, true)]
    [InlineData(33, false)]
    public void Who_cannot_climb_is_sent_round_steep_ground(float steepest, bool goesStraight)
    {
        // A ramp of 37 degrees, and a gentle one farther off.
        var hill = new NavFixture().Ground(0, 0, 10, 40).Ramp(10, 0, 14, 3, 0, 10).Ramp(10, 0, 22, 3, 25, 40).Ground(14, 0, 40, 25, 3).Ground(22, 25, 40, 40, 3).Scan();
        // The near ramp rises 3 over 4, which is atan(0.75) or 37 degrees, and the other 3 over
        // 12, or 14 degrees. Both are in the scanned mesh; the requester's limit decides, so 40
        // allows the near one and 33 leaves only the way past z 25.
        hill.Requester.SteepestGround = steepest;
        var way = hill.Find(new(5, 0, 5), new(30, 3, 5));
        Assert.Equal((true, goesStraight), (way.Found, way.Points.TrueForAll(static point => point.Z < 20)));
    }

    [Fact]
    public void Raw_requests_get_a_point_for_each_node()
    {
        NavPath? answer = null;
        level.World.Request(new PathRequest { Start = near, End = far, Done = path => answer = path });
        Play();
        // This request goes to the world and not through a PathRequester, so the points are the
        // bare node positions, without the given ends.
        Assert.Equal(answer!.Nodes.Select(node => node.Position), answer.Points);
        Assert.True(answer.Points.Count > 5);
    }

    [Fact]
    public void Ends_are_snapped_to_the_ground_unless_they_shall_be_exact()
    {
        var beside = new Vector3(43, 1, 10);
        Assert.InRange(level.Find(near, beside).Points[^1].X, 39, 40);
        level.Requester.ExactEnd = true;
        Assert.Equal(beside, level.Find(near, beside).Points[^1]);
    }

    [Fact]
    public void Ways_begin_however_far_off_the_ground_and_end_near_it()
    {
        var farOff = new Vector3(-300, 1, 10);
        Assert.InRange(level.Find(farOff, near).Points[0].X, 0, 1);
        Assert.False(level.Find(near, farOff).Found);
    }

    [Fact]
    public void Steady_requests_leave_no_garbage()
    {
        // The first run lets buffers grow and code be compiled, so that only what each further
        // request allocates is measured.
        Work();
        Garbage.StaysWithin(0, Work);

        void Work()
        {
            for (var i = 0; i < 50; i++)
            {
                level.Requester.Start(near, far, 1);
                Loop.Frame(1 / 60.0);
            }
        }
    }
}
