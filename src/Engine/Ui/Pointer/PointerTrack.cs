namespace Engine;

/// <summary>Follows one pointer, the mouse or a finger, and tells widgets when it hovers over them, presses them or drags them.</summary>
internal sealed class PointerTrack(int pointer)
{
    /// <summary>How many pixels a pressed pointer may move before that counts as dragging, in a window 1080 pixels high.</summary>
    private const float trembling = 6;
    private const float doubleClick = 0.35f;

    private readonly List<SceneObject> over = [];
    private readonly List<SceneObject> chain = [];
    private readonly Hold[] presses = [new(), new(), new()];
    private Vector2 dragFrom;
    private bool hasMoved;

    public PointerEvent Event { get; } = new() { Pointer = pointer };
    public bool IsLifted { get; private set; }

    public void Move(Vector2 position)
    {
        hasMoved |= position != Event.Position;
        Event.Position = position;
        foreach (var press in presses)
            press.Follow(position);
    }

    /// <summary>Tells widgets that the pointer hovers over them or drags them, once for all its movements since the last call.</summary>
    public void Catch(bool widgetsMoved)
    {
        if (hasMoved || widgetsMoved)
            Hover(Input.IsCursorLocked || IsLifted ? null : Pointers.Find(Event.Position));
        if (!hasMoved)
            return;
        hasMoved = false;
        var step = Event.Position - dragFrom;
        dragFrom = Event.Position;
        for (var button = 0; button < presses.Length; button++)
            Drag((PointerButton)button, presses[button], step);
    }

    public void Press(PointerButton button)
    {
        Catch(widgetsMoved: true);
        var (target, press) = (Event.Over, presses[(int)button]);
        // Who clicks twice means what he saw the first time, not the page that has opened there since, or the land behind.
        var isStray = press.IsDoubleClickElsewhere(target ? Handler<IPointerClickHandler>(target) : null);
        if (Event.Pointer < 0 && button == PointerButton.Left)
            Pointers.HasCaughtPress = target || isStray;
        if (isStray)
            return;
        if (!target)
        {
            Pointers.Selected = null;
            return;
        }
        press.Begin(target, Event.Position);
        Prepare(button, press);
        Event.Delta = Vector2.Zero;
        dragFrom = Event.Position;
        if (button == PointerButton.Left)
            Pointers.Selected = target.GetInParents<Control>() is var control && control && control.IsInteractable() ? control : null;
        press.Down = Handler<IPointerDownHandler>(target);
        if (!press.Down)
            press.Down = Handler<IPointerClickHandler>(target);
        Send<IPointerDownHandler>(press.Down, static (handler, e) => handler.OnPointerDown(e));
    }

    /// <summary>Releases a mouse button or lifts a finger, which ends a press or a drag.</summary>
    /// <param name="clicks">
    /// Whether the release may count as a click; false when it only happens because the player has switched to another window.
    /// </param>
    public void Release(PointerButton button, bool clicks = true)
    {
        Catch(widgetsMoved: true);
        var press = presses[(int)button];
        if (press.Target == null)
            return;
        Prepare(button, press);
        Send<IPointerUpHandler>(press.Down, static (handler, e) => handler.OnPointerUp(e));
        if (press.Dragged != null)
        {
            Send<IDragHandler>(press.Dragged, static (handler, e) => handler.OnEndDrag(e));
        }
        else if (clicks && Event.Over is var target && target && press.Target && Handler<IPointerClickHandler>(press.Target) is { IsAlive: true } clicked && ReferenceEquals(clicked, Handler<IPointerClickHandler>(target)))
        {
            Event.Clicks = press.Count(clicked);
            Send<IPointerClickHandler>(clicked, static (handler, e) => handler.OnPointerClick(e));
        }
        press.End();
    }

    public void Scroll(Vector2 notches)
    {
        Catch(widgetsMoved: false);
        Event.Wheel = notches;
        if (Event.Over is var target && target)
            Send<IScrollHandler>(Handler<IScrollHandler>(target), static (handler, e) => handler.OnScroll(e));
    }

    /// <summary>Called when a finger leaves the screen: it is over no widget any more.</summary>
    public void Lift()
    {
        Release(PointerButton.Left);
        Hover(null);
        IsLifted = true;
    }

    private void Drag(PointerButton button, Hold press, Vector2 step)
    {
        if (press.Target == null)
            return;
        Prepare(button, press);
        if (press.Dragged == null)
        {
            if (press.RefusesDrag || IsNear(Event.Position, press.Position))
                return;
            press.Dragged = Handler<IDragHandler>(press.Target);
            press.RefusesDrag = press.Dragged == null;
            if (press.RefusesDrag)
                return;
            step = Event.Position - press.Position;
            Event.Delta = step;
            // A pressed widget that is not dragged itself is released, so that a list can be pulled by its buttons.
            if (!ReferenceEquals(press.Dragged, press.Down))
            {
                Send<IPointerUpHandler>(press.Down, static (handler, e) => handler.OnPointerUp(e));
                press.Down = null;
            }
            Send<IDragHandler>(press.Dragged, static (handler, e) => handler.OnBeginDrag(e));
        }
        Event.Delta = step;
        Send<IDragHandler>(press.Dragged, static (handler, e) => handler.OnDrag(e));
    }

    private void Prepare(PointerButton button, Hold press)
    {
        Event.Button = button;
        Event.PressPosition = press.Position;
    }

    /// <summary>Tells widgets that the pointer has left or entered them; of those it has entered, the innermost comes last.</summary>
    private void Hover(SceneObject? target)
    {
        if (Event.Over is var before && ReferenceEquals(before, target) && (ReferenceEquals(before, null) || before.IsAlive))
            return;
        Event.Over = target;
        chain.Clear();
        for (var at = target ? target.Transform : null; at != null; at = at.Parent)
            chain.Add(at.Object);
        for (var i = 0; i < over.Count; i++)
            if (!chain.Contains(over[i]))
                Send<IPointerExitHandler>(over[i], static (handler, e) => handler.OnPointerExit(e));
        for (var i = chain.Count - 1; i >= 0; i--)
            if (!over.Contains(chain[i]))
                Send<IPointerEnterHandler>(chain[i], static (handler, e) => handler.OnPointerEnter(e));
        over.Clear();
        over.AddRange(chain);
    }

    private static bool IsNear(Vector2 one, Vector2 other) => Vector2.Distance(one, other) < trembling * Math.Max(1, Window.Height / 1080f);

    private static SceneObject? Handler<T>(SceneObject target) where T : class
    {
        for (Transform? at = target.Transform; at != null; at = at.Parent)
            foreach (var component in at.Object.Components)
                if (component is T && component.IsActiveAndEnabled)
                    return at.Object;
        return null;
    }

    private void Send<T>(SceneObject? target, Action<T, PointerEvent> call) where T : class
    {
        if (!target)
            return;
        var components = target.Components;
        for (var i = 0; i < components.Count; i++)
        {
            if (components[i] is not T handler || !components[i].IsActiveAndEnabled)
                continue;
            try
            {
                call(handler, Event);
            }
            catch (Exception failure)
            {
                Log.Failure($"{components[i]}: pointer event", failure);
            }
        }
    }

    /// <summary>Remembers what one button of the pointer has pressed, until it is released.</summary>
    private sealed class Hold
    {
        public SceneObject? Target, Down, Dragged;
        public Vector2 Position;
        public bool RefusesDrag;
        private SceneObject? lastClicked;
        private string lastName = "";
        private float lastClick;
        private int clicks;

        public void Begin(SceneObject target, Vector2 position) =>
            (Target, Down, Dragged, Position, RefusesDrag) = (target, null, null, position, false);

        public void End() => Target = Down = Dragged = null;

        /// <summary>Whoever moves the pointer away after a click begins anew: his next one makes no double click.</summary>
        public void Follow(Vector2 position)
        {
            if (clicks > 0 && !IsNear(position, Position))
                clicks = 0;
        }

        /// <summary>
        /// Whether a press comes so soon after a click that it belongs to a double click, but now something else lies there. A copy that took the
        /// place of the first widget has its name, and counts as the same.
        /// </summary>
        public bool IsDoubleClickElsewhere(SceneObject? target) =>
            clicks > 0 && (target ? target.Name : "") != lastName
            // The frame in which a page is loaded takes long. What was pressed in it may have come at its beginning.
            && Clock.UnscaledTime - Clock.UnscaledFrameTime - lastClick < doubleClick;

        public int Count(SceneObject clicked)
        {
            clicks = clicks > 0 && ReferenceEquals(clicked, lastClicked) && Clock.UnscaledTime - lastClick < doubleClick ? clicks + 1 : 1;
            (lastClicked, lastName, lastClick) = (clicked, clicked.Name, Clock.UnscaledTime);
            return clicks;
        }
    }
}
