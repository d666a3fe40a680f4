namespace Engine;

public enum InputKind : byte
{
    KeyDown, KeyUp,
    /// <summary>The mouse moved: <see cref="InputEvent.Position"/> and <see cref="InputEvent.Delta"/>.</summary>
    Move,
    /// <summary>The wheel turned by <see cref="InputEvent.Delta"/> notches; up and right are positive.</summary>
    Wheel,
    /// <summary>Characters were typed, after keyboard layout and input method.</summary>
    Text,
    /// <summary>An input method shows the characters that the player is still composing; empty when he has finished.</summary>
    Composition,
    TouchBegan, TouchMoved, TouchEnded,
    /// <summary>A stick or trigger of the gamepad has moved to <see cref="InputEvent.Value"/>.</summary>
    PadAxis,
    /// <summary>The window lost the keyboard: all keys and buttons count as released.</summary>
    FocusLost,
}

public enum PadAxis : byte { LeftX, LeftY, RightX, RightY, LeftTrigger, RightTrigger }

/// <summary>
/// One thing that the player did with key, mouse, gamepad or finger. The window makes these from what the system reports, demos and tests make
/// them themselves; both go through <see cref="Input.Push"/>. Positions are in pixels from the bottom left corner.
/// </summary>
public readonly record struct InputEvent(InputKind Kind)
{
    public KeyCode Key { get; init; }
    /// <summary>The character that is printed on the player's key.</summary>
    public char Letter => Keyboard.LetterOn(Key);
    /// <summary>Whether the key was only held, and the system has typed it again.</summary>
    public bool IsRepeat { get; init; }
    public Vector2 Position { get; init; }
    public Vector2 Delta { get; init; }
    public string? Text { get; init; }
    /// <summary>Number of the finger, from 0; it stays the same until the finger is lifted.</summary>
    public int Finger { get; init; }
    public PadAxis PadAxis { get; init; }
    /// <summary>Where the stick or trigger is: −1 to 1 for sticks, up and right positive; 0 to 1 for triggers.</summary>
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
