namespace Engine;

public enum PointerButton : byte { Left, Right, Middle }

/// <summary>What the mouse or a finger does to a widget. The same object serves all events of a pointer: copy what you keep.</summary>
public sealed class PointerEvent
{
    /// <summary>−1 for the mouse, otherwise the finger.</summary>
    public int Pointer { get; internal init; }
    public PointerButton Button { get; internal set; }
    /// <summary>In pixels from the bottom left corner.</summary>
    public Vector2 Position { get; internal set; }
    /// <summary>Moved since the last event of its kind.</summary>
    public Vector2 Delta { get; internal set; }
    public Vector2 PressPosition { get; internal set; }
    /// <summary>Notches of the wheel.</summary>
    public Vector2 Wheel { get; internal set; }
    /// <summary>2 for the second of two quick clicks.</summary>
    public int Clicks { get; internal set; }
    /// <summary>The widget under the pointer.</summary>
    public SceneObject? Over { get; internal set; }
}

// Components take part in what they want to hear of. Events go to the topmost widget under the pointer, or to the nearest one above it in
// the tree that takes them.
public interface IPointerEnterHandler { void OnPointerEnter(PointerEvent pointer); }
public interface IPointerExitHandler { void OnPointerExit(PointerEvent pointer); }
public interface IPointerDownHandler { void OnPointerDown(PointerEvent pointer); }
/// <summary>Hears a button being let go. It comes to the widget that was pressed, wherever the pointer is by then.</summary>
public interface IPointerUpHandler { void OnPointerUp(PointerEvent pointer); }
/// <summary>Hears a click: pressed and let go over the same widget, without a drag between.</summary>
public interface IPointerClickHandler { void OnPointerClick(PointerEvent pointer); }
public interface IScrollHandler { void OnScroll(PointerEvent pointer); }
public interface IDragHandler
{
    void OnBeginDrag(PointerEvent pointer) { }
    void OnDrag(PointerEvent pointer);
    void OnEndDrag(PointerEvent pointer) { }
}
/// <summary>Takes keys and typed characters while it is selected.</summary>
public interface IKeyHandler { void OnKey(in InputEvent happened); }
