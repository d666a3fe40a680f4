/*
 * Moves the player over courses built of boxes and measures where he gets, how high, and how
 * smoothly his view follows. The constructor spawns him at the origin looking along +Z, and xUnit
 * makes a new instance for every case, so none inherits another's position. The positive key of
 * Vertical takes him forward, which is why most checks read Z. Play serves where the frame rate
 * does not matter; PlayAt and Loop.Frame set it where it does.
 */
using Binds = Game.KestinInput.KeyBinds;

namespace Game.Tests;

public sealed class WalkingTests : PlayerCourse
{
    public WalkingTests() => Spawn();

    /// <summary>
    /// Crouch and prone are tapped, so a second call undoes them, while sprint stays down until the
    /// caller releases it. Any other word, such as "walk", does nothing.
    /// </summary>
    private static void Take(string way)
    {
        if (way == "crouch")
            Tap(Binds.Crouch);
        if (way == "prone")
            Tap(Binds.Prone);
        if (way == "sprint")
            Press(Binds.Sprint);
    }

    [Theory]
    [InlineData("walk", 37)]
    [InlineData("crouch", 25)]
    [InlineData("prone", 15)]
    [InlineData("sprint", 65)]
    public void Ten_seconds_bring_him_as_far_at_every_frame_rate(string way, float metres)
    {
        // The three runs follow one another without a new spawn. Sprinting takes 3 * 65 = 195 m,
        // just short of the floor's edge at 200 m, so a further rate or a longer run needs more
        // floor.
        foreach (var rate in new[] { 30, 60, 144 })
        {
            Take(way);
            var from = Player.Transform.Position.Z;
            Press(Binds.Vertical);
            PlayAt(10, rate);
            Assert.Equal(metres, Player.Transform.Position.Z - from, 0.25f);
            Release(Binds.Vertical);
            Release(Binds.Sprint);
            // Stands him up again, because the next round begins with Take.
            if (way is "crouch" or "prone")
                Take(way);
            Play(0.5f);
        }
    }

    /// <summary>Steep walls all around, as between two rocks.</summary>
    [Fact]
    public void He_gets_out_of_a_cleft()
    {
        // Four slabs 2 m thick, tilted 25 degrees from upright, stand around him with their
        // centres 2.3 m away.
        for (var yaw = 0; yaw < 360; yaw += 90)
            Box(Vector3.Transform(new Vector3(0, 0, 2.3f), Maths.FromAngles(0, yaw, 0)), new Vector3(8, 8, 2), new Vector3(25, yaw, 0));
        Press(Binds.Vertical);
        Play(5);
        // The wall must hold against plain walking first, or coming out later would prove nothing.
        Assert.True(Player.Transform.Position.Z < 1.5f, "one steep wall is no cleft");
        Release(Binds.Vertical);
        var back = KestinInput.GetInput(Binds.Vertical).negKeyCode;
        Input.Push(InputEvent.Down(back));
        Play(0.1f);
        Input.Push(InputEvent.Up(back));
        Press(Binds.Vertical);
        Play(6);
        Assert.True(Player.Transform.Position.Z > 3, $"caught at {Player.Transform.Position}");
    }

    [Theory]
    [InlineData("walk", 1.75f, 1.65f)]
    [InlineData("crouch", 1.2f, 1.05f)]
    [InlineData("prone", 0.9f, 0.75f)]
    public void Each_stance_fits_under_its_height(string way, float fits, float doesNot)
    {
        Take(way);
        // The bar is 1 m thick, so adding half of that puts its underside exactly at the height
        // that fits.
        var bar = Box(new Vector3(0, fits + 0.5f, 4), new Vector3(6, 1, 1));
        Press(Binds.Vertical);
        Play(6);
        Release(Binds.Vertical);
        Assert.True(Player.Transform.Position.Z > 5, $"stopped at {Player.Transform.Position.Z}");

        // The same bar now hangs 3 m ahead of him, with its underside 10 to 15 cm lower than
        // before.
        bar.Position = Player.Transform.Position + new Vector3(0, doesNot + 0.5f, 3);
        Press(Binds.Vertical);
        Play(4);
        Assert.True(Player.Transform.Position.Z < bar.Position.Z, "went through");
    }

    [Fact]
    public void Nobody_stands_up_under_a_low_ceiling()
    {
        Tap(Binds.Prone);
        Play(0.5f);
        // The underside is 1 m up: enough for lying, too low for standing.
        var ceiling = Box(new Vector3(0, 1.5f, 0), new Vector3(4, 1, 4));
        Tap(Binds.Prone);
        Assert.Equal(Actor.Stance.Prone, Player.stance);
        // No key is pressed after this: the wish to stand from the last tap must still be waiting
        // when the room appears.
        ceiling.Position += new Vector3(0, 5, 0);
        Play(0.1f);
        Assert.Equal(Actor.Stance.Stand, Player.stance);
    }

    [Fact]
    public void Keys_and_mouse_answer_in_the_same_frame()
    {
        var (place, look) = (Player.Transform.Position, Mind.FacingDirection());
        Press(Binds.Vertical);
        Input.Push(InputEvent.Move(default, new Vector2(100, 0)));
        // One frame only, so whatever is checked below has to happen in the frame that receives
        // the input.
        Loop.Frame(1 / 60.0);
        Assert.True(Player.Transform.Position.Z > place.Z, "the legs wait");
        // 100 units of mouse travel make 5 degrees.
        Assert.Equal(5, Maths.AngleBetween(look, Mind.FacingDirection()), 0.01f);
        Assert.True(Mind.FacingDirection().X > 0, "the view turns the wrong way");
    }

    [Theory]
    [InlineData(30)]
    [InlineData(60)]
    [InlineData(144)]
    public void A_jump_is_as_high_at_every_frame_rate(int rate)
    {
        Press(Binds.Jump);
        PlayAt(0.1f, rate);
        Release(Binds.Jump);
        var highest = 0f;
        // As many frames as the rate make one second, within which he must also have landed.
        for (var i = 0; i < rate; i++)
        {
            Loop.Frame(1.0 / rate);
            highest = MathF.Max(highest, Player.Transform.Position.Y);
        }
        Assert.InRange(highest, 0.75f, 0.95f);
        Assert.True(Mind.OnGround());
    }

    /// <summary>Whatever lies between his last step in the air and the ground.</summary>
    [Theory]
    [InlineData(30)]
    [InlineData(60)]
    public void The_same_fall_jolts_him_alike(int rate)
    {
        // Heights 4 cm apart shift the landing to different points within a frame, and the jolt
        // has to stay in the same narrow range.
        for (var height = 3f; height < 3.3f; height += 0.04f)
        {
            Mind.SetPositionAndRotation(new Vector3(0, height, 0), Quaternion.Identity);
            var jolt = 0f;
            for (var i = 0; i < 1.5f * rate; i++)
            {
                Loop.Frame(1.0 / rate);
                // The jolt passes, so the peak is kept and not the last value.
                jolt = MathF.Max(jolt, Mind.fpParent.GetKickLocalEuler().X);
            }
            Assert.InRange(jolt, 1.3f, 1.41f);
        }
    }

    [Fact]
    public void Whoever_swims_ashore_is_not_jolted_by_his_dive()
    {
        var sea = new SceneObject("Sea");
        sea.Transform.Position = new Vector3(0, -0.5f, 0);
        sea.Add<WaterLevel>();
        Box(new Vector3(0, -4.2f, 220), new Vector3(40, 1, 60), new Vector3(12, 0, 0));
        // He starts beyond the floor's edge at z = 200 and looks back towards it, so he drops into
        // the water and swims to land.
        Mind.SetPositionAndRotation(new Vector3(0, 1, 218), Maths.FromAngles(0, 180, 0));
        Press(Binds.Vertical);
        Play(1.5f);
        Assert.True(Player.IsSwimming());
        // Four seconds, checked frame by frame, since a jolt on reaching the ground could be over
        // by the end.
        for (var i = 0; i < 240; i++)
        {
            Play(1 / 60f);
            Assert.Equal(0, Mind.fpParent.GetKickLocalEuler().X, 0.01f);
        }
        Assert.True(Mind.OnGround() && !Player.IsSwimming());
    }

    [Fact]
    public void The_eyes_move_evenly_between_physics_steps()
    {
        Press(Binds.Vertical);
        // One second brings him to full speed before the measuring begins.
        PlayAt(1, 144);
        var before = Mind.fpCamera.Transform.Position.Z;
        for (var i = 0; i < 60; i++)
        {
            Loop.Frame(1.0 / 144);
            var now = Mind.fpCamera.Transform.Position.Z;
            // At 3.7 m/s a frame is worth 3.7 / 144 = 0.026 m. Eyes that moved only with the
            // physics steps would stand still in some frames and leap in others.
            Assert.Equal(3.7f / 144, now - before, 0.002f);
            before = now;
        }
    }

    [Theory]
    [InlineData(0.15f, 0.3f)]
    [InlineData(0.2f, 0.3f)]
    [InlineData(0.3f, 0.4f)]
    [InlineData(0.38f, 0.6f)]
    public void Stairs_neither_stop_nor_turn_him(float rise, float tread)
    {
        const int steps = 12;
        // Each step is a block standing on the ground. With a rise of 0.2 and a tread of 0.3 the
        // third is 0.6 high, with its centre at height 0.3 and z = 6.75.
        for (var i = 0; i < steps; i++)
            Box(new Vector3(0, rise * (i + 1) / 2, 6 + tread * (i + 0.5f)), new Vector3(4, rise * (i + 1), tread));
        // A landing level with the top step, so that he does not walk off the far end.
        Box(new Vector3(0, rise * steps / 2, 6 + tread * steps + 5), new Vector3(4, rise * steps, 10));
        // Small shifts of the start let him meet the edges at different points of his stride.
        foreach (var start in new[] { 0, 0.01f, 0.023f, 0.031f, 0.047f, 0.058f })
        {
            Player.controller.Transform.Position = new Vector3(0, 0.03f, 4 + start);
            Press(Binds.Vertical);
            // The way at 3.7 m/s, half as much again, and 0.3 s to set off: for treads of 0.3 that
            // is 5.6 / 3.7 * 1.5 + 0.3 = 2.57 s.
            Play((2 + tread * steps) / 3.7f * 1.5f + 0.3f);
            Release(Binds.Vertical);
            Play(0.2f);
            Assert.True(Player.Transform.Position.Y > rise * steps - 0.05f, $"{start}: stopped at {Player.Transform.Position}");
        }
    }

    [Fact]
    public void The_eyes_glide_up_stairs()
    {
        for (var i = 0; i < 10; i++)
            Box(new Vector3(0, 0.1f * (i + 1), 3 + 0.3f * i), new Vector3(4, 0.2f * (i + 1), 0.3f));
        // Joins the last step at z = 5.85 and continues at its height of 2 m.
        Box(new Vector3(0, 1, 10), new Vector3(4, 2, 8.3f));
        Press(Binds.Vertical);
        var before = Mind.fpCamera.Transform.Position.Y;
        for (var i = 0; i < 300; i++)
        {
            Loop.Frame(1.0 / 144);
            var now = Mind.fpCamera.Transform.Position.Y;
            // A step is 0.2 m high, so eyes that took it in one frame would move five times the
            // limit.
            Assert.True(MathF.Abs(now - before) < 0.04f, $"a jump of {now - before} m");
            before = now;
        }
        // Eyes that never climbed would pass the check above too, so he must have reached the top.
        Assert.True(Player.Transform.Position.Y > 1.9f);
    }

    [Fact]
    public void Steep_ground_lets_him_slide_and_gentle_ground_does_not()
    {
        Box(new Vector3(0, 0, 20), new Vector3(10, 1, 40), new Vector3(-30, 0, 0));
        Player.SpawnAt(new Vector3(0, 10, 17), Quaternion.Identity);
        // He drops from above and comes to rest first; only the second after that is measured.
        Play(1.5f);
        var place = Player.Transform.Position;
        Play(1);
        Assert.Equal(0, Vector3.Distance(place, Player.Transform.Position), 0.05f);

        Box(new Vector3(50, 0, 20), new Vector3(10, 1, 40), new Vector3(-52, 0, 0));
        Player.SpawnAt(new Vector3(50, 17, 12), Quaternion.Identity);
        Play(3);
        Assert.True(Player.Transform.Position.Y < 10, $"hangs at {Player.Transform.Position}");
    }
}
