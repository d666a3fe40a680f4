/*
 * Turns a frame's input events into calls on widgets, and finds the widget at a point of the
 * screen. Update plays the events in order through one PointerTrack per pointer: presses, releases
 * and wheel turns take effect at once, while plain movements are gathered and reported at the end.
 * The tracks call Find to learn what lies under them, and a left press sets Selected, which
 * decides where later keys go. This state is static and lasts from frame to frame, but a finger's
 * track is dropped after the finger is lifted.
 */
namespace Engine;

/// <summary>Passes mouse and touch events to the widgets, in the order in which they occurred.</summary>
public static class Pointers
{
    private static readonly List<PointerTrack> tracks = [];
    private static Control? selected;
    private static bool hasHoverChanged;

    /// <summary>The control that receives keyboard input: the last one clicked, or none after a click on anything else.</summary>
    public static Control? Selected
    {
        get => selected ? selected : null;
        set
        {
            // Compares the stored reference, not what the getter returns: after the selected
            // control was destroyed, Selected reads null, yet setting null must still get past
            // this check to tell it.
            if (ReferenceEquals(selected, value))
                return;
            var before = selected;
            selected = value;
            // A control that was destroyed must be told too, as it may still hold the keys.
            if (!ReferenceEquals(before, null))
                before.SetSelected(false);
            if (value)
                value.SetSelected(true);
        }
    }

    /// <summary>Whether the mouse is over a widget that reacts to it, so that a click is not meant for the scene behind.</summary>
    public static bool IsOverInterface { get; private set; }

    /// <summary>Whether the last press of the left mouse button hit a widget, even if that is gone by now.</summary>
    public static bool HasCaughtPress { get; internal set; }

    /// <summary>Finds the topmost widget at a point of the screen, in pixels.</summary>
    public static SceneObject? Find(Vector2 point)
    {
        var canvases = Screens.Sorted;
        for (var i = canvases.Count - 1; i >= 0; i--)
            if (canvases[i].RootCanvas.Mode == CanvasMode.Screen && canvases[i].IsShown && Find(canvases[i], point) is var found && found)
                return found.Object;
        return null;
    }

    internal static void Update()
    {
        hasHoverChanged |= Screens.HasChanged;
        // Cleared before any handler runs, so that a change caused by a handler isn't wiped out
        // here.
        Screens.HasChanged = false;
        var mouse = TrackOf(-1);
        foreach (var happened in Input.Events)
            Take(happened, mouse);
        foreach (var track in tracks)
            track.Catch(hasHoverChanged);
        hasHoverChanged = false;
        IsOverInterface = mouse.Event.Over;
        // Runs backwards, so that a removal shifts no index still to be visited.
        for (var i = tracks.Count - 1; i >= 0; i--)
            if (tracks[i].IsLifted)
                tracks.RemoveAt(i);
    }

    private static void Take(in InputEvent happened, PointerTrack mouse)
    {
        switch (happened.Kind)
        {
            case InputKind.Move:
                mouse.Move(happened.Position);
                break;
            case InputKind.KeyDown when happened.Key is >= KeyCode.Mouse0 and <= KeyCode.Mouse2:
                mouse.Press((PointerButton)(happened.Key - KeyCode.Mouse0));
                break;
            case InputKind.KeyUp when happened.Key is >= KeyCode.Mouse0 and <= KeyCode.Mouse2:
                mouse.Release((PointerButton)(happened.Key - KeyCode.Mouse0));
                break;
            case InputKind.Wheel:
                mouse.Scroll(happened.Delta);
                break;
            case InputKind.TouchBegan:
                var finger = TrackOf(happened.Finger);
                // Comes before Press, which looks for its target at the track's position; in a new
                // track that is still 0, 0.
                finger.Move(happened.Position);
                finger.Press(PointerButton.Left);
                break;
            case InputKind.TouchMoved:
                TrackOf(happened.Finger).Move(happened.Position);
                break;
            case InputKind.TouchEnded:
                // This last movement can still turn the press into a drag, and then the release
                // makes no click.
                TrackOf(happened.Finger).Move(happened.Position);
                TrackOf(happened.Finger).Lift();
                break;
            case InputKind.FocusLost:
                foreach (var track in tracks)
                    track.Release(PointerButton.Left, clicks: false);
                break;
            // Selected is read anew for each event, so a click redirects even the keys that follow
            // it in the same frame.
            case InputKind.KeyDown or InputKind.Text or InputKind.Composition when Selected is IKeyHandler keys:
                Tell(keys, happened);
                break;
        }
    }

    private static void Tell(IKeyHandler keys, in InputEvent happened)
    {
        // A handler that fails is logged, and the frame's remaining events still get through.
        try
        {
            keys.OnKey(happened);
        }
        catch (Exception failure)
        {
            Log.Failure($"{keys}: key", failure);
        }
    }

    /// <summary>
    /// Skips lifted tracks: a finger number used again within the same frame gets a fresh track,
    /// without the old one's presses.
    /// </summary>
    private static PointerTrack TrackOf(int pointer)
    {
        foreach (var track in tracks)
            if (track.Event.Pointer == pointer && !track.IsLifted)
                return track;
        var added = new PointerTrack(pointer);
        tracks.Add(added);
        return added;
    }

    private static Graphic? Find(Canvas canvas, Vector2 point)
    {
        if (!canvas.CatchesPointer)
            return null;
        var shown = canvas.Contents.Shown;
        for (var i = shown.Length - 1; i >= 0; i--)
        {
            ref readonly var widget = ref shown[i];
            // A nested canvas is searched at its own place in the order; if nothing in it is hit,
            // the search goes on behind it.
            if (widget.Nested is { IsAlive: true } nested)
            {
                if (nested.IsActiveAndEnabled && Find(nested, point) is var inner && inner)
                    return inner;
                continue;
            }
            var graphic = widget.Graphic!;
            if (widget.IsReachable && graphic.RaycastTarget && graphic.IsActiveAndEnabled && widget.Clip.Contains(point) && IsInside(canvas, graphic, point))
                return graphic;
        }
        return null;
    }

    private static bool IsInside(Canvas canvas, Graphic graphic, Vector2 point)
    {
        var rect = (RectTransform)graphic.Transform.Watcher!;
        if (!canvas.Contents.BoundsOf(rect).Contains(point))
            return false;
        var local = graphic.Transform.ToLocalPoint(new Vector3(point, 0)).AsVector2();
        // Bounds are enough for an upright widget. A square of 100 turned by 45 degrees has bounds
        // about 141 wide, whose corners lie outside it, so the point is also tested in the
        // widget's own units.
        return (graphic.Transform.ToWorld.M12 == 0 || rect.Rect.Contains(local)) && graphic.IsSolidAt(local);
    }

    /// <summary>
    /// Sets the field directly, so the selected control gets no SetSelected(false). The next Update
    /// creates the mouse's track again.
    /// </summary>
    [ResetsStatics]
    private static void Reset()
    {
        tracks.Clear();
        selected = null;
        IsOverInterface = HasCaughtPress = hasHoverChanged = false;
    }
}
