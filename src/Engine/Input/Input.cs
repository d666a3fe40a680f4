using System.Text;

namespace Engine;

/// <summary>
/// What the player does with keys, mouse, gamepad and fingers in this frame. <see cref="Push"/> queues events, and they take effect once a
/// frame, so that all code of a frame sees the same. A key that went down and up between two frames counts as held for one frame: no click
/// is lost.
/// </summary>
public static class Input
{
    /// <summary>How many units of a mouse axis correspond to one pixel of movement. All sensitivities are given in these units.</summary>
    public const float UnitsPerPixel = 0.05f;

    private static readonly int keyCount = Enum.GetValues<KeyCode>().Max(key => (int)key) + 1;
    private static readonly bool[] down = new bool[keyCount];
    private static readonly int[] pressedAt = new int[keyCount];
    private static readonly int[] releasedAt = new int[keyCount];
    private static readonly float[] padAxes = new float[Enum.GetValues<PadAxis>().Length];
    private static readonly List<Touch> touches = [];
    private static readonly StringBuilder typed = new();
    private static readonly Lock gate = new();
    private static List<InputEvent> queued = [];
    private static List<InputEvent> applied = [];
    private static int round = 1, downCount, lastKeyDown, lastTyping;

    /// <summary>Where the mouse points, in pixels from the bottom left corner.</summary>
    public static Vector2 MousePosition { get; private set; }
    /// <summary>Pixels that the mouse has moved since the last frame, even while the cursor is locked.</summary>
    public static Vector2 MouseDelta { get; private set; }
    /// <summary>Notches that the wheel was turned since the last frame; up is positive.</summary>
    public static Vector2 WheelDelta { get; private set; }
    /// <summary>Characters typed since the last frame.</summary>
    public static string Typed { get; private set; } = "";
    /// <summary>The unfinished character that an input method shows while the player composes it.</summary>
    public static string Composition { get; private set; } = "";
    public static IReadOnlyList<Touch> Touches => touches;
    /// <summary>The events of this frame in their order. Widgets and text fields need them, as the state of the keys alone doesn't tell enough.</summary>
    public static IReadOnlyList<InputEvent> Events => applied;

    public static bool AnyKey => downCount > 0 || AnyKeyDown;
    public static bool AnyKeyDown => lastKeyDown == round && !IsTyping;

    /// <summary>Whether the mouse steers the view: then the cursor is hidden and kept in the window.</summary>
    public static bool IsCursorLocked { get; set; }

    /// <summary>
    /// While text is being typed, the place in pixels beside which an input method may show its list; null otherwise. Keys then belong to
    /// the text: to everyone else they are up until the end of the frame in which the typing ends.
    /// </summary>
    public static Rect? TextArea
    {
        get;
        set
        {
            if (field is not null)
                lastTyping = round;
            field = value;
        }
    }

    public static bool IsTyping => TextArea is not null || lastTyping == round;

    /// <summary>Queues an event for the next frame. Any thread may call.</summary>
    public static void Push(in InputEvent happened)
    {
        lock (gate)
            queued.Add(happened);
    }

    public static bool IsHeld(KeyCode key) => IsHeldWhileTyping(key) && !BelongsToText(key);
    /// <summary>Whether the key went down in this frame.</summary>
    public static bool IsPressed(KeyCode key) => IsPressedWhileTyping(key) && !BelongsToText(key);
    /// <summary>Whether the key was released in this frame.</summary>
    public static bool IsReleased(KeyCode key) => releasedAt[(int)key] == round;

    /// <summary>
    /// Whether the key is held, even while a text field has the keyboard: for the few keys that mean the same then, like those that save.
    /// </summary>
    public static bool IsHeldWhileTyping(KeyCode key) => down[(int)key] || pressedAt[(int)key] == round;
    public static bool IsPressedWhileTyping(KeyCode key) => pressedAt[(int)key] == round;

    /// <summary>
    /// Whether AltGr is held, with which many keyboards type letters. Windows reports it as Ctrl together with the right Alt, so that Ctrl
    /// must not count then.
    /// </summary>
    public static bool IsAltGrHeld => IsHeldWhileTyping(KeyCode.RightAlt);

    public static float Pad(PadAxis axis) => padAxes[(int)axis];

    /// <summary>The raw value of one of <see cref="InputAxes.Names"/>.</summary>
    public static float Axis(int index) => index switch
    {
        InputAxes.Wheel => WheelDelta.Y,
        InputAxes.StickX => Pad(PadAxis.LeftX),
        InputAxes.StickY => Pad(PadAxis.LeftY),
        >= InputAxes.FirstStick and < InputAxes.FirstStick + 4 => padAxes[index - 1],
        InputAxes.FirstStick + 4 => Between(KeyCode.PadRight, KeyCode.PadLeft),
        >= InputAxes.FirstButton and < InputAxes.MouseX => IsHeld(KeyCode.PadSouth + (index - InputAxes.FirstButton)) ? 1 : 0,
        InputAxes.MouseX => MouseDelta.X * UnitsPerPixel,
        InputAxes.MouseY => MouseDelta.Y * UnitsPerPixel,
        _ => 0,
    };

    /// <summary>
    /// The value of an axis by its name: one of <see cref="InputAxes.Names"/>, or "Horizontal" and "Vertical", which are the arrow keys, A,
    /// D, S and W.
    /// </summary>
    public static float Axis(string name) => name switch
    {
        "Horizontal" => Math.Clamp(Between(KeyCode.Right, KeyCode.Left) + Between(KeyCode.D, KeyCode.A), -1, 1),
        "Vertical" => Math.Clamp(Between(KeyCode.Up, KeyCode.Down) + Between(KeyCode.W, KeyCode.S), -1, 1),
        _ => Axis(InputAxes.IndexOf(name)),
    };

    static Input() => Hook();

    /// <summary>All gamepads, sticks and wheels that are plugged in, as they call themselves.</summary>
    public static string[] JoystickNames => Joysticks.Names();

    /// <summary>Makes <see cref="Apply()"/> run in each frame, after the window has queued its events.</summary>
    private static void Hook()
    {
        Loop.Off(Stage.Events, Apply);
        Loop.On(Stage.Events, Apply, 100);
    }

    /// <summary>Turns the queued events into the state of this frame.</summary>
    private static void Apply()
    {
        round++;
        applied.Clear();
        lock (gate)
            (queued, applied) = (applied, queued);
        MouseDelta = WheelDelta = Vector2.Zero;
        Age(touches);
        foreach (ref readonly var happened in System.Runtime.InteropServices.CollectionsMarshal.AsSpan(applied))
            Apply(happened);
        Typed = typed.Length == 0 ? "" : typed.ToString();
        typed.Clear();
    }

    private static void Apply(in InputEvent happened)
    {
        switch (happened.Kind)
        {
            case InputKind.KeyDown when !happened.IsRepeat:
                Press(happened.Key);
                break;
            case InputKind.KeyUp:
                Release(happened.Key);
                break;
            case InputKind.Move:
                MousePosition = happened.Position;
                MouseDelta += happened.Delta;
                break;
            case InputKind.Wheel:
                WheelDelta += happened.Delta;
                break;
            case InputKind.Text:
                typed.Append(happened.Text);
                break;
            case InputKind.Composition:
                Composition = happened.Text ?? "";
                break;
            case InputKind.PadAxis:
                SetPadAxis(happened.PadAxis, happened.Value);
                break;
            case InputKind.TouchBegan or InputKind.TouchMoved or InputKind.TouchEnded:
                Follow(happened);
                break;
            case InputKind.FocusLost:
                for (var key = 0; key < keyCount; key++)
                    Release((KeyCode)key);
                Array.Clear(padAxes);
                break;
        }
    }

    private static void Press(KeyCode key)
    {
        if (key == KeyCode.None || down[(int)key])
            return;
        down[(int)key] = true;
        pressedAt[(int)key] = lastKeyDown = round;
        downCount++;
    }

    private static void Release(KeyCode key)
    {
        if (!down[(int)key])
            return;
        down[(int)key] = false;
        downCount--;
        // If the key went down in this same frame, it still counts as held in it, and is released in the next one.
        releasedAt[(int)key] = pressedAt[(int)key] == round ? round + 1 : round;
    }

    /// <summary>Sets a stick or trigger. A trigger also counts as a button that is pressed or released.</summary>
    private static void SetPadAxis(PadAxis axis, float value)
    {
        padAxes[(int)axis] = value;
        if (axis < PadAxis.LeftTrigger)
            return;
        var key = axis == PadAxis.LeftTrigger ? KeyCode.PadLeftTrigger : KeyCode.PadRightTrigger;
        if (value > 0.5f)
            Press(key);
        else if (value < 0.4f)
            Release(key);
    }

    private static void Follow(in InputEvent happened)
    {
        var finger = happened.Finger;
        var at = -1;
        for (var i = 0; i < touches.Count; i++)
            if (touches[i].Finger == finger && touches[i].Phase != TouchPhase.Ended)
                at = i;
        if (at < 0)
        {
            if (happened.Kind == InputKind.TouchBegan)
                touches.Add(new Touch(finger, happened.Position, Vector2.Zero, TouchPhase.Began));
            return;
        }
        var before = touches[at];
        var phase = happened.Kind == InputKind.TouchEnded ? TouchPhase.Ended : before.Phase == TouchPhase.Began ? TouchPhase.Began : TouchPhase.Moved;
        touches[at] = new Touch(finger, happened.Position, before.Delta + happened.Position - before.Position, phase);
    }

    private static void Age(List<Touch> touches)
    {
        for (var i = touches.Count - 1; i >= 0; i--)
            if (touches[i].Phase == TouchPhase.Ended)
                touches.RemoveAt(i);
            else
                touches[i] = touches[i] with { Delta = Vector2.Zero, Phase = TouchPhase.Resting };
    }

    private static bool BelongsToText(KeyCode key) => key < KeyCode.Mouse0 && IsTyping;

    private static int Between(KeyCode positive, KeyCode negative) => (IsHeld(positive) ? 1 : 0) - (IsHeld(negative) ? 1 : 0);

    [ResetsStatics(1)]
    private static void Reset()
    {
        Hook();
        Array.Clear(down);
        Array.Clear(pressedAt);
        Array.Clear(releasedAt);
        Array.Clear(padAxes);
        touches.Clear();
        typed.Clear();
        queued.Clear();
        applied.Clear();
        round = 1;
        downCount = lastKeyDown = 0;
        MousePosition = MouseDelta = WheelDelta = Vector2.Zero;
        Typed = Composition = "";
        IsCursorLocked = false;
        TextArea = null;
        lastTyping = 0;
    }
}
