namespace Game;

/// <summary>
/// Turns the player's keys into the 47 actions that he can bind; nothing else reads keys for these. Each action is bound to a key for each of its
/// two directions, or to an axis of mouse or gamepad.
/// </summary>
public sealed partial class KestinInput
{
    public const int NUMBER_ROW_KEY_INDEX_START = 48;
    public const int NUMBER_ROW_KEY_INDEX_END = 57;
    public const string SCROLL_WHEEL_AXIS = "Mouse ScrollWheel";

    /// <summary>How far a stick must be moved from its middle before it counts, from 0 to 1.</summary>
    public static float AXIS_BUTTON_DEADZONE = 0.3f;
    /// <summary>Whether the keys of the number row are ignored, because a script uses them.</summary>
    public static bool ignoreNumberRowBinds;

    public static readonly IReadOnlyList<string> DEVICE_AXES = InputAxes.Names;
    public static readonly string[] MOUSE_AXIS_NAMES = ["Mouse X", "Mouse Y"];
    private static readonly string[] deviceAxesNoJoystick = [.. from name in DEVICE_AXES where !name.Contains("Joy") select name];
    internal static readonly KeyCode[] keyCodes = Enum.GetValues<KeyCode>();
    internal static readonly KeyBinds[] allInputs = Enum.GetValues<KeyBinds>();

    public static KestinInput? instance;

    /// <summary>All bindings, by the number of their action.</summary>
    private readonly Axis[] inputAxisArray = new Axis[allInputs.Length];
    private bool allowJoystickBinding, scrollEnabled;
    /// <summary>Whether the player has changed a binding since the key file was written.</summary>
    private bool isChanged;

    public KestinInput() => Array.Fill(inputAxisArray, new Axis(KeyCode.None, KeyCode.None));

    public static bool IsInitialized() => instance is not null;

    public static void Initialize() => instance = new KestinInput();

    /// <summary>Sets up the player's own bindings, completed with the usual ones. Called once when the game starts.</summary>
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

    /// <summary>Reads all keys and axes. Called once a frame, before anything asks for them.</summary>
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

    // While a screen is open, it keeps keys from the battle. Only letting go of a key is always heard.
    public static float GetAxis(KeyBinds action) => OpenScreens.BattleHears(action) ? GetInput(action).GetValue() : 0;
    public static bool GetButton(KeyBinds action) => GetInput(action).GetButton() && OpenScreens.BattleHears(action);
    public static bool GetButtonDown(KeyBinds action) => GetInput(action).GetButtonDown() && OpenScreens.BattleHears(action);
    public static bool GetButtonUp(KeyBinds action) => GetInput(action).GetButtonUp();
    public static bool HasInputBound(KeyBinds action) => GetInput(action).HasBoundInput();

    /// <summary>A copy of an action's binding, for labels and for those who need the key even while a screen is open.</summary>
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

    /// <summary>Takes over bindings from two lists, where each action has the same place as its binding. Afterwards no button counts as held.</summary>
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
