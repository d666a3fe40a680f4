/*
 * Checks how input events that arrive between frames become the state that a frame sees. Tests
 * push events, run Loop.Frame and then ask Input. An event shows only after the next frame, and
 * presses, releases and movement last for that one frame.
 */
namespace Engine.Tests;

public class InputTests
{
    /// <summary>
    /// Input is static, so keys and touches left by another test would otherwise carry over.
    /// </summary>
    public InputTests() => Statics.ResetAll();

    [Fact]
    public void A_click_between_two_frames_is_held_for_one_of_them()
    {
        Input.Push(InputEvent.Down(KeyCode.Mouse0));
        Input.Push(InputEvent.Up(KeyCode.Mouse0));
        // Down and Up both came before this frame. The release is held back by one frame, so that
        // the click is seen as held at least once.
        Assert.Equal("held pressed", Frame(KeyCode.Mouse0));
        Assert.Equal("released", Frame(KeyCode.Mouse0));
        Assert.Equal("", Frame(KeyCode.Mouse0));
    }

    [Fact]
    public void A_key_is_pressed_in_one_frame_whatever_the_system_repeats()
    {
        Input.Push(InputEvent.Down(KeyCode.W));
        Assert.Equal("held pressed", Frame(KeyCode.W));
        Input.Push(InputEvent.Down(KeyCode.W, isRepeat: true));
        Assert.Equal("held", Frame(KeyCode.W));
        Assert.False(Input.AnyKeyDown);
        Assert.Equal(1, Input.Axis("Vertical"));
        // Losing the focus releases the held key, though no Up was pushed.
        Input.Push(InputEvent.FocusLost());
        Assert.Equal("released", Frame(KeyCode.W));
        Assert.False(Input.AnyKey);
    }

    [Fact]
    public void Movement_of_a_frame_adds_up_and_ends_with_it()
    {
        Input.Push(InputEvent.Move(new(10, 10), new(4, -2)));
        Input.Push(InputEvent.Move(new(16, 10), new(6, 0)));
        Input.Push(InputEvent.Wheel(new(0, 1)));
        Loop.Frame(0.01);
        // The movements 4 and 6 add up to 10, and the axis gives a twentieth of that: 0.5. In the
        // same way -2 becomes -0.1, while the wheel's 1 is not scaled.
        Assert.Equal(0.5f, Input.Axis("Mouse X"));
        Assert.Equal(-0.1f, Input.Axis("Mouse Y"), 1e-6f);
        Assert.Equal(1, Input.Axis("Mouse ScrollWheel"));
        Loop.Frame(0.01);
        Assert.Equal((new Vector2(16, 10), Vector2.Zero, Vector2.Zero), (Input.MousePosition, Input.MouseDelta, Input.WheelDelta));
    }

    [Fact]
    public void A_short_touch_is_seen_to_begin_and_to_end()
    {
        Input.Push(InputEvent.Touch(InputKind.TouchBegan, 3, new(5, 5)));
        Loop.Frame(0.01);
        Assert.Equal(TouchPhase.Began, Assert.Single(Input.Touches).Phase);
        Input.Push(InputEvent.Touch(InputKind.TouchEnded, 3, new(7, 5)));
        Loop.Frame(0.01);
        // The touch went from x 5 to x 7, so its delta is (2, 0). An ended touch is listed for one
        // more frame and then gone.
        Assert.Equal(new Touch(3, new(7, 5), new(2, 0), TouchPhase.Ended), Assert.Single(Input.Touches));
        Loop.Frame(0.01);
        Assert.Empty(Input.Touches);
    }

    /// <summary>
    /// Names are matched by exact case, and an unknown one gives -1.
    /// </summary>
    [Theory]
    [InlineData("Mouse ScrollWheel", 0)]
    [InlineData("Joy Axis 7", 7)]
    [InlineData("Joy Button 19", 27)]
    [InlineData("Mouse Y", 29)]
    [InlineData("mouse y", -1)]
    public void Axes_keep_their_numbers(string name, int number) => Assert.Equal(number, InputAxes.IndexOf(name));

    /// <summary>
    /// Runs one frame and names the states of the key in a fixed order. Those that do not hold are
    /// left out, so an idle key gives an empty text.
    /// </summary>
    private static string Frame(KeyCode key)
    {
        Loop.Frame(0.01);
        return string.Join(' ', new[] { Input.IsHeld(key) ? "held" : "", Input.IsPressed(key) ? "pressed" : "", Input.IsReleased(key) ? "released" : "" }.Where(s => s != ""));
    }
}
