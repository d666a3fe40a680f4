namespace Engine;

/// <summary>
/// Everything that the player can press: keys by their position on the keyboard, mouse buttons and gamepad buttons. Never change a name or number,
/// since players' key files and scripts use them. Keys that print a character have its code.
/// </summary>
public enum KeyCode
{
    None = 0,
    Backspace = 8, Tab = 9, Return = 13, Escape = 27, Space = 32,
    Quote = 39, Comma = 44, Minus = 45, Period = 46, Slash = 47,
    Digit0 = 48, Digit1, Digit2, Digit3, Digit4, Digit5, Digit6, Digit7, Digit8, Digit9,
    Semicolon = 59, Equals = 61,
    A = 65, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
    LeftBracket = 91, Backslash = 92, RightBracket = 93, BackQuote = 96,
    Delete = 127,

    Up = 200, Down, Left, Right, Insert, Home, End, PageUp, PageDown,
    LeftShift = 210, RightShift, LeftControl, RightControl, LeftAlt, RightAlt, LeftCommand, RightCommand,
    CapsLock = 220, NumLock, ScrollLock, PrintScreen, Pause, Menu,
    /// <summary>The key between left Shift and Z on European keyboards.</summary>
    Angle = 226,
    F1 = 230, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12,
    Keypad0 = 250, Keypad1, Keypad2, Keypad3, Keypad4, Keypad5, Keypad6, Keypad7, Keypad8, Keypad9,
    KeypadPeriod = 260, KeypadDivide, KeypadMultiply, KeypadMinus, KeypadPlus, KeypadEnter,

    /// <summary>The mouse buttons: left, right and middle, then those at the side.</summary>
    Mouse0 = 300, Mouse1, Mouse2, Mouse3, Mouse4, Mouse5, Mouse6,

    PadSouth = 320, PadEast, PadWest, PadNorth, PadLeftShoulder, PadRightShoulder, PadLeftStick, PadRightStick,
    PadBack, PadStart, PadGuide, PadUp, PadDown, PadLeft, PadRight, PadLeftTrigger, PadRightTrigger,
    PadPaddle1, PadPaddle2, PadPaddle3,
}
