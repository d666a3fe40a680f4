/*
 * Sends seekers along scripted paths and checks their pace, waits, meetings and the modifiers on
 * the way. Path makes the nodes, Walk sets a seeker on them, and TimeUntil moves the game and the
 * seekers by equal steps until something happens, returning the time it took. The class is itself
 * the seekers' callback target, so signs holds the animations in the order in which they were
 * triggered.
 */
namespace Game.Tests;

public sealed class ScriptedPathTests : FreshGame, IScriptedPathSeekerCallbackTarget
{
    private const float STEP = 0.05f;
    private readonly List<AnimationModifier.Animation> signs = [];

    void IScriptedPathSeekerCallbackTarget.OnAnimationTriggered(AnimationModifier.Animation animation) => signs.Add(animation);

    [Theory]
    [InlineData(4, false, 5)]
    [InlineData(2, false, 9.7f)]
    [InlineData(0.1f, false, 37)]       // never slower than half a metre a second
    [InlineData(4, true, 5.5f)]
    public void The_nodes_set_the_pace(float speed, bool slowsDown, float seconds)
    {
        // For 20 metres a steady pace of 4 needs 5 seconds, a pace of 2 needs 10, and the lowest
        // pace of 0.5 needs 40. The expected 9.7 and 37 are a little shorter than that, and
        // slowing down for the turn costs about half a second.
        var seeker = Walk(Path(new() { speed = speed, slowDownForNextTurn = slowsDown }, new() { localPosition = new Vector3(0, 0, 20) }));
        Assert.Equal(seconds, TimeUntil(() => !seeker.isTraversingPath, seeker), 0.3f);
        Assert.Equal(20, seeker.position.Z, 0.001f);
    }

    [Fact]
    public void Nodes_at_the_same_place_do_not_lose_him()
    {
        // The first and the last edge have no length, so no direction or share of the way can be
        // computed from them. An exact end position shows that nothing undefined got into it.
        var seeker = Walk(Path(new(), new(), new() { localPosition = new Vector3(0, 0, 2) }, new() { localPosition = new Vector3(0, 0, 2) }));
        TimeUntil(() => !seeker.isTraversingPath, seeker);
        Assert.Equal(new Vector3(0, 0, 2), seeker.position);
    }

    [Fact]
    public void A_single_node_is_no_way()
    {
        Content.AddGameFolders();
        Startup.MakeServices();
        // One node makes no edge, so the seeker is already idle after SetPath, without a single
        // update.
        Assert.False(Walk(Path(new ScriptedPathNode())).isTraversingPath);
    }

    [Fact]
    public void He_waits_where_the_path_says_so()
    {
        var seeker = Walk(Path(new() { waitTime = 3, stance = ScriptedPathNode.Stance.Crouched }, new() { localPosition = new Vector3(0, 0, 4) }));
        // The first step away from the start ends the measurement, so the result is the wait alone
        // and not the walk.
        Assert.Equal(3, TimeUntil(() => seeker.position != Vector3.Zero, seeker), 0.2f);
        Assert.Equal(ScriptedPathNode.Stance.Crouched, seeker.stance);
    }

    [Fact]
    public void A_meeting_waits_for_the_last_one()
    {
        var group = new SceneObject("Group").Add<ScriptedPathGroup>();
        // All three meet under number 7 but have 4, 8 and 20 metres to go, so they arrive one
        // after another. Each path goes on for four metres after the meeting.
        ScriptedPathSeeker[] seekers = [.. new[] { 4, 8, 20 }.Select(length => Walk(Path(
            new(), new() { localPosition = new Vector3(0, 0, length), synchronize = true, syncNumber = 7 }, new() { localPosition = new Vector3(0, 0, length + 4) })))];
        group.Play(seekers);
        TimeUntil(() => seekers[1].awaitingSync, seekers);
        // When the second arrives, the first already waits and the third is still on its way.
        Assert.Equal((true, false), (seekers[0].awaitingSync, seekers[2].awaitingSync));
        TimeUntil(() => !seekers[0].awaitingSync, seekers);
        // At the moment of release all three still stand at their meeting nodes, which shows that
        // nobody left early.
        Assert.Equal([4, 8, 20], seekers.Select(seeker => MathF.Round(seeker.position.Z)));
        Assert.DoesNotContain(seekers, seeker => seeker.awaitingSync);
        TimeUntil(() => !group.isPlaying, seekers);
        Assert.All(seekers, seeker => Assert.False(seeker.isTraversingPath));
    }

    [Fact]
    public void What_lies_on_the_way_happens_in_its_order()
    {
        var path = Path(new(), new() { localPosition = new Vector3(0, 0, 10) }, new() { localPosition = new Vector3(10, 0, 10) });
        var place = path.Object;
        // Listed out of order on purpose: the halt belongs to the second edge, the hail to the
        // middle of the first. Sorted along the way they are hail and look, lean at 0.6, halt, and
        // the end of the lean.
        path.modifiers =
        [
            place.Add(new AnimationModifier { edgeIndex = 1, animation = AnimationModifier.Animation.SquadHalt }),
            place.Add(new AnimationModifier { edgeT = 0.5f, animation = AnimationModifier.Animation.SquadHail }),
            place.Add(new LookAtModifier { edgeT = 0.5f, target = LookAtModifier.Target.Head, lookAtPoint = new Vector3(5, 1, 0) }),
            place.Add(new LeanModifier { edgeT = 0.6f, lean = -1 }),
            place.Add(new LeanModifier { edgeIndex = 1, edgeT = 0.6f, stop = true }),
        ];
        var seeker = Walk(path);
        TimeUntil(() => seeker.modifierData.isLeaning, seeker);
        Assert.Equal([AnimationModifier.Animation.SquadHail], signs);
        Assert.Equal((-1, new Vector3(5, 1, 0)), (seeker.modifierData.lean, seeker.GetInterpolatedHeadLookAtPoint()));
        // The weight is blended in, so a range is checked and not a fixed number.
        Assert.InRange(seeker.GetInterpolatedHeadIKWeight(), 0.01f, 1);
        TimeUntil(() => !seeker.isTraversingPath, seeker);
        Assert.Equal([AnimationModifier.Animation.SquadHail, AnimationModifier.Animation.SquadHalt], signs);
        Assert.False(seeker.modifierData.isLeaning);
        // The second edge runs along positive X, which is a heading of 90 degrees.
        Assert.Equal(90, seeker.rotation.ToAngles().Y, 3f);
    }

    private ScriptedPathSeeker Walk(ScriptedPath path)
    {
        var seeker = new ScriptedPathSeeker(this);
        // With the path at the origin and not turned, the local positions of the nodes are also
        // world positions.
        seeker.SetPath(path, Vector3.Zero, Quaternion.Identity);
        return seeker;
    }

    private static ScriptedPath Path(params ScriptedPathNode[] nodes) => new SceneObject("Path").Add(new ScriptedPath { pathNodes = [.. nodes] });

    private static float TimeUntil(Func<bool> happens, params ScriptedPathSeeker[] seekers)
    {
        var start = Clock.Time;
        while (!happens())
        {
            // A seeker that gets stuck fails the test after 60 seconds of game time instead of
            // looping for ever.
            Assert.True(Clock.Time < start + 60);
            // The clock moves before the seekers, which then get the same step. Only those passed
            // in are updated here.
            Loop.Frame(STEP);
            foreach (var seeker in seekers)
                seeker.Update(STEP);
        }
        return Clock.Time - start;
    }
}
