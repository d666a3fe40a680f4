/*
 * Feeds made-up SDL events and a virtual joystick to a real window and checks what Input, Window
 * and Display make of them. A test puts events into SDL's queue with Post, and Loop.Frame then
 * takes them in, so nothing is seen before a frame has run. The test framework makes a new
 * instance for each test: the constructor resets the statics before it opens the window, and
 * Dispose closes it.
 */
using SDL;
using static SDL.SDL3;

namespace Engine.Tests;

public sealed unsafe class WindowTests : IDisposable
{
    public WindowTests()
    {
        Statics.ResetAll();
        Window.Open("Test", 320, 200);
    }

    public void Dispose() => Window.Close();

    [Fact]
    public void Quick_clicks_and_keys_reach_the_next_frame_with_places_from_the_bottom()
    {
        Post(new SDL_Event { key = new() { type = SDL_EventType.SDL_EVENT_KEY_DOWN, scancode = SDL_Scancode.SDL_SCANCODE_KP_7 } });
        Post(new SDL_Event { button = new() { type = SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, button = 3, down = true, x = 10, y = 20 } });
        // Press and release fall into the same frame. The press must still be reported there, and
        // only the frame after shows the button as let go.
        Post(new SDL_Event { button = new() { type = SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP, button = 3, x = 10, y = 20 } });
        Loop.Frame(0.01);

        Assert.True(Input.IsPressed(KeyCode.Keypad7));
        Assert.True(Input.IsPressed(KeyCode.Mouse1));
        // SDL counts y from the top, Input from the bottom: 200 - 20 = 180.
        Assert.Equal(new Vector2(10, 180), Input.MousePosition);
        Loop.Frame(0.01);
        Assert.True(Input.IsHeld(KeyCode.Keypad7));
        Assert.False(Input.IsHeld(KeyCode.Mouse1));
    }

    [Fact]
    public void A_click_that_the_system_tells_twice_counts_once()
    {
        // The second click comes 200 microseconds after the first and is dropped as an echo; the
        // third, at 60 milliseconds, counts. That leaves two presses. SDL's timestamps are in
        // nanoseconds, hence the factor of 1000.
        foreach (var microsecond in (int[])[0, 200, 60_000])
            foreach (var down in (bool[])[true, false])
                Post(new SDL_Event { button = new()
                {
                    type = down ? SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN : SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP,
                    button = 1, down = down, timestamp = 1_000_000_000 + 1000 * (ulong)microsecond,
                } });
        Loop.Frame(0.01);
        Assert.Equal(2, Input.Events.Count(happened => happened.Kind == InputKind.KeyDown));
    }

    [Fact]
    public void A_joystick_that_is_no_gamepad_feeds_axes_and_buttons_in_their_order()
    {
        // Without this hint SDL holds joystick events back while the window has no focus.
        SDL_SetHint(SDL_HINT_JOYSTICK_ALLOW_BACKGROUND_EVENTS, "1");
        var made = new SDL_VirtualJoystickDesc
        {
            version = (uint)sizeof(SDL_VirtualJoystickDesc), type = (ushort)SDL_JoystickType.SDL_JOYSTICK_TYPE_FLIGHT_STICK, naxes = 3, nbuttons = 24, nhats = 1,
        };
        var number = SDL_AttachVirtualJoystick(&made);
        // SDL_GetJoystickFromID only finds a joystick that has been opened, so the loop needs a
        // frame to notice the new one first.
        Loop.Frame(0.01);
        var stick = SDL_GetJoystickFromID(number);
        SDL_SetJoystickVirtualAxis(stick, 1, 0);
        Loop.Frame(0.01);
        SDL_SetJoystickVirtualAxis(stick, 1, short.MinValue);
        SDL_SetJoystickVirtualButton(stick, 19, true);
        SDL_SetJoystickVirtualButton(stick, 20, true);      // one more than there are names for
        SDL_SetJoystickVirtualHat(stick, 0, (byte)SDL_HAT_RIGHT);
        Loop.Frame(0.01);
        // SDL's axes are negative upwards, so the lowest value reads as 1. The hat comes out as an
        // axis of its own, number 7, though the stick has only three axes.
        Assert.Equal((1, 1, 1), (Input.Axis("Vertical Joy"), Input.Axis("Joy Button 19"), Input.Axis("Joy Axis 7")));
        Assert.False(Input.IsHeld(KeyCode.PadSouth));
        SDL_DetachVirtualJoystick(number);
        // Whatever was held when the stick is pulled out must fall back to zero.
        Loop.Frame(0.01);
        Loop.Frame(0.01);
        Assert.Equal((0, 0, 0), (Input.Axis("Vertical Joy"), Input.Axis("Joy Button 19"), Input.Axis("Joy Axis 7")));
    }

    [Fact]
    public void Losing_the_focus_lets_all_keys_go()
    {
        Post(new SDL_Event { key = new() { type = SDL_EventType.SDL_EVENT_KEY_DOWN, scancode = SDL_Scancode.SDL_SCANCODE_W } });
        Loop.Frame(0.01);
        // No key-up is ever posted for W, so only the loss of focus can release it.
        Post(new SDL_Event { window = new() { type = SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST } });
        Loop.Frame(0.01);
        Assert.False(Window.HasFocus);
        Assert.False(Input.IsHeld(KeyCode.W));
    }

    [Fact]
    public void Fingers_are_counted_from_zero_and_numbers_used_again()
    {
        // Finger 901 gets 0 and 902 gets 1. Lifting 901 frees 0, which 903 then takes over: 0, 1,
        // 0, 0.
        Post(Finger(SDL_EventType.SDL_EVENT_FINGER_DOWN, 901));
        Post(Finger(SDL_EventType.SDL_EVENT_FINGER_DOWN, 902));
        Post(Finger(SDL_EventType.SDL_EVENT_FINGER_UP, 901));
        Post(Finger(SDL_EventType.SDL_EVENT_FINGER_DOWN, 903));
        Loop.Frame(0.01);
        Assert.Equal([0, 1, 0, 0], Input.Events.Where(e => e.Kind is InputKind.TouchBegan or InputKind.TouchEnded).Select(e => e.Finger));
    }

    [Fact]
    public void The_picture_follows_the_size_of_the_window()
    {
        Display.Show(400, 300, fullScreen: false);
        Loop.Frame(0.01);
        Assert.Equal((400, 300), (Window.Width, Window.Height));
        Assert.Contains((400, 300), Display.Resolutions);
    }

    [Fact]
    public void A_question_holds_the_end_back_until_it_is_answered()
    {
        var asked = 0;
        // True holds the window open. The quit event asks first and AskToClose second; the third
        // answer, 3 < 3, is false and lets it close.
        Window.HoldsOpen += () => ++asked < 3;
        Post(new SDL_Event { quit = new() { type = SDL_EventType.SDL_EVENT_QUIT } });
        Loop.Frame(0.01);
        Window.AskToClose();
        Assert.False(Window.IsClosing);
        Window.AskToClose();
        Assert.Equal((true, 3), (Window.IsClosing, asked));
    }

    [Fact]
    public void A_question_that_fails_keeps_nobody_in_the_game()
    {
        // A handler that throws counts as one that does not object; otherwise the player could not
        // quit.
        Window.HoldsOpen += () => throw new InvalidOperationException("no screen for the question");
        Window.AskToClose();
        Assert.True(Window.IsClosing);
    }

    [Fact]
    public void Being_put_away_and_fetched_back_is_told_once_each()
    {
        var told = "";
        Window.Minimised += () => told += "away ";
        Window.Restored += () => told += "back ";
        // The first restore has no minimising before it and must not be told.
        foreach (var type in (SDL_EventType[])[SDL_EventType.SDL_EVENT_WINDOW_RESTORED, SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED, SDL_EventType.SDL_EVENT_WINDOW_RESTORED])
            Post(new SDL_Event { window = new() { type = type } });
        Loop.Frame(0.01);
        Assert.Equal("away back ", told);
    }

    private static SDL_Event Finger(SDL_EventType type, ulong id) => new() { tfinger = new() { type = type, fingerID = (SDL_FingerID)id, x = 0.5f, y = 0.25f } };

    /// <summary>
    /// SDL copies the event into its queue, so a pointer to the parameter is enough.
    /// </summary>
    private static void Post(SDL_Event happened) => SDL_PushEvent(&happened);
}
