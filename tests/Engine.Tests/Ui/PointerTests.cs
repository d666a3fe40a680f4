/*
 * Checks which widget gets the pointer's events, and in what order. Listen puts an Ear on a box;
 * each Ear writes what it gets into the one list of the test, and Heard returns that list as text
 * and empties it. So each comparison covers only what has happened since the last one. Input comes
 * from the helpers of Screen or straight through Input.Push, which takes effect in the next frame.
 */
namespace Engine.Tests;

public class PointerTests : Screen
{
    private readonly List<string> heard = [];

    [Fact]
    public void Events_come_to_the_topmost_widget_in_order()
    {
        Listen(Box(Canvas, "a", 0, 0, 100, 100));
        Listen(Box(Canvas, "b", 50, 0, 100, 100));
        Point(20, 20);
        Press();
        Point(70, 20);
        Release();
        // At x = 70 both boxes lie under the pointer and b, the later one, is on top. The drag and
        // the release still go to a, where the press began, and as the pointer has left a there is
        // no click.
        Assert.Equal("enter a, down a, exit a, enter b, drag a, up a", Heard());
        Click(70, 20);
        Assert.Equal("down b, up b, click b", Heard());
        Point(500, 300);
        Assert.Equal("exit b", Heard());
    }

    [Fact]
    public void A_click_between_two_frames_falls_where_it_was_made()
    {
        Listen(Box(Canvas, "a", 0, 0, 100, 100));
        // All four events wait for the same frame. They must be played one by one, as the last
        // position alone would put the click at 400, 400, beside the box.
        Input.Push(InputEvent.Move(new(20, 20), default));
        Input.Push(InputEvent.Down(KeyCode.Mouse1));
        Input.Push(InputEvent.Up(KeyCode.Mouse1));
        Input.Push(InputEvent.Move(new(400, 400), default));
        Frame();
        Assert.Equal("enter a, down a Right, up a Right, click a Right, exit a", Heard());
    }

    /// <summary>Many people click twice by habit. The second click must not press what has opened at that place.</summary>
    [Fact]
    public void A_double_click_does_not_reach_what_the_first_click_has_opened()
    {
        Listen(Box(Canvas, "a", 0, 0, 100, 100));
        Click(20, 20);
        // Throws away what the first click has caused.
        Heard();
        Listen(Box(Canvas, "b", 0, 0, 100, 100));
        Frame();
        Click(20, 20);
        // The second click gives b not even a down, only the enter. A click 40 pixels further on
        // is no part of the double click and comes through.
        Assert.Equal("exit a, enter b", Heard());
        Click(60, 20);
        Assert.Equal("down b, up b, click b", Heard());
    }

    [Fact]
    public void Who_turns_to_another_window_while_he_presses_a_button_clicks_nothing()
    {
        Listen(Box(Canvas, "a", 0, 0, 100, 100));
        Point(20, 20);
        Press();
        Input.Push(InputEvent.FocusLost());
        Frame();
        // Losing the focus ends the press with an up, so that the widget does not stay pressed,
        // but without a click.
        Assert.Equal("enter a, down a, up a", Heard());
    }

    [Fact]
    public void Who_catches_the_pointer_again_is_entered_though_it_rests()
    {
        var box = Box(Canvas, "a", 0, 0, 100, 100);
        Listen(box);
        Point(20, 20);
        Assert.True(Pointers.IsOverInterface);
        // The pointer does not move in the rest of this test, so a frame has to look anew at what
        // lies under it.
        box.RaycastTarget = false;
        Frame();
        Assert.False(Pointers.IsOverInterface);
        box.RaycastTarget = true;
        Frame();
        Assert.Equal("enter a, exit a, enter a", Heard());
    }

    [Fact]
    public void A_picture_is_met_where_it_has_something()
    {
        var texture = new Texture(2, 1);
        // Only the right pixel is set. The left one covers x from 0 to 50 of the box.
        texture[1, 0] = Color.White;
        var image = Box(Canvas, "a", 0, 0, 100, 100);
        image.Sprite = new Sprite(texture);
        // Without a threshold the whole rectangle counts, empty pixels too.
        Assert.True(image.IsAt(new(10, 90)));
        image.AlphaHitTestMinimumThreshold = 0.5f;
        Assert.False(image.IsAt(new(10, 90)));
        Assert.True(image.IsAt(new(90, 90)));

        // Only the lower right half is left of it.
        image.Sprite.SetOutline([new(0, 0), new(2, 1), new(2, 0)], [0, 1, 2]);
        Listen(image);
        Point(60, 80);
        Assert.Equal("", Heard());
        Point(80, 60);
        Assert.Equal("enter a", Heard());
        // The indices name a third point that is not there.
        Assert.Throws<ArgumentException>(() => image.Sprite.SetOutline([new(0, 0), new(2, 1)], [0, 1, 2]));
    }

    [Theory]
    [InlineData("canvas", false)]
    [InlineData("receiver", false)]
    [InlineData("group", false)]
    [InlineData("mask", false)]
    [InlineData("nothing", true)]
    public void A_widget_can_be_out_of_reach(string by, bool isHit)
    {
        var outer = Box(Canvas, "outer", 0, 0, 10, 10);
        outer.RaycastTarget = false;
        // This box reaches from 5 to 105, far beyond its parent of 10 x 10. The point (50, 50) is
        // on the child only, so a mask on the parent hides it, while without one it is met.
        Box(outer, "a", 5, 5, 100, 100);
        if (by == "canvas")
            Canvas.Enabled = false;
        else if (by == "receiver")
            Canvas.CatchesPointer = false;
        else if (by == "group")
            outer.Object.Add<CanvasGroup>().BlocksRaycasts = false;
        else if (by == "mask")
            outer.Object.Add<RectMask>();
        Frame();
        Assert.Equal(isHit, (bool)Pointers.Find(new(50, 50)));
    }

    [Fact]
    public void A_list_is_pulled_by_the_buttons_in_it_and_the_button_is_not_clicked()
    {
        var view = Box(Canvas, "view", 0, 0, 200, 200);
        // The content is 600 high and begins 400 below the view, so its top edge meets the view's:
        // the list stands at its start, where the normalized position is 1.
        var content = Box(view, "content", 0, -400, 200, 600);
        var scroll = view.Object.Add<ScrollView>();
        scroll.Content = content.RectTransform;
        // The button covers 50 to 150 on the screen, so both presses at 100, 100 begin on it.
        var button = Box(content, "button", 0, 450, 200, 100).Object.Add<Button>();
        button.Clicked += () => heard.Add("click");
        Click(100, 100);
        Point(100, 100);
        Press();
        Point(100, 150);
        Release();
        // The one click comes from the plain click before. The pull of 50 pixels gives none and
        // moves the list by about 50 / 400 of its way, to below 0.95.
        Assert.Equal("click", Heard());
        Assert.True(scroll.VerticalNormalizedPosition < 0.95f);
        for (var notch = 0; notch < 20; notch++)
        {
            Input.Push(InputEvent.Wheel(new(0, 1)));
            Frame();
        }
        // Gives the list time to come to rest at its start after more wheel turns than it needs.
        for (var i = 0; i < 100; i++)
            Frame();
        Assert.Equal(1, scroll.VerticalNormalizedPosition, 0.01f);
    }

    [Fact]
    public void Later_canvases_and_higher_orders_lie_on_top_and_a_failing_handler_stops_nobody()
    {
        Listen(Box(Canvas, "low", 0, 0, 100, 100));
        var second = new SceneObject("Second").Add<Canvas>();
        var high = Box(second, "high", 0, 0, 100, 100);
        // Added before the Ear, so the handler that throws is there when the pointer enters;
        // "enter high" must be heard all the same.
        high.Object.Add<Failing>();
        Listen(high);
        Point(10, 10);
        // The pointer rests while the first canvas rises above the second, so the frame alone must
        // bring the exit and the enter.
        Canvas.SortingOrder = 5;
        Frame();
        Assert.Equal("enter high, exit high, enter low", Heard());
    }

    /// <summary>
    /// All ears write to the same list, which keeps the order between widgets.
    /// </summary>
    private void Listen(Image box) => box.Object.Add<Ear>().Heard = heard;

    private string Heard()
    {
        var text = string.Join(", ", heard);
        heard.Clear();
        return text;
    }

    private sealed class Ear : Component, IPointerEnterHandler, IPointerExitHandler, IPointerDownHandler, IPointerUpHandler, IPointerClickHandler, IDragHandler
    {
        public List<string> Heard = [];

        public void OnPointerEnter(PointerEvent pointer) => Heard.Add($"enter {Name}");
        public void OnPointerExit(PointerEvent pointer) => Heard.Add($"exit {Name}");
        public void OnPointerDown(PointerEvent pointer) => Add("down", pointer);
        public void OnPointerUp(PointerEvent pointer) => Add("up", pointer);
        public void OnPointerClick(PointerEvent pointer) => Add("click", pointer);
        public void OnDrag(PointerEvent pointer) => Add("drag", pointer);

        /// <summary>
        /// The button is named only if it is not the left one: "down a", but "down a Right".
        /// </summary>
        private void Add(string what, PointerEvent pointer) => Heard.Add($"{what} {Name}{(pointer.Button == PointerButton.Left ? "" : $" {pointer.Button}")}");
    }

    private sealed class Failing : Component, IPointerEnterHandler
    {
        public void OnPointerEnter(PointerEvent pointer) => throw new InvalidOperationException("on purpose");
    }
}
