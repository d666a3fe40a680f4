namespace Engine;

public enum PointerButton : byte { Left, Right, Middle }

/// <summary>What the mouse or a finger does to a widget. All events of a pointer use the same object: copy what you want to keep.</summary>
public sealed class PointerEvent
{
    /// <summary>The pointer's number: −1 for the mouse, from 0 for fingers.</summary>
    public int Pointer { get; internal init; }
    public PointerButton Button { get; internal set; }
    /// <summary>Where the pointer is, in pixels from the bottom left corner.</summary>
    public Vector2 Position { get; internal set; }
    /// <summary>Pixels that the pointer has moved since the last event of this kind.</summary>
    public Vector2 Delta { get; internal set; }
    public Vector2 PressPosition { get; internal set; }
    /// <summary>Notches that the wheel was turned.</summary>
    public Vector2 Wheel { get; internal set; }
    /// <summary>How many clicks came quickly after each other: 2 for the second click of a double click.</summary>
    public int Clicks { get; internal set; }
    /// <summary>The widget under the pointer.</summary>
    public SceneObject? Over { get; internal set; }
}

// Components implement the interfaces below for the events that they want to hear. An event goes to the topmost widget under the pointer,
// or to the nearest of that widget's parents that takes such events.
public interface IPointerEnterHandler { void OnPointerEnter(PointerEvent pointer); }
public interface IPointerExitHandler { void OnPointerExit(PointerEvent pointer); }
public interface IPointerDownHandler { void OnPointerDown(PointerEvent pointer); }
/// <summary>Called when a button is released: on the widget that was pressed, wherever the pointer is by then.</summary>
public interface IPointerUpHandler { void OnPointerUp(PointerEvent pointer); }
/// <summary>Called for a click: the button was pressed and released over the same widget, without a drag in between.</summary>
public interface IPointerClickHandler { void OnPointerClick(PointerEvent pointer); }
public interface IScrollHandler { void OnScroll(PointerEvent pointer); }
public interface IDragHandler
{
    void OnBeginDrag(PointerEvent pointer) { }
    void OnDrag(PointerEvent pointer);
    void OnEndDrag(PointerEvent pointer) { }
}
/// <summary>Gets keys and typed characters while its control is selected.</summary>
public interface IKeyHandler { void OnKey(in InputEvent happened); }
