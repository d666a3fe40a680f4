/*
 * Checks how anchors, pivot, size and position become a rectangle on the screen, and what happens
 * to it when a parent, the window or the canvas changes. Most tests place a widget, change one
 * thing and compare the text that Show makes of WorldRect. Some read it at once, because a
 * rectangle must follow its parent without a frame; others let a frame pass first, as a new window
 * size, a fitter or repainting needs one.
 */
namespace Engine.Tests;

public class RectTransformTests : Screen
{
    [Theory]
    // Anchors, pivot, place and size → left, bottom, width and height on a screen of 1000 x 500.
    [InlineData(0, 0, 0, 0, 0, 0, 10, 20, 100, 50, "10 20 100 50")]
    [InlineData(0.5, 0.5, 0.5, 0.5, 0.5, 0.5, 0, 0, 100, 50, "450 225 100 50")]
    [InlineData(1, 1, 1, 1, 1, 1, -10, -20, 100, 50, "890 430 100 50")]
    [InlineData(0, 0, 1, 1, 0.5, 0.5, 0, 0, -40, -20, "20 10 960 480")]
    [InlineData(0, 1, 1, 1, 0.5, 1, 0, 0, 0, 60, "0 440 1000 60")]
    [InlineData(0.25, 0, 0.75, 0.5, 0, 0, 5, 5, 0, 0, "255 5 500 250")]
    [InlineData(0.2, 0.4, 0.2, 0.4, 1, 0.5, 0, 0, 100, 50, "100 175 100 50")]
    public void Anchors_pivot_and_size_place_a_widget(float minX, float minY, float maxX, float maxY, float pivotX, float pivotY, float x, float y, float width, float height, string expected)
    {
        // The size is added to the span between the anchors, and the pivot is the point of the
        // widget that the position moves. Anchors from 0.25 to 0.75 of 1000 with a size of 0 give
        // a width of 500, and a position of 5 moves the left edge from 250 to 255. With both
        // anchors at 0.2 and a pivot of 1, the right edge stands at 200 and the left one at 100.
        var rect = Widgets.Add<Image>(Canvas, "Box").RectTransform;
        rect.AnchorMin = new(minX, minY);
        rect.AnchorMax = new(maxX, maxY);
        rect.Pivot = new(pivotX, pivotY);
        rect.SizeDelta = new(width, height);
        rect.AnchoredPosition = new(x, y);
        Assert.Equal(expected, Show(rect));
    }

    [Fact]
    public void Everything_follows_at_once_down_the_tree()
    {
        var outer = Box(Canvas, "Outer", 100, 100, 400, 200).RectTransform;
        var inner = Widgets.Add<Image>(outer, "Inner").RectTransform;
        inner.Fill(10, 10, 10, 10);
        Assert.Equal("110 110 380 180", Show(inner));
        outer.SizeDelta = new(200, 100);
        Assert.Equal("110 110 180 80", Show(inner));
        // The position stays, but now it is the middle of the parent that stands at 100, 100. Its
        // corner moves to 0, 50, and the child's to 10, 60.
        outer.Pivot = new(0.5f, 0.5f);
        Assert.Equal("10 60 180 80", Show(inner));
        // The child now spans half of the parent's 200, and the margins of 10 on both sides leave
        // 80. The offsets themselves do not change.
        inner.AnchorMax = new(0.5f, 1);
        Assert.Equal("10 60 80 80", Show(inner));
        Assert.Equal((new Vector2(10, 10), new Vector2(-10, -10)), (inner.OffsetMin, inner.OffsetMax));
    }

    [Fact]
    public void A_widget_can_be_put_at_a_pixel_and_stays_there_when_its_parent_grows()
    {
        var box = Box(Canvas, "Box", 0, 0, 10, 10);
        box.Transform.Position = new(300, 200, 0);
        // The box hangs on the lower left corner, so pixel and anchored position are the same, and
        // a wider window does not move it.
        Assert.Equal(new Vector2(300, 200), box.RectTransform.AnchoredPosition);
        Window.Pretend(1200, 600);
        Frame();
        Assert.Equal("300 200 10 10", Show(box.RectTransform));
    }

    [Fact]
    public void What_keeps_its_shape_grows_with_the_window()
    {
        var room = Widgets.Add<Image>(Canvas, "Room").RectTransform;
        // The room is 1000 x 400 above the lowest 100 pixels, so the largest square in it has
        // sides of 400. A window 600 high makes that 500.
        room.Fill(bottom: 100);
        var map = Box(room, "Map", 0, 0, 10, 10);
        map.Object.Add<AspectFitter>().Mode = AspectMode.FitInParent;
        Frame();
        Assert.Equal("0 100 400 400", Show(map.RectTransform));
        Window.Pretend(1200, 600);
        Frame();
        Assert.Equal("0 100 500 500", Show(map.RectTransform));
    }

    [Fact]
    public void A_canvas_within_another_one_is_painted_anew_where_its_parent_has_gone()
    {
        var parent = Box(Canvas, "Parent", 0, 0, 400, 200);
        var inner = Widgets.Add<Image>(parent, "Inner").Object.Add<Canvas>();
        // Two frames let the canvas settle, so that the version read next is one at rest.
        Frame();
        Frame();
        var before = inner.Contents.Version;
        Frame();
        // A frame without changes must not paint again.
        Assert.Equal(before, inner.Contents.Version);
        // Only the parent is touched. The inner canvas has to notice by itself that its place has
        // changed.
        parent.Transform.LocalScale = Vector3.Zero;
        Frame();
        Frame();
        Assert.True(inner.Contents.Version > before);
    }

    [Fact]
    public void A_screen_that_hangs_on_a_thing_in_the_scene_does_not_move_with_it()
    {
        var cockpit = new SceneObject("Cockpit");
        Canvas.Transform.SetParent(cockpit.Transform);
        var box = Box(Canvas, "Box", 20, 30, 10, 10);
        // Moves and turns the parent of the whole canvas; the box must still stand at its own 20,
        // 30.
        cockpit.Transform.SetPlace(new(-300, 120, 40), Maths.FromAngles(20, 200, 60));
        Frame();
        Assert.Equal("20 30 10 10", Show(box.RectTransform));
    }

    [Fact]
    public void A_new_parent_keeps_the_local_layout()
    {
        var box = Box(Canvas, "Box", 20, 30, 10, 10);
        var other = Box(Canvas, "Other", 500, 100, 200, 200);
        box.Transform.SetParent(other.Transform);
        // The position of 20, 30 now counts from the new parent's corner at 500, 100. The place on
        // the screen is not kept.
        Assert.Equal("520 130 10 10", Show(box.RectTransform));
    }

    [Theory]
    [InlineData(1280, 720, 1, 1280, 720)]
    [InlineData(1920, 1080, 1, 1920, 1080)]
    [InlineData(3840, 2160, 2, 1920, 1080)]
    [InlineData(960, 720, 0.75f, 1280, 960)]
    [InlineData(360, 210, 0.6f, 600, 350)]        // smaller could not be read
    public void Screens_grow_above_1080_pixels_and_shrink_where_they_do_not_fit(int width, int height, float scale, float units, float high)
    {
        // Up to a height of 1080 the scale is 1; 2160 gives 2. A window narrower than 1280 shrinks
        // the canvas: 960 / 1280 = 0.75, which makes 720 pixels 960 units high. For 360 x 210 that
        // would be about 0.28, but the scale stops at 0.6, so 360 pixels are 600 units.
        Canvas.LeastWindow = new Vector2(1280, 720);
        Window.Pretend(width, height);
        Frame();
        Assert.Equal((scale, new Vector2(units, high)), (Canvas.ScaleFactor, RectTransform.Of(Canvas.Object).Size));
        // A point without size in the upper right corner shows that Position counts in pixels of
        // the window, not in units of the canvas.
        var corner = Widgets.Add<Image>(Canvas, "Corner").RectTransform;
        (corner.AnchorMin, corner.AnchorMax, corner.SizeDelta) = (Vector2.One, Vector2.One, Vector2.Zero);
        Assert.Equal(new Vector3(width, height, 0), corner.Transform.Position);
    }

    [Fact]
    public void A_copy_of_a_placed_widget_stands_where_the_first_does()
    {
        var box = Box(Canvas, "Box", 20, 30, 10, 10);
        var copy = box.Object.Copy(Canvas.Object);
        Assert.Equal("20 30 10 10", Show(copy.Get<RectTransform>()!));
    }

    /// <summary>
    /// Writes left, bottom, width and height with at most two decimals, and with a point in any
    /// culture so that the expected texts match.
    /// </summary>
    private static string Show(RectTransform widget)
    {
        var rect = widget.WorldRect;
        return FormattableString.Invariant($"{rect.X:0.##} {rect.Y:0.##} {rect.Width:0.##} {rect.Height:0.##}");
    }

    /// <summary>A weapon that moves between layout and painting must not leave its display behind in the sky.</summary>
    [Fact]
    public void A_board_keeps_its_texts_wherever_it_is_carried()
    {
        var board = new SceneObject("board").Add(new Canvas { Mode = CanvasMode.World });
        var text = Widgets.Add<Text>(board, "text");
        text.RectTransform.AnchoredPosition = new Vector2(3, 4);
        Frame();
        var before = board.Contents.PlacementOf(text.Transform).Translation;
        board.Transform.SetPlace(new Vector3(5, 6, 7), Maths.FromAngles(10, 20, 30));
        // No frame has passed since the board moved, and the placement is still the same: it is
        // held relative to the board, not to the world.
        Assert.Equal(0, Vector3.Distance(before, board.Contents.PlacementOf(text.Transform).Translation), 0.001f);
    }
}
