/*
 * Checks which calls a component hears, and in which order, as objects are made, switched, moved
 * and destroyed. Most of it is a table: each case lists actions and the full text expected from
 * Witness, which notes its calls in one static list. Calls_come_in_order does one action, notes a
 * bar and runs one frame, until the actions are used up. The remaining tests look at destroyed
 * objects that are still held, at searches among inactive objects, and at how the clock cuts
 * frames into steps.
 */
namespace Engine.Tests;

public sealed class ComponentLifeTests
{
    /// <summary>
    /// As long as the default step, so a frame in the table brings one step call.
    /// </summary>
    private const double frame = 1.0 / 60;
    /// <summary>
    /// Shared by the actions of a case, which are static lambdas and have no other place to hand an
    /// object on. Each case that reads it sets it first.
    /// </summary>
    private static SceneObject? root;

    /// <summary>
    /// xUnit makes a new instance for each test and each row of a theory, so this runs before each
    /// of them and no calls or clock settings leak from one to the next.
    /// </summary>
    public ComponentLifeTests()
    {
        Statics.ResetAll();
        Witness.Heard.Clear();
    }

    private static Witness Make(string name, SceneObject? parent = null) => new SceneObject(name, parent).Add(new Witness());

    /// <summary>
    /// The reaction is stored before the component is added, because adding it to an active object
    /// already brings "created"; set afterwards, it would miss that call.
    /// </summary>
    private static Witness Make(string name, string call, Action<Witness> act)
    {
        var witness = new Witness();
        witness.In[call] = act;
        return new SceneObject(name).Add(witness);
    }

    /// <summary>What is done, then what is heard; "|" stands for a frame.</summary>
    private static readonly Dictionary<string, (Action[] Steps, string Heard)> cases = new()
    {
        ["a whole life"] = ([
            () => root = Make("a").Object,
            () => root!.Destroy()],
            "a.created a.enabled | a.started a.step a.frame a.late | a.disabled a.destroyed"),
        ["nothing is heard below an inactive parent until it is switched on"] = ([
            () => { root = new SceneObject("r"); root.SetActive(false); Make("a", root); },
            () => root!.SetActive(true),
            () => root!.SetActive(false),
            () => root!.SetActive(true)],
            "| a.created a.enabled | a.started a.step a.frame a.late a.disabled | a.enabled | a.step a.frame a.late"),
        ["what never lived dies in silence"] = ([
            () => { root = new SceneObject("r"); root.SetActive(false); Make("a", root); },
            () => root!.Destroy()],
            "| |"),
        ["disabled in its created call: never enabled"] = ([
            () => root = Make("a", "created", a => a.Enabled = false).Object,
            () => root!.Get<Witness>()!.Enabled = true],
            "a.created | a.enabled | a.started a.step a.frame a.late"),
        ["destroyed in its created call"] = ([() => Make("a", "created", a => a.Object.Destroy())], "a.created | a.destroyed"),
        ["destroyed in a frame call: no late call, all others go on"] = ([
            () => { Make("a", "frame", a => a.Object.Destroy()); Make("b"); }],
            "a.created a.enabled b.created b.enabled | a.started b.started a.step b.step a.frame b.frame b.late a.disabled a.destroyed"),
        ["destroyed by a neighbour before its own turn"] = ([
            () => { Make("a", "frame", _ => root!.DestroyNow()); root = Make("b").Object; }],
            "a.created a.enabled b.created b.enabled | a.started b.started a.step b.step a.frame b.disabled b.destroyed a.late"),
        ["made in a frame call: starts one frame later"] = ([
            () => Make("a", "frame", a => { a.In.Clear(); Make("b"); }),
            () => { }],
            "a.created a.enabled | a.started a.step a.frame b.created b.enabled a.late | b.started a.step b.step a.frame b.frame a.late b.late"),
        ["switched off before its start"] = ([
            () => { root = Make("a").Object; root.Get<Witness>()!.Enabled = false; },
            () => root!.Get<Witness>()!.Enabled = true],
            "a.created a.enabled a.disabled | a.enabled | a.started a.step a.frame a.late"),
        ["calls that it has no use for do not come, until it wants them again"] = ([
            () => { root = Make("a", "late", a => a.WantFramesAndSteps(false)).Object; },
            () => { root!.SetActive(false); root.SetActive(true); },
            () => { root!.Get<Witness>()!.In.Clear(); root.Get<Witness>()!.WantFramesAndSteps(true); }],
            "a.created a.enabled | a.started a.step a.frame a.late a.disabled a.enabled | a.late | a.step a.frame a.late"),
        ["a failing call ends only itself"] = ([
            () => { Make("a", "frame", _ => throw new InvalidOperationException("no")); Make("b"); }],
            "a.created a.enabled b.created b.enabled | a.started b.started a.step b.step a.frame b.frame a.late b.late"),
        ["a failing created call does not keep it from living"] = ([
            () => Make("a", "created", _ => throw new InvalidOperationException("no"))],
            "a.created a.enabled | a.started a.step a.frame a.late"),
        ["moved under an inactive parent and out again"] = ([
            () => { root = new SceneObject("r"); root.SetActive(false); Make("a").Transform.SetParent(root.Transform); },
            () => root!.Transform.Children[0].SetParent(null)],
            "a.created a.enabled a.disabled | a.enabled | a.started a.step a.frame a.late"),
        ["order numbers hold for creation, steps, frames and late calls"] = ([
            () =>
            {
                // The three are added in the reverse of the expected order and under an inactive
                // parent, so that they all come to life in the one SetActive below. Only their
                // order numbers can then explain the result. Late calls have an order of their
                // own: LateWitness is last in steps and frames but first there.
                root = new SceneObject("r");
                root.SetActive(false);
                new SceneObject("late", root).Add(new LateWitness());
                new SceneObject("plain", root).Add(new Witness());
                new SceneObject("early", root).Add(new EarlyWitness());
                root.SetActive(true);
            }],
            "early.created early.enabled plain.created plain.enabled late.created late.enabled | early.started plain.started late.started "
            + "early.step plain.step late.step early.frame plain.frame late.frame late.late early.late plain.late"),
        ["children go before their parents, the last first"] = ([
            () => { root = Make("a").Object; Make("b", root); Make("c", root); Witness.Heard.Clear(); root.DestroyNow(); }],
            "c.disabled c.destroyed b.disabled b.destroyed a.disabled a.destroyed |"),
        ["made under a parent that is already told to go"] = ([
            () => { root = new SceneObject("r"); root.Destroy(); Make("a", root); }],
            "|"),
    };

    /// <summary>
    /// Only the titles are handed to the theory, since xUnit cannot serialise delegates; the test
    /// looks up the actions by title.
    /// </summary>
    public static TheoryData<string> Cases => [.. cases.Keys];

    [Theory]
    [MemberData(nameof(Cases))]
    public void Calls_come_in_order(string title)
    {
        var (steps, heard) = cases[title];
        foreach (var step in steps)
        {
            step();
            // The bar goes in before the frame, so calls made by the action itself stand to its
            // left and calls made by the frame to its right. A case with two actions therefore has
            // two bars, even if nothing is heard.
            Witness.Heard.Add("|");
            Loop.Frame(frame);
        }
        Assert.Equal(heard, Witness.Take());
    }

    [Fact]
    public void A_destroyed_object_is_gone_at_once_for_all_who_hold_it()
    {
        var parent = new SceneObject("parent");
        var child = Make("child", parent);
        // The component is a key here to show that its hash and equality survive its end;
        // otherwise holders could no longer find or remove their entry.
        var holders = new Dictionary<Component, int> { [child] = 1 };
        var (place, holder) = (child.Transform, child.Object);
        parent.Destroy();

        // Converted to bool, a destroyed object is false from the call of Destroy on, before any
        // frame has run. That goes for the child, its transform and its component too, though only
        // the parent was told to go.
        Assert.False(child || place || holder);
        Assert.True(holders.ContainsKey(child!));
        Assert.Null(parent.Transform.Find("child"));
        Assert.Null(Engine.Scenes.Find<Witness>());
        // Searches no longer find the child, but it stays in the list of children until the frame
        // clears it away.
        Assert.Single(parent.Transform.Children);
        // Moving or destroying what is already gone must change nothing: the child still ends with
        // its parent in the next frame.
        place.SetParent(null);
        parent.Destroy();
        Loop.Frame(frame);
        Assert.Empty(parent.Transform.Children);
        Assert.EndsWith("child.disabled child.destroyed", Witness.Take());
    }

    [Fact]
    public void Searches_see_the_object_itself_though_it_is_inactive()
    {
        var parent = new SceneObject("parent");
        var own = Make("own", parent);
        var below = Make("below", own.Object);
        own.Object.SetActive(false);

        // A search includes the object it starts from even when that is inactive. What lies below
        // it is inactive through it and is found only with includeInactive, and a search from the
        // parent skips both.
        Assert.Same(own, own.Object.GetInChildren<Witness>());
        Assert.Same(own, own.Object.GetInParents<Witness>());
        Assert.Equal([own], own.Object.GetAllInChildren<Witness>());
        Assert.Equal([own, below], own.Object.GetAllInChildren<Witness>(includeInactive: true));
        Assert.Null(parent.GetInChildren<Witness>());
        Assert.Null(Engine.Scenes.Find<Witness>());
        Assert.Same(own, Engine.Scenes.Find<Witness>(includeInactive: true));
    }

    [Fact]
    public void No_steps_while_the_clock_stands_still_and_step_time_inside_steps()
    {
        var lengths = new List<float>();
        // Inside a step, FrameTime must be the length of the step and not that of the frame.
        Make("a", "step", _ => lengths.Add(Clock.FrameTime));
        Clock.Scale = 0;
        Loop.Frame(0.1);
        Assert.Empty(lengths);
        Clock.Scale = 1;
        // 0.05 seconds are three steps of 1/60; the tiny extra keeps rounding from leaving the
        // third one just short.
        Loop.Frame(0.05 + 1e-6);
        Assert.Equal([1f / 60, 1f / 60, 1f / 60], lengths);
    }

    [Fact]
    public void Time_that_is_still_owed_is_not_paid_in_tiny_steps()
    {
        var steps = 0;
        Make("a", "step", _ => steps++);
        // Leaves 0.9 of a step owed, about 0.015 seconds, without taking one.
        Loop.Frame(0.9 / 60);
        Clock.Scale = 1e-4f;
        // The step shrinks to about 1.7 millionths of a second, so paying the old 0.015 seconds in
        // such steps would take some 9000 of them. The next frame, slowed by the same factor, is
        // worth just one.
        Clock.StepLength = 1e-4f / 60;
        Loop.Frame(1 / 60.0);
        Assert.InRange(steps, 1, 2);
    }

    [Theory]
    [InlineData(float.NaN)]
    [InlineData(float.PositiveInfinity)]
    [InlineData(-1f)]
    [InlineData(101f)]
    public void The_clock_keeps_its_pace_when_it_is_told_nonsense(float pace)
    {
        // NaN is a case of its own because every ordered comparison with it is false, so it can
        // slip through a range check.
        Assert.Throws<ArgumentOutOfRangeException>(() => Clock.Scale = pace);
        Assert.Throws<ArgumentOutOfRangeException>(() => Clock.StepLength = pace);
        // A refused value must leave the old one in force, here the defaults after the reset.
        Assert.Equal((1, 1f / 60), (Clock.Scale, Clock.StepLength));
    }
}
