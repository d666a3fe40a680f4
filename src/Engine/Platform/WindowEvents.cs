/*
 * Translates SDL events into input events and carries the game's wishes about cursor and text
 * input back to SDL. Window.Pump first calls FollowInput, then hands Translate those events that
 * it doesn't handle itself; the results are pushed to Input in the order they arrive, and what
 * Translate doesn't know goes on to Joysticks. The key table is filled once by the static
 * constructor, whereas fingers, the last released button and the cursor lock are remembered from
 * event to event, without any locking. Positions are flipped with Window.Height, so
 * Window.ReadSize must have run after a change of size.
 */
using SDL;
using static SDL.SDL3;
using static SDL.SDL_EventType;

namespace Engine;

/// <summary>
/// Turns the system's window events into input for the game (<see cref="Input"/>). Keys are told apart by their place on the keyboard, whatever is
/// printed on them. Pixels count from the bottom left corner.
/// </summary>
[ProcessWide]
internal static unsafe class WindowEvents
{
    /// <summary>
    /// A mouse button that is pressed again within this many nanoseconds of its release is ignored: no hand is that fast, but some systems report a
    /// short click twice.
    /// </summary>
    private const ulong echo = 5_000_000;

    /// <summary>
    /// Indexed by SDL scancode, the place of a key on the keyboard. Places that the static
    /// constructor leaves out keep the enum's zero value.
    /// </summary>
    private static readonly KeyCode[] keys = new KeyCode[512];
    /// <summary>
    /// The index is the number by which the game knows a finger, the value is SDL's ID. A default
    /// value marks a free number; entries are never removed, because that would renumber the
    /// fingers behind them.
    /// </summary>
    private static readonly List<SDL_FingerID> fingers = [];
    /// <summary>
    /// What SDL was last told, so that FollowInput calls it only on a change. Translate also reads
    /// cursorLocked to choose the unit of mouse movement.
    /// </summary>
    private static bool cursorLocked, typing;
    /// <summary>The mouse button that was released last, and when.</summary>
    private static (byte Button, ulong Time) lifted;

    /// <summary>Locks or frees the cursor, and begins or ends text input, as the game has asked for in <see cref="Input"/>.</summary>
    public static void FollowInput(SDL_Window* window)
    {
        if (Input.IsCursorLocked != cursorLocked)
            SDL_SetWindowRelativeMouseMode(window, cursorLocked = Input.IsCursorLocked);
        // Done on each call while there is an area, not just when typing begins, so that the
        // system's input aids follow a text field that moves.
        if (Input.TextArea is { } area)
        {
            // The game's area is in pixels from the bottom, SDL's in window units from the top.
            // With a height of 1440, density 2, area.Y 100 and area.Height 40, the upper edge is
            // (1440 - 100 - 40) / 2 = 650.
            var density = SDL_GetWindowPixelDensity(window);
            var place = new SDL_Rect
            {
                x = (int)(area.X / density), y = (int)((Window.Height - area.Y - area.Height) / density),
                w = (int)(area.Width / density), h = (int)(area.Height / density),
            };
            SDL_SetTextInputArea(window, &place, 0);
        }
        // Past this check the wish differs from the current state, so flipping the flag is enough
        // to reach it.
        if (Input.TextArea.HasValue == typing)
            return;
        typing = !typing;
        if (typing)
            SDL_StartTextInput(window);
        else
            SDL_StopTextInput(window);
    }

    public static void Translate(in SDL_Event happened, float density)
    {
        switch (happened.Type)
        {
            case SDL_EVENT_KEY_DOWN:
                Input.Push(InputEvent.Down(keys[(int)happened.key.scancode], happened.key.repeat));
                break;
            case SDL_EVENT_KEY_UP:
                Input.Push(InputEvent.Up(keys[(int)happened.key.scancode]));
                break;
            // Only the printed letters are read again. The table of places stays, since the keys
            // themselves haven't moved.
            case SDL_EVENT_KEYMAP_CHANGED:
                ReadKeyboard();
                break;
            case SDL_EVENT_TEXT_INPUT:
                Input.Push(InputEvent.Type(happened.text.GetText() ?? ""));
                break;
            case SDL_EVENT_TEXT_EDITING:
                Input.Push(InputEvent.Compose(happened.edit.GetText() ?? ""));
                break;
            // SDL counts movement downwards as positive, hence the minus: yrel -3 at density 2
            // becomes 6 pixels upwards.
            case SDL_EVENT_MOUSE_MOTION:
                // While the mouse is locked, its movement isn't counted in pixels of the display.
                Input.Push(InputEvent.Move(Place(happened.motion.x, happened.motion.y, density),
                    new Vector2(happened.motion.xrel, -happened.motion.yrel) * (cursorLocked ? 1 : density)));
                break;
            // Some systems report a very short click twice. The second press is ignored, and its release then has no effect.
            case SDL_EVENT_MOUSE_BUTTON_DOWN when happened.button.button == lifted.Button && happened.button.timestamp - lifted.Time < echo:
                // This case must stand before the general one. A release at 10,000,000 ns followed
                // by a press of the same button at 13,000,000 ns is 3,000,000 ns apart, less than
                // echo, and is dropped. The release of the dropped press still arrives below and
                // sets lifted anew.
                break;
            case SDL_EVENT_MOUSE_BUTTON_DOWN or SDL_EVENT_MOUSE_BUTTON_UP:
                if (!happened.button.down)
                    lifted = (happened.button.button, happened.button.timestamp);
                // The position goes first, so that the click counts where it happened. The
                // movement is zero, since motion events already report it.
                Input.Push(InputEvent.Move(Place(happened.button.x, happened.button.y, density), Vector2.Zero));
                Input.Push(happened.button.down ? InputEvent.Down(MouseKey(happened.button.button)) : InputEvent.Up(MouseKey(happened.button.button)));
                break;
            case SDL_EVENT_MOUSE_WHEEL:
                Input.Push(InputEvent.Wheel(new Vector2(happened.wheel.x, happened.wheel.y)));
                break;
            case SDL_EVENT_FINGER_DOWN or SDL_EVENT_FINGER_MOTION or SDL_EVENT_FINGER_UP or SDL_EVENT_FINGER_CANCELED:
                Touch(happened.Type, happened.tfinger);
                break;
            // SDL reports buttons and axes only of gamepads that were opened.
            case SDL_EVENT_GAMEPAD_ADDED:
                SDL_OpenGamepad(happened.gdevice.which);
                break;
            case SDL_EVENT_GAMEPAD_BUTTON_DOWN:
                Input.Push(InputEvent.Down(PadKey((SDL_GamepadButton)happened.gbutton.button)));
                break;
            case SDL_EVENT_GAMEPAD_BUTTON_UP:
                Input.Push(InputEvent.Up(PadKey((SDL_GamepadButton)happened.gbutton.button)));
                break;
            case SDL_EVENT_GAMEPAD_AXIS_MOTION when happened.gaxis.axis <= (byte)PadAxis.RightTrigger:
                Input.Push(Pad((PadAxis)happened.gaxis.axis, happened.gaxis.value));
                break;
            default:
                Joysticks.Translate(happened);
                break;
        }
    }

    /// <summary>Reads what is printed on the player's keys. On keys with Greek or Cyrillic letters, the Latin ones beside them count.</summary>
    public static void ReadKeyboard()
    {
        for (var place = 0; place < keys.Length; place++)
            if (keys[place] is > KeyCode.Space and < KeyCode.Delete or KeyCode.Angle)
            {
                // Asks for the key without Shift or other modifiers. The last argument requests
                // the code that key events would carry, for which SDL by default prefers Latin
                // letters on other layouts.
                var letter = (uint)SDL_GetKeyFromScancode((SDL_Scancode)place, SDL_Keymod.SDL_KMOD_NONE, true);
                // Leaves out 0 for an unknown key, control characters, and the large codes that
                // SDL gives to keys without a character.
                if (letter is > ' ' and < char.MaxValue)
                    Keyboard.Print(keys[place], (char)letter);
            }
    }

    /// <summary>Makes the event for a stick or trigger that has moved. The system counts sticks as positive downwards, the game upwards.</summary>
    public static InputEvent Pad(PadAxis axis, short place)
    {
        // A short reaches from -32768 to 32767, so the lowest value would give slightly less than
        // -1 without the limit.
        var value = Math.Max(place / 32767f, -1);
        return InputEvent.Pad(axis, axis is PadAxis.LeftY or PadAxis.RightY ? -value : value);
    }

    /// <summary>
    /// Turns window units from the top into pixels from the bottom: y 100 at density 2 and height
    /// 1440 gives 1240.
    /// </summary>
    private static Vector2 Place(float x, float y, float density) => new(x * density, Window.Height - y * density);

    /// <summary>
    /// Makes the event for a finger on the screen. The system may give a finger any number; the game counts fingers from 0, and uses the numbers of
    /// lifted ones again.
    /// </summary>
    private static void Touch(SDL_EventType type, in SDL_TouchFingerEvent touch)
    {
        var number = fingers.IndexOf(touch.fingerID);
        // A finger not yet known gets a number whatever the event is, even if its first one is a
        // movement.
        if (number < 0)
        {
            // Takes the lowest free number: if fingers 0, 1 and 2 are down and 1 is lifted, the
            // next new finger becomes 1. The list grows only when no number is free.
            number = fingers.IndexOf(default);
            if (number < 0)
            {
                number = fingers.Count;
                fingers.Add(default);
            }
            fingers[number] = touch.fingerID;
        }
        // SDL gives touches as fractions of the window, from the top: touch.y 0.25 at height 720
        // becomes 540. No density is needed here.
        var place = new Vector2(touch.x * Window.Width, (1 - touch.y) * Window.Height);
        var kind = type switch
        {
            SDL_EVENT_FINGER_DOWN => InputKind.TouchBegan,
            SDL_EVENT_FINGER_MOTION => InputKind.TouchMoved,
            _ => InputKind.TouchEnded,
        };
        // Frees the number for the next finger; the event below still carries it. A cancelled
        // touch ends here like a lifted one.
        if (kind == InputKind.TouchEnded)
            fingers[number] = default;
        Input.Push(InputEvent.Touch(kind, number, place));
    }

    /// <summary>
    /// SDL counts left, middle, right, but the game has the right button as Mouse1 and the middle
    /// one as Mouse2. Buttons 4 to 7 follow in order, so 4 becomes Mouse0 + 3.
    /// </summary>
    private static KeyCode MouseKey(int button) => button switch
    {
        1 => KeyCode.Mouse0,
        2 => KeyCode.Mouse2,
        3 => KeyCode.Mouse1,
        <= 7 => KeyCode.Mouse0 + (button - 1),
        _ => KeyCode.None,
    };

    /// <summary>
    /// Buttons without a counterpart, such as the second left paddle, become None, which Translate
    /// pushes all the same.
    /// </summary>
    private static KeyCode PadKey(SDL_GamepadButton button) => button switch
    {
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_SOUTH => KeyCode.PadSouth,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_EAST => KeyCode.PadEast,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_WEST => KeyCode.PadWest,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_NORTH => KeyCode.PadNorth,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_BACK => KeyCode.PadBack,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_GUIDE => KeyCode.PadGuide,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_START => KeyCode.PadStart,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_LEFT_STICK => KeyCode.PadLeftStick,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_RIGHT_STICK => KeyCode.PadRightStick,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_LEFT_SHOULDER => KeyCode.PadLeftShoulder,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_RIGHT_SHOULDER => KeyCode.PadRightShoulder,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_DPAD_UP => KeyCode.PadUp,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_DPAD_DOWN => KeyCode.PadDown,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_DPAD_LEFT => KeyCode.PadLeft,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_DPAD_RIGHT => KeyCode.PadRight,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_RIGHT_PADDLE1 => KeyCode.PadPaddle1,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_LEFT_PADDLE1 => KeyCode.PadPaddle2,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_RIGHT_PADDLE2 => KeyCode.PadPaddle3,
        _ => KeyCode.None,
    };

    static WindowEvents()
    {
        // Digit 0 isn't part of the runs of digits: SDL places it after 9, so it is listed singly
        // below, as is the keypad's.
        Row(SDL_Scancode.SDL_SCANCODE_A, KeyCode.A, 26);
        Row(SDL_Scancode.SDL_SCANCODE_1, KeyCode.Digit1, 9);
        Row(SDL_Scancode.SDL_SCANCODE_F1, KeyCode.F1, 12);
        Row(SDL_Scancode.SDL_SCANCODE_KP_1, KeyCode.Keypad1, 9);
        foreach (var (place, key) in new (SDL_Scancode, KeyCode)[]
        {
            (SDL_Scancode.SDL_SCANCODE_0, KeyCode.Digit0), (SDL_Scancode.SDL_SCANCODE_KP_0, KeyCode.Keypad0),
            (SDL_Scancode.SDL_SCANCODE_RETURN, KeyCode.Return), (SDL_Scancode.SDL_SCANCODE_ESCAPE, KeyCode.Escape),
            (SDL_Scancode.SDL_SCANCODE_BACKSPACE, KeyCode.Backspace), (SDL_Scancode.SDL_SCANCODE_TAB, KeyCode.Tab),
            (SDL_Scancode.SDL_SCANCODE_SPACE, KeyCode.Space), (SDL_Scancode.SDL_SCANCODE_MINUS, KeyCode.Minus),
            (SDL_Scancode.SDL_SCANCODE_EQUALS, KeyCode.Equals), (SDL_Scancode.SDL_SCANCODE_LEFTBRACKET, KeyCode.LeftBracket),
            (SDL_Scancode.SDL_SCANCODE_RIGHTBRACKET, KeyCode.RightBracket), (SDL_Scancode.SDL_SCANCODE_BACKSLASH, KeyCode.Backslash),
            (SDL_Scancode.SDL_SCANCODE_NONUSHASH, KeyCode.Backslash), (SDL_Scancode.SDL_SCANCODE_NONUSBACKSLASH, KeyCode.Angle),
            (SDL_Scancode.SDL_SCANCODE_SEMICOLON, KeyCode.Semicolon), (SDL_Scancode.SDL_SCANCODE_APOSTROPHE, KeyCode.Quote),
            (SDL_Scancode.SDL_SCANCODE_GRAVE, KeyCode.BackQuote), (SDL_Scancode.SDL_SCANCODE_COMMA, KeyCode.Comma),
            (SDL_Scancode.SDL_SCANCODE_PERIOD, KeyCode.Period), (SDL_Scancode.SDL_SCANCODE_SLASH, KeyCode.Slash),
            (SDL_Scancode.SDL_SCANCODE_CAPSLOCK, KeyCode.CapsLock), (SDL_Scancode.SDL_SCANCODE_NUMLOCKCLEAR, KeyCode.NumLock),
            (SDL_Scancode.SDL_SCANCODE_SCROLLLOCK, KeyCode.ScrollLock), (SDL_Scancode.SDL_SCANCODE_PRINTSCREEN, KeyCode.PrintScreen),
            (SDL_Scancode.SDL_SCANCODE_PAUSE, KeyCode.Pause), (SDL_Scancode.SDL_SCANCODE_APPLICATION, KeyCode.Menu),
            (SDL_Scancode.SDL_SCANCODE_INSERT, KeyCode.Insert), (SDL_Scancode.SDL_SCANCODE_DELETE, KeyCode.Delete),
            (SDL_Scancode.SDL_SCANCODE_HOME, KeyCode.Home), (SDL_Scancode.SDL_SCANCODE_END, KeyCode.End),
            (SDL_Scancode.SDL_SCANCODE_PAGEUP, KeyCode.PageUp), (SDL_Scancode.SDL_SCANCODE_PAGEDOWN, KeyCode.PageDown),
            (SDL_Scancode.SDL_SCANCODE_UP, KeyCode.Up), (SDL_Scancode.SDL_SCANCODE_DOWN, KeyCode.Down),
            (SDL_Scancode.SDL_SCANCODE_LEFT, KeyCode.Left), (SDL_Scancode.SDL_SCANCODE_RIGHT, KeyCode.Right),
            (SDL_Scancode.SDL_SCANCODE_LSHIFT, KeyCode.LeftShift), (SDL_Scancode.SDL_SCANCODE_RSHIFT, KeyCode.RightShift),
            (SDL_Scancode.SDL_SCANCODE_LCTRL, KeyCode.LeftControl), (SDL_Scancode.SDL_SCANCODE_RCTRL, KeyCode.RightControl),
            (SDL_Scancode.SDL_SCANCODE_LALT, KeyCode.LeftAlt), (SDL_Scancode.SDL_SCANCODE_RALT, KeyCode.RightAlt),
            (SDL_Scancode.SDL_SCANCODE_LGUI, KeyCode.LeftCommand), (SDL_Scancode.SDL_SCANCODE_RGUI, KeyCode.RightCommand),
            (SDL_Scancode.SDL_SCANCODE_KP_PERIOD, KeyCode.KeypadPeriod), (SDL_Scancode.SDL_SCANCODE_KP_DIVIDE, KeyCode.KeypadDivide),
            (SDL_Scancode.SDL_SCANCODE_KP_MULTIPLY, KeyCode.KeypadMultiply), (SDL_Scancode.SDL_SCANCODE_KP_MINUS, KeyCode.KeypadMinus),
            (SDL_Scancode.SDL_SCANCODE_KP_PLUS, KeyCode.KeypadPlus), (SDL_Scancode.SDL_SCANCODE_KP_ENTER, KeyCode.KeypadEnter),
        })
            keys[(int)place] = key;
    }

    /// <summary>
    /// Fills a run of neighbouring places. It relies on both enums counting on in the same order:
    /// SDL_SCANCODE_A + 2 and KeyCode.A + 2 must both mean C.
    /// </summary>
    private static void Row(SDL_Scancode first, KeyCode key, int count)
    {
        for (var i = 0; i < count; i++)
            keys[(int)first + i] = key + i;
    }
}
