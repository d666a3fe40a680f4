namespace Game;

/// <summary>Between the player's keys and the 47 things that he can do; nobody else reads keys for these.</summary>
public static partial class KestinInput
{
    /// <summary>How far a stick must leave its middle before it counts.</summary>
    public static float AXIS_BUTTON_DEADZONE = 0.3f;
    /// <summary>Scripts use the number row for themselves.</summary>
    public static bool ignoreNumberRowBinds;

    public static bool IsInitialized() => false;
    /// <summary>One step for each frame, before anybody asks.</summary>
    public static void Update() { }
    public static void SetScrollEnabled(bool enabled) { }
    public static void SetJoystickBindingEnabled(bool enabled) { }
    public static void SaveConfiguration() { }

    public static float GetAxis(KeyBinds action) => 0;
    public static bool GetButton(KeyBinds action) => false;
    public static bool GetButtonDown(KeyBinds action) => false;
    public static bool GetButtonUp(KeyBinds action) => false;

    [ResetsStatics]
    private static void Reset()
    {
        AXIS_BUTTON_DEADZONE = 0.3f;
        ignoreNumberRowBinds = false;
    }
}
