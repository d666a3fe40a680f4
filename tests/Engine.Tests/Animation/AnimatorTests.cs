/*
 * Plays an Animator over a small stick figure and checks its states, its bones and the controller
 * files it is read from. Make writes the model and the controller into the fixture's folder, hangs
 * the model's bones under a new object and adds the animator to it. Run then moves the whole game
 * on in steps of 1/60 s, and the tests read the results between such runs. Since nothing moves
 * without a frame, a parameter that has been set shows its effect only after the next Run.
 */
namespace Engine.Tests;

public sealed class AnimatorTests : ContentFixture
{
    private const float frame = 1f / 60;

    /// <summary>
    /// The order of the states is their rank: "down" goes before "wave", and "go", whose empty
    /// condition holds at all times, catches the rest. "dance" has no condition at all, so only a
    /// script can begin it. kind starts at 2, which lets a bare trigger start "wave".
    /// </summary>
    private const string walker = """
        <animator model="walker.glb">
          <parameters bool="down, armed" float="speed x, speed y" int="kind=2" trigger="wave"/>
          <layer name="base">
            <state name="down" when="down" clip="lie" fade="0.1"/>
            <state name="wave" when="wave, kind &gt; 1" clip="wave" once="true" fade="0.1"/>
            <state name="go" when=""><blend x="speed x" y="speed y" steps="true" clips="stand, walk-*"/></state>
            <state name="dance" clip="wave"/>
          </layer>
          <layer name="arm" mask="RightUpperArm" weight="0.5"><state name="raised" when="armed" clip="raise" fade="0"/><state name="" when=""/></layer>
        </animator>
        """;

    public sealed class Listener : Component
    {
        public int Steps, Secrets;

        [AnimationEvent]
        private void Step() => Steps++;

        /// <summary>
        /// "walk-ahead" calls this by name too, but without the attribute the call must be refused
        /// and logged.
        /// </summary>
        public void Secret() => Secrets++;
    }

    private Animator Make(string controller = walker)
    {
        StickFigure.Write(Path.Combine(Folder, "walker.glb"));
        Write("walker.xml", controller);
        var body = new SceneObject("Body");
        Content.Load<Model>("walker.glb")!.CreateObjects(body);
        var read = Content.Load<AnimatorController>("walker");
        Assert.True(read is not null, string.Join("\n", Errors));
        return body.Add(new Animator { Controller = read });
    }

    private static void Run(float seconds)
    {
        // The quotient of two floats can land just beside a whole number; unrounded, 6.000001
        // would run a seventh frame.
        for (var i = 0; i < MathF.Round(seconds / frame); i++)
            Loop.Frame(frame);
    }

    [Fact]
    public void The_first_state_whose_conditions_hold_is_played()
    {
        var animator = Make();
        Run(0.1f);
        Assert.Equal("go", animator.GetState());

        animator.SetTrigger(Animator.StringToHash("wave"));
        Run(0.1f);
        Assert.Equal("wave", animator.GetState());
        // Entering the state uses the trigger up, so "wave" cannot start a second time from it.
        Assert.False(animator.GetBool("wave"));
        // The clip lasts one second and plays once; 1.2 s after the trigger it is over and "go" is
        // again the first state that holds.
        Run(1.1f);
        Assert.Equal("go", animator.GetState());

        animator.SetTrigger("wave");
        Run(0.1f);
        // Only 0.1 s of "wave" has been played, so this shows that a state further up breaks into
        // a clip that is still running.
        animator.SetBool("down", true);
        Run(frame);
        Assert.Equal("down", animator.GetState());

        animator.SetBool("down", false);
        // With kind at 1 the test "kind > 1" fails, and the trigger alone is not enough.
        animator.SetInteger("kind", 1);
        animator.SetTrigger("wave");
        Run(0.5f);
        Assert.Equal("go", animator.GetState());
    }

    [Fact]
    public void What_a_script_begins_stays_until_the_conditions_change()
    {
        var animator = Make();
        Run(0.1f);
        animator.CrossFade("dance", 0.2f);
        Run(0.1f);
        Assert.True(animator.IsInTransition());
        // The condition of "go" holds during these three seconds, yet it must not take over from
        // "dance"; only the change of "down" below makes the animator choose again.
        Run(3);
        Assert.Equal("dance", animator.GetState());
        animator.SetBool("down", true);
        Run(frame);
        Assert.Equal("down", animator.GetState());
    }

    /// <summary>
    /// The walking clips are made for 2 m/s. The cases take just that speed, a slower and a faster
    /// one, and two directions that lie between clips.
    /// </summary>
    [Theory]
    [InlineData(0, 2)]
    [InlineData(0, 1)]
    [InlineData(0, 3)]
    [InlineData(1.4f, 1.4f)]
    [InlineData(-0.5f, 1.2f)]
    public void Feet_move_back_as_fast_as_the_body_goes_ahead(float x, float y)
    {
        var animator = Make();
        animator.SetFloat("speed x", x);
        animator.SetFloat("speed y", y);
        // The measured frame lies well inside the first round, away from the jump of the foot from
        // the end of the clip to its start.
        Run(0.2f);
        var foot = animator.Transform.Find("LeftFoot")!;
        var before = foot.Position;
        Run(frame);
        // The foot slides against the walk, so the difference is taken backwards: at 2 m/s it
        // falls back by 2/60 m in a frame, which gives +2 here.
        var way = (before - foot.Position) / frame;

        Assert.Equal(x, way.X, 0.02f);
        Assert.Equal(y, way.Z, 0.02f);
        Assert.Equal(new Vector3(x, 0, y).Length(), animator.Velocity.Length(), 0.02f);
    }

    [Fact]
    public void Events_call_marked_methods_once_in_each_round()
    {
        var animator = Make();
        var listener = animator.Object.Add(new Listener());
        animator.SetFloat("speed y", 2);
        Run(3.5f);    // rounds of one second, a step at their middle
        // Steps fall at 0.5, 1.5 and 2.5 s. Secret comes up in several rounds as well, but its
        // complaint may be logged only once.
        Assert.Equal((3, 0), (listener.Steps, listener.Secrets));
        Assert.Contains("Secret", Assert.Single(Errors));
    }

    [Fact]
    public void Layers_cover_their_part_by_their_weight()
    {
        var animator = Make();
        var arm = animator.GetBoneTransform(HumanBone.RightUpperArm)!;
        Run(0.1f);
        Assert.Equal(0, Maths.AngleBetween(arm.LocalRotation, Quaternion.Identity), 0.1f);
        animator.SetBool("armed", true);
        Run(0.1f);
        // "raise" turns the arm by 90 degrees, and the layer's weight of 0.5 leaves 45. The head
        // lies outside the layer's mask and must stay as it was.
        Assert.Equal(45, Maths.AngleBetween(arm.LocalRotation, Quaternion.Identity), 0.1f);
        Assert.Equal(0, Maths.AngleBetween(animator.GetBoneTransform(HumanBone.Head)!.LocalRotation, Quaternion.Identity), 0.1f);
    }

    [Fact]
    public void Chest_and_head_turn_to_what_is_looked_at()
    {
        var animator = Make();
        // Place and turn differ from zero so that a mix-up of local and world space would show.
        animator.Transform.SetPlace(new Vector3(5, 0, 5), Maths.FromAngles(0, 90, 0));
        animator.SetLookAtPosition(animator.Transform.ToWorldPoint(new Vector3(50, 50, 50)));
        animator.SetLookAtWeight(1, body: 0.5f);
        Run(frame);
        var chest = animator.GetBoneTransform(HumanBone.Chest)!;
        var head = animator.GetBoneTransform(HumanBone.Head)!;

        // The target lies 45 degrees to the side, and half the weight for the body gives the chest
        // about 22.5. The pattern "is var f" matches in every case and only names the direction,
        // so the 0 is never used.
        Assert.Equal(22, animator.Transform.ToLocalDirection(chest.Forward) is var f ? MathF.Atan2(f.X, f.Z) * Maths.RadiansToDegrees : 0, 2f);
        Assert.Equal(0, Maths.AngleBetween(head.Forward, animator.Transform.ToWorldPoint(new Vector3(50, 50, 50)) - head.Position), 2f);
    }

    [Fact]
    public void Hands_reach_their_goals()
    {
        var animator = Make();
        animator.Transform.SetPlace(new Vector3(3, 1, 0), Maths.FromAngles(0, 30, 0));
        // The shoulder sits at (0, 1.5, 0) in the body's space, about 0.5 m from this goal, and
        // the arm is 0.6 m long: the hand can get there with a bent elbow.
        var goal = animator.Transform.ToWorldPoint(new Vector3(0.3f, 1.3f, 0.35f));
        var turn = Maths.FromAngles(10, 20, 30);
        animator.GoalsWanted += () =>
        {
            animator.SetIkPosition(LimbGoal.RightHand, goal);
            animator.SetIkPositionWeight(LimbGoal.RightHand, 1);
            animator.SetIkRotation(LimbGoal.RightHand, turn);
            animator.SetIkRotationWeight(LimbGoal.RightHand, 1);
        };
        Run(frame);
        var hand = animator.GetBoneTransform(HumanBone.RightHand)!;

        Assert.True(Vector3.Distance(goal, hand.Position) < 0.002f);
        Assert.Equal(0, Maths.AngleBetween(turn, hand.Rotation), 0.1f);
        // The lower arm keeps its length of 0.3 m, so the goal is reached by turning bones and not
        // by stretching them.
        Assert.Equal(0.3f, hand.LocalPosition.Length(), 1e-4f);
    }

    [Fact]
    public void Many_bodies_move_alike_on_any_number_of_threads_and_without_garbage()
    {
        var places = new List<Vector3>[2];
        for (var run = 0; run < 2; run++)
        {
            // The first run has no helpers, the second has five.
            Workers.Helpers = run * 5;
            var bodies = Enumerable.Range(0, 60).Select(_ => Make()).ToArray();
            for (var i = 0; i < bodies.Length; i++)
                bodies[i].SetFloat("speed y", i * 0.05f);
            Run(2);
            places[run] = [.. bodies.Select(body => body.Transform.Find("LeftFoot")!.Position)];
            // The two seconds before let buffers grow to their size. The lambda is static and
            // captures nothing, so it adds no garbage of its own.
            Garbage.StaysWithin(0, static () => Run(0.5f));
            foreach (var body in bodies)
                body.Object.DestroyNow();
        }
        // Positions are compared without any tolerance: sharing the work among threads must not
        // change even the last bit.
        Assert.Equal(places[0], places[1]);
    }

    [Fact]
    public void A_trigger_is_answered_by_all_layers()
    {
        var animator = Make("""
            <animator model="walker.glb"><parameters trigger="wave"/>
              <layer name="a"><state name="on" when="wave" clip="wave" once="true"/><state name="off" when="" clip="stand"/></layer>
              <layer name="b"><state name="on" when="wave" clip="wave" once="true"/><state name="off" when=""/></layer>
            </animator>
            """);
        Run(frame);
        animator.SetTrigger("wave");
        Run(frame);
        // The first layer's answer must not use the trigger up before the second has seen it.
        Assert.Equal(("on", "on"), (animator.GetState(0), animator.GetState(1)));
        Run(2);
        Assert.Equal(("off", "off"), (animator.GetState(0), animator.GetState(1)));
    }

    [Fact]
    public void A_controller_says_only_what_differs_from_another()
    {
        Make();
        Write("dancer.xml", """<animator from="walker"><layer name="base"><state name="go" when="" clip="wave"/></layer></animator>""");
        var dancer = new SceneObject("Dancer").Add(new Animator { Controller = Content.Load<AnimatorController>("dancer") });
        Run(frame);

        // The arm layer comes from "walker" and makes two. "go" now plays the single clip "wave"
        // in place of the blend, hence one clip, and "down" is inherited.
        Assert.Equal((2, "go", 1), (dancer.LayerCount, dancer.GetState(), dancer.GetClipCount()));
        Assert.True(dancer.HasState(0, "down"));
    }

    /// <summary>
    /// The space before the closing quotes is needed, since a raw string on one line cannot end in
    /// a quote of its own.
    /// </summary>
    [Theory]
    [InlineData("""when="flying" clip="lie" """, "flying")]
    [InlineData("""when="" clip="fly" """, "fly")]
    [InlineData("""when="kind &gt; many" clip="lie" """, "many")]
    public void Mistakes_are_told_with_their_line(string state, string word)
    {
        StickFigure.Write(Path.Combine(Folder, "walker.glb"));
        // The state stands on the third line of the file, which is the line the error has to name.
        Write("bad.xml", $"<animator model=\"walker.glb\">\n<parameters int=\"kind\"/><layer>\n<state {state}/></layer></animator>");

        Assert.Null(Content.Load<AnimatorController>("bad"));
        Assert.Contains("bad.xml(3)", Assert.Single(Errors));
        Assert.Contains(word, Errors[0]);
    }
}
