using KeyBinds = Game.KestinInput.KeyBinds;

namespace Game;

/// <summary>The player's input. Ask for actions rather than keys: he may have assigned other keys to them.</summary>
[Proxy("Input", isCallable: true)]
public static class InputProxy
{
    /// <summary>
    /// Whether the key or button of an action is held. GetKeyBindButtonDown is true only in the frame in which it was pressed,
    /// GetKeyBindButtonUp when it was released.
    /// </summary>
    public static bool GetKeyBindButton(KeyBinds keyBind) => KestinInput.GetButton(keyBind);
    public static bool GetKeyBindButtonDown(KeyBinds keyBind) => KestinInput.GetButtonDown(keyBind);
    public static bool GetKeyBindButtonUp(KeyBinds keyBind) => KestinInput.GetButtonUp(keyBind);
    public static float GetKeyBindAxis(KeyBinds keyBind) => KestinInput.GetAxis(keyBind);
    /// <summary>Keeps the keys 1 to 0 from choosing weapons until EnableNumberRowInputs is called or the next level begins.</summary>
    public static void DisableNumberRowInputs() => KestinInput.ignoreNumberRowBinds = true;
    public static void EnableNumberRowInputs() => KestinInput.ignoreNumberRowBinds = false;
    public static float mouseSensitivity => FpsActorController.instance!.mouseSensitivity;

    /// <summary>
    /// Whether a key is held. The key is given by its name or by a constant such as KeyCode.Space. GetKeyDown and GetKeyUp tell when it was
    /// pressed and released.
    /// </summary>
    public static bool GetKey(KeyCode key) => Input.IsHeld(key);
    public static bool GetKey(string name) => Input.IsHeld(Named(name));
    public static bool GetKeyDown(KeyCode key) => Input.IsPressed(key);
    public static bool GetKeyDown(string name) => Input.IsPressed(Named(name));
    public static bool GetKeyUp(KeyCode key) => Input.IsReleased(key);
    public static bool GetKeyUp(string name) => Input.IsReleased(Named(name));
    /// <summary>Whether a mouse button is held: 0 is the left button, 1 the right one, 2 the wheel.</summary>
    public static bool GetMouseButton(int button) => Input.IsHeld(MouseButton(button));
    public static bool GetMouseButtonDown(int button) => Input.IsPressed(MouseButton(button));
    public static bool GetMouseButtonUp(int button) => Input.IsReleased(MouseButton(button));
    /// <summary>Whether a button is held, named by an action of the game such as "Fire".</summary>
    public static bool GetButton(string buttonName) => KestinInput.GetButton(Action(buttonName));
    public static bool GetButtonDown(string buttonName) => KestinInput.GetButtonDown(Action(buttonName));
    public static bool GetButtonUp(string buttonName) => KestinInput.GetButtonUp(Action(buttonName));
    /// <summary>How far an axis is pushed: one of a device, such as "Mouse X", or one of the game's actions, such as "Horizontal".</summary>
    public static float GetAxis(string axisName) => Enum.TryParse<KeyBinds>(axisName, true, out var action) ? KestinInput.GetAxis(action) : Input.Axis(axisName);
    public static float GetAxisRaw(string axisName) => GetAxis(axisName);
    /// <summary>Names of the gamepads and other joysticks that are plugged in.</summary>
    public static string[] GetJoystickNames() => Input.JoystickNames;
    /// <summary>Makes all keys and buttons count as released until they are pressed again.</summary>
    public static void ResetInputAxes() => Input.Push(InputEvent.FocusLost());

    public static bool anyKey => Input.AnyKey;
    public static bool anyKeyDown => Input.AnyKeyDown;
    /// <summary>The text that was typed in this frame.</summary>
    public static string inputString => Input.Typed;
    public static string compositionString => Input.Composition;
    /// <summary>Place of the mouse in pixels, from the lower left corner of the game's view.</summary>
    public static Vector3 mousePosition => Input.MousePosition.AsVector3();
    public static Vector2 mouseScrollDelta => Input.WheelDelta;
    public static int touchCount => Input.Touches.Count;
    public static bool touchSupported => Input.Touches.Count > 0;
    public static bool mousePresent => true;
    public static bool imeIsSelected => Input.IsTyping;

    // Scripts may ask for these, but they belong to devices that this game does not use.
    public static Vector3 acceleration => default;
    public static int accelerationEventCount => 0;
    public static bool stylusTouchSupported => false;
    public static bool touchPressureSupported => false;
    public static bool backButtonLeavesApp { get => kept.Kept(false); set => kept.Keep(value); }
    public static bool compensateSensors { get => kept.Kept(true); set => kept.Keep(value); }
    public static bool multiTouchEnabled { get => kept.Kept(true); set => kept.Keep(value); }
    public static bool simulateMouseWithTouches { get => kept.Kept(true); set => kept.Keep(value); }
    public static Vector2 compositionCursorPos { get => kept.Kept(Vector2.Zero); set => kept.Keep(value); }
    private static readonly object kept = new();

    private static KeyCode MouseButton(int button) => button is >= 0 and < 7 ? KeyCode.Mouse0 + button : throw new ArgumentException($"there is no mouse button {button}");
    private static KeyCode Named(string name) => Enum.TryParse<KeyCode>(name is [>= '0' and <= '9'] ? "Digit" + name : name.Replace(" ", ""), true, out var key) ? key : throw new ArgumentException($"there is no key '{name}'");
    private static KeyBinds Action(string name) => Enum.TryParse<KeyBinds>(name, true, out var action) ? action : throw new ArgumentException($"there is no button '{name}'");
}
