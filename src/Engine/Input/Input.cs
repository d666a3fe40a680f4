using System.Text;

namespace Engine;

/// <summary>
/// What the player's hands do in this frame. Events are queued by <see cref="Push"/> and become state once a frame, so that all code
/// of a frame sees the same. A key that went down and up between two frames counts as held for one frame: no click is lost.
/// </summary>
public static class Input
{
    /// <summary>Axis units for one pixel of mouse movement; all sensitivities reckon with it.</summary>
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
    /// <summary>Pixels moved since the last frame; goes on while the cursor is locked.</summary>
    public static Vector2 MouseDelta { get; private set; }
    /// <summary>Notches turned since the last frame; up is positive.</summary>
    public static Vector2 WheelDelta { get; private set; }
    /// <summary>Characters typed since the last frame.</summary>
    public static string Typed { get; private set; } = "";
    /// <summary>What an input method shows while it composes a character.</summary>
    public static string Composition { get; private set; } = "";
    public static IReadOnlyList<Touch> Touches => touches;
    /// <summary>The events of this frame in their order, for those whom the state alone tells too little: widgets and text fields.</summary>
    public static IReadOnlyList<InputEvent> Events => applied;

    public static bool AnyKey => downCount > 0 || AnyKeyDown;
    public static bool AnyKeyDown => lastKeyDown == round && !IsTyping;

    /// <summary>The mouse steers the view: the cursor is hidden and kept in the window.</summary>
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
    /// <summary>Went down in this frame.</summary>
    public static bool IsPressed(KeyCode key) => IsPressedWhileTyping(key) && !BelongsToText(key);
    /// <summary>Was let go in this frame.</summary>
    public static bool IsReleased(KeyCode key) => releasedAt[(int)key] == round;

    /// <summary>For the few keys that mean the same while a text field has the keyboard, like those that save.</summary>
    public static bool IsHeldWhileTyping(KeyCode key) => down[(int)key] || pressedAt[(int)key] == round;
    public static bool IsPressedWhileTyping(KeyCode key) => pressedAt[(int)key] == round;

    /// <summary>AltGr, with which many keyboards type letters. Windows reports it as Ctrl and the right Alt: such a Ctrl commands nothing.</summary>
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

    /// <summary>By name; besides the bindable axes "Horizontal" and "Vertical", which are the arrow keys, A, D, S and W.</summary>
    public static float Axis(string name) => name switch
    {
        "Horizontal" => Math.Clamp(Between(KeyCode.Right, KeyCode.Left) + Between(KeyCode.D, KeyCode.A), -1, 1),
        "Vertical" => Math.Clamp(Between(KeyCode.Up, KeyCode.Down) + Between(KeyCode.W, KeyCode.S), -1, 1),
        _ => Axis(InputAxes.IndexOf(name)),
    };

    static Input() => Hook();

    /// <summary>All gamepads, sticks and wheels that are plugged in, as they call themselves.</summary>
    public static string[] JoystickNames => Joysticks.Names();

    /// <summary>After the window has queued its events of this frame.</summary>
    private static void Hook()
    {
        Loop.Off(Stage.Events, Apply);
        Loop.On(Stage.Events, Apply, 100);
    }

    /// <summary>Turns the queued events into this frame's state.</summary>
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
        // A key that went down in this same frame still counts as held in it, so its release comes with the next one.
        releasedAt[(int)key] = pressedAt[(int)key] == round ? round + 1 : round;
    }

    /// <summary>A trigger is a button too.</summary>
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
