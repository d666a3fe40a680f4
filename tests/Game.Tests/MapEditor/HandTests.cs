/*
 * Works the handles, the palette and the camera with the mouse and checks exact positions and undo
 * steps. A test looks at the box, selects it with a click, takes a tool and then grabs a handle at
 * a fixed distance from the box's centre, so the selection must come before the tool and the tool
 * before the grab. What is undone is compared without tolerance, because a drag has to restore its
 * start exactly.
 */
namespace Game.Tests;

/// <summary>What the author's hands do in the scene.</summary>
public sealed class HandTests : EditorScreen
{
    [Fact]
    public void Things_are_chosen_moved_turned_and_stretched_by_hand_and_each_drag_is_one_step()
    {
        OpenEditor(SmallMap.Make());
        var (box, history) = (Thing("Box"), Editor.GetActionHistory());
        var place = box.Transform;
        var start = place.Position;
        LookAt(start);
        // Aims a metre above the box's position, at its body and not at the ground it stands on.
        ClickAt(start + Vector3.UnitY);
        Assert.Equal([box.GetSelectableObject()], Editor.GetSelection().GetObjects());

        // The arrow along x stays under the hand.
        Click("Move");
        PointAt(start + Vector3.UnitX * 2.2f);
        Drag(new(100, 0));
        var moved = place.Position;
        // Height and depth must be exactly the same, since the arrow moves along x alone.
        Assert.Equal((start.Y, start.Z), (moved.Y, moved.Z));
        Assert.InRange(Editor.GetCamera().WorldToScreen(moved).X - Editor.GetCamera().WorldToScreen(start).X, 85, 110);

        // Grabbed and let go: nothing has changed, so there is nothing to take back.
        PointAt(moved + Vector3.UnitX * 2.2f);
        Drag(Vector2.Zero);
        Command(KeyCode.Z);
        // The undo took back the move itself, so the empty grab left no step of its own on top of
        // it.
        Assert.Equal((start, false, true), (place.Position, history.CanUndo, history.CanRedo));
        Command(KeyCode.Y);
        Assert.Equal(moved, place.Position);

        Click("Size");
        // The handles for size turn with the box, unlike the arrows for moving, so the way to the
        // handle is turned as well.
        PointAt(moved + Vector3.Transform(Vector3.UnitX, place.Rotation) * 2.2f);
        Drag(new(60, 0));
        Assert.True(place.LocalScale.X > 2.1f && place.LocalScale is { Y: 2, Z: 2 }, $"{place.LocalScale}");

        Click("Turn");
        PointAt(moved + new Vector3(2.45f, 0, -2.45f));
        Drag(new(60, 0));
        Assert.NotEqual(45, place.LocalAngles.Y, 1);
        Assert.Equal(0, place.LocalAngles.X, 2);
        // One undo each for turning, stretching and moving. Nothing may remain after the third.
        for (var step = 0; step < 3; step++)
            Command(KeyCode.Z);
        Assert.Equal((start, new Vector3(0, 45, 0), new Vector3(2), false), (place.Position, place.LocalAngles, place.LocalScale, history.CanUndo));
    }

    /// <summary>
    /// The box is turned by 45 degrees, so its size handle at 2.2 lies at 2.2 * 0.707 = 1.56 along
    /// x and as much against z.
    /// </summary>
    [Theory]
    [InlineData("Move", 2.2f, 0)]
    [InlineData("Turn", 2.45f, -2.45f)]
    [InlineData("Size", 1.56f, -1.56f)]
    public void A_handle_that_is_pulled_and_pulled_back_leaves_no_trace(string tool, float x, float z)
    {
        OpenEditor(SmallMap.Make());
        var place = Thing("Box").Transform;
        var before = (place.LocalPosition, place.LocalAngles, place.LocalScale);
        LookAt(place.Position);
        ClickAt(place.Position + Vector3.UnitY);
        Click(tool);
        PointAt(place.Position + new Vector3(x, 0, z));
        Input.Push(InputEvent.Down(KeyCode.Mouse0));
        Frames(2);
        var grabbed = Input.MousePosition;
        // Uneven steps to and fro, so that a handle which adds up small changes would end slightly
        // beside its start.
        foreach (var way in new[] { 40.3f, 73.7f, 31.1f, 7.9f, 55.5f, 12.3f })
            PointAt(grabbed + new Vector2(way, 0));
        // Makes sure that the handle was really caught; otherwise the comparison at the end would
        // prove nothing.
        Assert.NotEqual(before, (place.LocalPosition, place.LocalAngles, place.LocalScale));
        PointAt(grabbed);
        Input.Push(InputEvent.Up(KeyCode.Mouse0));
        Frames(3);
        Assert.Equal((before, false), ((place.LocalPosition, place.LocalAngles, place.LocalScale), Editor.GetActionHistory().CanUndo));
    }

    /// <summary>The palette closes at the first click.</summary>
    [Fact]
    public void A_double_click_in_the_palette_places_nothing_on_the_land_behind()
    {
        OpenEditor(SmallMap.Make());
        LookAt(Thing("Box").Transform.Position);
        Click("buttonAssets");
        PointAt(RectTransform.Of(Editor.GetEditorUI().assetBrowser!.assetListView!.GetInChildren<Button>()!.Object).WorldRect.Center);
        for (var time = 0; time < 2; time++)
        {
            Input.Push(InputEvent.Down(KeyCode.Mouse0));
            Frames(2);
            Input.Push(InputEvent.Up(KeyCode.Mouse0));
            Frames(2);
        }
        // The first click chose something to place and closed the palette. The second fell on the
        // same pixel, and there are still only the two capture points of the map.
        Assert.True(MeTools.instance.IsCurrent<PlaceTool>() && Editor.FindObjectsToSave<MeoCapturePoint>().Length == 2);
    }

    [Fact]
    public void Nothing_takes_a_thing_out_of_the_hand_that_holds_it()
    {
        OpenEditor(SmallMap.Make());
        var place = Thing("Box").Transform;
        var start = place.Position;
        LookAt(start);
        ClickAt(start + Vector3.UnitY);
        // Gives the paste key something to paste while the box is held.
        Command(KeyCode.C);
        Click("Move");
        PointAt(start + Vector3.UnitX * 2.2f);
        Input.Push(InputEvent.Down(KeyCode.Mouse0));
        Frames(2);
        foreach (var key in new[] { KeyCode.Z, KeyCode.B, KeyCode.V, KeyCode.X, KeyCode.Delete })
        {
            PointAt(Input.MousePosition + new Vector2(10, 0));
            Command(key);
        }
        Input.Push(InputEvent.Up(KeyCode.Mouse0));
        Frames(3);
        // Thing fails unless exactly one Box exists, so this also shows that no key deleted or
        // doubled it. The drag must go on through all of them.
        Assert.True(Thing("Box").Transform.Position.X > start.X + 1 && MeTools.instance.IsCurrent<TranslateTool>());
        Command(KeyCode.Z);
        Assert.Equal((start, false), (place.Position, Editor.GetActionHistory().CanUndo));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(-1)]
    public void The_view_stops_straight_up_and_straight_down_and_answers_the_way_back_at_once(int up)
    {
        OpenEditor(SmallMap.Make());
        var eye = Editor.GetCamera().Transform;
        PointAt(new Vector2(Window.Width, Window.Height) / 2);
        Input.Push(InputEvent.Down(KeyCode.Mouse1));
        Frames(1);
        // A pull of 100 pixels turns the view by 15 degrees, so fifteen would make 225, far beyond
        // the stop at 90.
        for (var i = 0; i < 15; i++)
            Pull(100 * up);
        Assert.Equal(up, eye.Forward.Y, 3);
        Pull(-100 * up);
        // One pull back must give 90 - 15 = 75 degrees at once; turning stored up beyond the stop
        // would still hold the view at 90.
        Assert.Equal(up * MathF.Sin(75 * Maths.DegreesToRadians), eye.Forward.Y, 3);

        static void Pull(float pixels)
        {
            // Only the movement is reported while the position stays, so the pointer never runs
            // out of the window.
            Input.Push(InputEvent.Move(Input.MousePosition, new(0, pixels)));
            Frames(1);
        }
    }
}
