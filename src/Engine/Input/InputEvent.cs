namespace Engine;

public enum InputKind : byte
{
    KeyDown, KeyUp,
    /// <summary>The mouse moved, see <see cref="InputEvent.Position"/> and <see cref="InputEvent.Delta"/>.</summary>
    Move,
    /// <summary>The wheel turned by <see cref="InputEvent.Delta"/> notches; up and right are positive.</summary>
    Wheel,
    /// <summary>The player typed characters. Keyboard layout and input method are already taken into account.</summary>
    Text,
    /// <summary>The text that the player is still composing in an input method has changed; it is empty when he has finished.</summary>
    Composition,
    TouchBegan, TouchMoved, TouchEnded,
    /// <summary>A stick or trigger of the gamepad has moved to <see cref="InputEvent.Value"/>.</summary>
    PadAxis,
    /// <summary>The window lost the keyboard focus: all keys and buttons count as released.</summary>
    FocusLost,
}

public enum PadAxis : byte { LeftX, LeftY, RightX, RightY, LeftTrigger, RightTrigger }

/// <summary>
/// One thing that the player did with a key, the mouse, a gamepad or a finger. The window creates these from the system's events, demos and tests
/// create their own; both pass them to <see cref="Input.Push"/>. Positions are in pixels from the bottom left corner.
/// </summary>
public readonly record struct InputEvent(InputKind Kind)
{
    public KeyCode Key { get; init; }
    /// <summary>The character that is printed on the player's key.</summary>
    public char Letter => Keyboard.LetterOn(Key);
    /// <summary>Whether the system repeats the key because it is held down.</summary>
    public bool IsRepeat { get; init; }
    public Vector2 Position { get; init; }
    public Vector2 Delta { get; init; }
    public string? Text { get; init; }
    /// <summary>The finger's number, from 0. It stays the same until the finger is lifted.</summary>
    public int Finger { get; init; }
    public PadAxis PadAxis { get; init; }
    /// <summary>The position of the stick or trigger: −1 to 1 for sticks, with up and right positive; 0 to 1 for triggers.</summary>
    public float Value { get; init; }

    public static InputEvent Down(KeyCode key, bool isRepeat = false) => new(InputKind.KeyDown) { Key = key, IsRepeat = isRepeat };
    public static InputEvent Up(KeyCode key) => new(InputKind.KeyUp) { Key = key };
    public static InputEvent Move(Vector2 position, Vector2 delta) => new(InputKind.Move) { Position = position, Delta = delta };
    public static InputEvent Wheel(Vector2 notches) => new(InputKind.Wheel) { Delta = notches };
    public static InputEvent Type(string text) => new(InputKind.Text) { Text = text };
    public static InputEvent Compose(string text) => new(InputKind.Composition) { Text = text };
    public static InputEvent Touch(InputKind kind, int finger, Vector2 position) => new(kind) { Finger = finger, Position = position };
    public static InputEvent Pad(PadAxis axis, float value) => new(InputKind.PadAxis) { PadAxis = axis, Value = value };
    public static InputEvent FocusLost() => new(InputKind.FocusLost);
}
