namespace Game;

/// <summary>The state of an action that the player either holds down or switches on and off, depending on his options.</summary>
public sealed class PlayerActionInput(KestinInput.KeyBinds input, OptionToggle.Id toggle)
{
    private readonly bool forceToggle;
    private bool toggleEnabled;

    /// <summary>Makes an action that is always switched on and off, whatever the options say.</summary>
    public PlayerActionInput(KestinInput.KeyBinds input) : this(input, OptionToggle.Id.AllowJoystickBinds) => forceToggle = true;

    private bool Toggles => forceToggle || Options.GetToggle(toggle);

    public void Update()
    {
        if (KestinInput.GetButtonDown(input))
            toggleEnabled = Toggles && !toggleEnabled;
    }

    public bool GetInput() => toggleEnabled || !Toggles && KestinInput.GetButton(input);
    public void Reset() => toggleEnabled = false;

    /// <summary>Switches the action on as if the player had pressed the key. His next press switches it off.</summary>
    public void SwitchOn() => toggleEnabled = true;
}
