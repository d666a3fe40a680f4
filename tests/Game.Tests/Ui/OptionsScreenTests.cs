/*
 * Plays through the options screen with pushed input events and checks what Options, Preferences,
 * Window and KestinInput hold afterwards. The constructor opens the menu and then the options, so
 * a test starts on that screen and clicks its way to the tab it needs. The tests of key bindings
 * share one pattern: a click on an action's button starts a wait, and the next suitable input ends
 * it. Frames have to run between pushed events wherever the game must see one before the next.
 */
namespace Game.Tests;

public class OptionsScreenTests : GameScreen
{
    public OptionsScreenTests()
    {
        Open("Menu");
        Click("Options");
    }

    [Fact]
    public void Changes_count_at_once_and_stay_after_apply()
    {
        Assert.True(Options.IsOpen());
        Click("Difficulty/Choice");
        Click("Hard");
        Click("Hitmarkers/Switch");
        // Read before Apply is clicked, so the values must already count while the screen is still
        // open. Hard is index 2 of the difficulties.
        Assert.Equal((2, false), (Options.GetDropdown(OptionDropdown.Id.Difficulty), Options.GetToggle(OptionToggle.Id.Hitmarkers)));
        Click("Apply");
        Assert.True(!Options.IsOpen() && Shows("Quit"));
        Preferences.Forget();
        Click("Options");
        Assert.True(Shows("Hard"));
        // The fallback -1 keeps a key that was never written apart from a switch that is off,
        // which is stored as 0.
        Assert.Equal((2, 0), (Preferences.Get("d_Difficulty", -1), Preferences.Get("t_Hitmarkers", -1)));
    }

    [Fact]
    public void Soldiers_get_names_from_the_players_own_list()
    {
        // Five lines go in and three names come out. The line with a space and the one with a
        // zero-width space are dropped, the control characters and the space around Ben are
        // stripped, and 200 letters are cut to 30.
        File.WriteAllText(UserFiles.PathOf("botnames.txt"), "Ada\n \n\u200b\n\a Ben\u001b\n" + new string('W', 200));
        Click("BotNames/Choice");
        Click("My own list");
        ActorManager.LoadActorNameSet();
        Assert.Equal(["Ada", "Ben", new string('W', 30)], ActorManager.instance.actorNameSet.names);
    }

    [Fact]
    public void A_knob_at_the_end_of_its_bar_is_grasped_all_over()
    {
        var knob = RectTransform.Of(ScreenText.Find("SfxVolume/Knob")!).WorldRect;
        // The press lands 2 units inside the right edge, not at the centre. The pointer then goes
        // 50 units past the left edge, and the range shows that the value left its end without
        // falling to the other one.
        Input.Push(InputEvent.Move(new(knob.Right - 2, knob.Center.Y), Vector2.Zero));
        Input.Push(InputEvent.Down(KeyCode.Mouse0));
        Frames(1);
        Input.Push(InputEvent.Move(new(knob.X - 50, knob.Center.Y), Vector2.Zero));
        Frames(1);
        Input.Push(InputEvent.Up(KeyCode.Mouse0));
        Assert.InRange(Options.GetSlider(OptionSlider.Id.SfxVolume), 0.1f, 0.9f);
    }

    [Fact]
    public void The_size_that_the_list_shows_brings_back_a_window_that_was_pulled_larger()
    {
        // Taken before the window is enlarged, because the entry to click in the list is named
        // after the old size.
        var (width, height) = (Window.Width, Window.Height);
        Window.Pretend(width + 300, height + 200);
        Click("Picture");
        Click("Resolution/Choice");
        Click($"{width} x {height}");
        Click("Apply");
        Assert.Equal((width, height), (Window.Width, Window.Height));
    }

    [Fact]
    public void An_action_gets_the_key_that_is_pressed_next()
    {
        Click("Controls");
        Click("Jump/Positive");
        Assert.True(Shows("Press a button"));
        // Escape ends the wait without becoming a binding, so Jump still shows Space and has to be
        // clicked again before K is taken.
        Press(KeyCode.Escape);
        Assert.True(Shows("Space"));
        Click("Jump/Positive");
        Press(KeyCode.K);
        Assert.True(Shows("K"));
        Input.Push(InputEvent.Down(KeyCode.K));
        Frames(1);
        Assert.True(KestinInput.GetInput(KestinInput.KeyBinds.Jump).GetButton());
        Input.Push(InputEvent.Up(KeyCode.K));
        // The second click comes while the action waits, so the mouse button itself is the next
        // input and becomes the binding.
        Click("Sprint/Positive");
        Frames(1);
        Click("Sprint/Positive");
        Frames(20);
        Assert.True(Shows("Mouse0"));
        Click("Crouch/Positive");
        Input.Push(InputEvent.Wheel(new Vector2(0, -1)));
        Frames(2);
        Assert.True(Shows("Mouse ScrollWheel -"));
    }

    /// <summary>
    /// Where the click lands decides. Back and the button of another action are controls, so Jump
    /// keeps Space; the label is none, so the click itself is bound and Jump becomes Mouse0.
    /// </summary>
    [Theory]
    [InlineData("Back", "Space")]
    [InlineData("Sprint/Positive", "Space")]
    [InlineData("Sprint/Label", "Mouse0")]
    public void A_click_on_another_control_gives_the_wait_for_a_key_up(string clicked, string label)
    {
        Click("Controls");
        Click("Jump/Positive");
        Click(clicked);
        Assert.Equal(label, KestinInput.GetInput(KestinInput.KeyBinds.Jump).PositiveLabel());
    }

    [Fact]
    public void Pushing_a_stick_binds_its_direction()
    {
        Click("Controls");
        Options.instance!.Object.GetAllInChildren<OptionToggle>().Find(option => option.id == OptionToggle.Id.AllowJoystickBinds)!.GetInChildren<Toggle>()!.IsOn = true;
        Click("Vertical/Negative");
        Input.Push(InputEvent.Pad(PadAxis.LeftY, 0.6f));
        Frames(2);
        var vertical = KestinInput.GetInput(KestinInput.KeyBinds.Vertical);
        // One push binds both sides of the axis: the negative side takes the direction pushed,
        // "+", and the positive side gets its opposite.
        Assert.Equal(("Vertical Joy -", "Vertical Joy +"), (vertical.PositiveLabel(), vertical.NegativeLabel()));
    }

    /// <summary>A hand moves the mouse on its way to the keys, but nobody walks with it, and who steers with it pulls it clearly.</summary>
    [Theory]
    [InlineData("Vertical", 150, "I")]
    [InlineData("AimY", 12, "Mouse Y -")]
    [InlineData("CarSteer", 12, "I")]
    [InlineData("CarSteer", 150, "Mouse X +")]
    public void The_mouse_is_bound_to_what_it_can_steer(string action, float pull, string label)
    {
        Click("Controls");
        // The row may lie below the visible part of the list. The limit of 40 notches ends the
        // loop if the action never appears.
        for (var notch = 0; notch < 40 && !Shows(action); notch++)
            ScrollDown();
        Click(action + "/Positive");
        // The move always has -9 upright and a varying pull sideways. AimY takes the upright part
        // even though 12 is larger, CarSteer ignores 12 but takes 150, and Vertical refuses the
        // mouse even at 150.
        Input.Push(InputEvent.Move(new Vector2(400, 300), new Vector2(pull, -9)));
        Frames(2);
        // Where the mouse was refused, the action is still waiting and takes I. Where it was
        // bound, the wait is over and this key changes nothing.
        Press(KeyCode.I);
        Assert.Equal(label, KestinInput.GetInput(Enum.Parse<KestinInput.KeyBinds>(action)).PositiveLabel());
    }

    /// <summary>
    /// Puts the pointer over the middle of the list before turning the wheel, since the last click
    /// may have left it elsewhere.
    /// </summary>
    private static void ScrollDown()
    {
        Input.Push(InputEvent.Move(new Vector2(640, 360), Vector2.Zero));
        Input.Push(InputEvent.Wheel(new Vector2(0, -2)));
        Frames(20);
    }

    [Fact]
    public void All_settings_and_actions_are_there()
    {
        var screen = Options.instance!;
        // Both sides are in ascending order, so an option that is missing from the screen, or
        // there twice, breaks the equality.
        Assert.Equal(Enum.GetValues<OptionDropdown.Id>(), screen.Object.GetAllInChildren<OptionDropdown>(true).Select(option => option.id).Order());
        Assert.Equal(Enum.GetValues<OptionToggle.Id>(), screen.Object.GetAllInChildren<OptionToggle>(true).Select(option => option.id).Order());
        Assert.Equal(Enum.GetValues<OptionSlider.Id>(), screen.Object.GetAllInChildren<OptionSlider>(true).Select(option => option.id).Order());
        // Planes are flown by the helicopter's keys: their own would do nothing.
        Assert.Equal(Enum.GetValues<KestinInput.KeyBinds>().Where(key => !key.ToString().StartsWith("Plane")), screen.Object.GetAllInChildren<KestinInputBinder>(true).Select(binder => binder.input).Order());
    }
}
