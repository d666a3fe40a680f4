namespace Game;

/// <summary>
/// Turns the player's keys into the 47 things that he can do; nobody else reads keys for these. Each action is bound to a key for each
/// direction or to an axis of mouse or gamepad.
/// </summary>
public sealed partial class KestinInput
{
    public const int NUMBER_ROW_KEY_INDEX_START = 48;
    public const int NUMBER_ROW_KEY_INDEX_END = 57;
    public const string SCROLL_WHEEL_AXIS = "Mouse ScrollWheel";

    /// <summary>How far a stick must leave its middle before it counts.</summary>
    public static float AXIS_BUTTON_DEADZONE = 0.3f;
    /// <summary>Scripts use the number row for themselves.</summary>
    public static bool ignoreNumberRowBinds;

    public static readonly IReadOnlyList<string> DEVICE_AXES = InputAxes.Names;
    public static readonly string[] MOUSE_AXIS_NAMES = ["Mouse X", "Mouse Y"];
    private static readonly string[] deviceAxesNoJoystick = [.. from name in DEVICE_AXES where !name.Contains("Joy") select name];
    internal static readonly KeyCode[] keyCodes = Enum.GetValues<KeyCode>();
    internal static readonly KeyBinds[] allInputs = Enum.GetValues<KeyBinds>();

    public static KestinInput? instance;

    /// <summary>What is asked and stepped each frame, by the number of the action.</summary>
    private readonly Axis[] inputAxisArray = new Axis[allInputs.Length];
    private bool allowJoystickBinding, scrollEnabled;
    /// <summary>The player has bound something that his file does not know yet.</summary>
    private bool isChanged;

    public KestinInput() => Array.Fill(inputAxisArray, new Axis(KeyCode.None, KeyCode.None));

    public static bool IsInitialized() => instance is not null;

    public static void Initialize() => instance = new KestinInput();

    /// <summary>Once in the life of the game: the player's own bindings, completed with the usual ones.</summary>
    public static void Start(KestinInputPreset defaults)
    {
        if (IsInitialized())
            return;
        Initialize();
        LoadUserKeybinds();
        ReplaceMissingBindsWithPreset(defaults);
    }

    public static void LoadPreset(KestinInputPreset preset)
    {
        Log.Info($"Loading KestinInput preset: {preset.Name}");
        instance!.Take(preset.dictionaryKeys, preset.dictionaryValues, onlyMissing: false);
        instance.isChanged = true;
    }

    public static void ReplaceMissingBindsWithPreset(KestinInputPreset preset)
    {
        if (!IsInitialized())
            Initialize();
        instance!.Take(preset.dictionaryKeys, preset.dictionaryValues, onlyMissing: true);
    }

    /// <summary>One step for each frame, before anybody asks.</summary>
    public static void Update()
    {
        foreach (ref var axis in instance!.inputAxisArray.AsSpan())
            axis.Update(instance.scrollEnabled);
    }

    public static void SetScrollEnabled(bool enabled)
    {
        if (instance is not null)
            instance.scrollEnabled = enabled;
    }

    public static void SetJoystickBindingEnabled(bool enabled)
    {
        if (instance is not null)
            instance.allowJoystickBinding = enabled;
    }

    // A screen before the battle keeps the keys from it, but whatever was held is let go.
    public static float GetAxis(KeyBinds action) => OpenScreens.BattleHears(action) ? GetInput(action).GetValue() : 0;
    public static bool GetButton(KeyBinds action) => GetInput(action).GetButton() && OpenScreens.BattleHears(action);
    public static bool GetButtonDown(KeyBinds action) => GetInput(action).GetButtonDown() && OpenScreens.BattleHears(action);
    public static bool GetButtonUp(KeyBinds action) => GetInput(action).GetButtonUp();
    public static bool HasInputBound(KeyBinds action) => GetInput(action).HasBoundInput();

    /// <summary>A copy, for labels and for whoever hears his key behind every screen.</summary>
    public static Axis GetInput(KeyBinds action) => instance is null ? default : instance.inputAxisArray[(int)action];

    public static IReadOnlyList<string> GetBindableDeviceAxes() => instance is { allowJoystickBinding: true } ? DEVICE_AXES : deviceAxesNoJoystick;

    public static int GetDeviceAxisIndex(string name) => InputAxes.IndexOf(name);

    public static void BindPositiveKeyCode(KeyBinds action, KeyCode key) => Change(action).BindPositiveKeyCode(key);
    public static void BindNegativeKeyCode(KeyBinds action, KeyCode key) => Change(action).BindNegativeKeyCode(key);
    public static void BindDeviceAxis(KeyBinds action, string name, bool invert) => Change(action).BindDeviceAxis(name, invert);

    private static ref Axis Change(KeyBinds action)
    {
        instance!.isChanged = true;
        return ref instance.inputAxisArray[(int)action];
    }

    /// <summary>Takes over parallel lists of actions and bindings; all buttons are up afterwards.</summary>
    private void Take(IReadOnlyList<KeyBinds> actions, IReadOnlyList<Axis> bindings, bool onlyMissing)
    {
        for (var i = 0; i < Math.Min(actions.Count, bindings.Count); i++)
            if ((uint)actions[i] < inputAxisArray.Length && !(onlyMissing && inputAxisArray[(int)actions[i]].HasBoundInput()))
                inputAxisArray[(int)actions[i]] = bindings[i];
        foreach (ref var axis in inputAxisArray.AsSpan())
        {
            axis.DeserializeAxisString();
            axis.UpdateBindFlags();
            axis.pressed = axis.held = axis.released = false;
        }
    }

    [ResetsStatics]
    private static void Reset()
    {
        AXIS_BUTTON_DEADZONE = 0.3f;
        ignoreNumberRowBinds = false;
        instance = null;
    }
}
