namespace Game;

/// <summary>One action that the player holds down or switches on and off, as he has chosen in the options.</summary>
public sealed class PlayerActionInput(KestinInput.KeyBinds input, OptionToggle.Id toggle)
{
    private readonly bool forceToggle;
    private bool toggleEnabled;

    /// <summary>Always switches.</summary>
    public PlayerActionInput(KestinInput.KeyBinds input) : this(input, OptionToggle.Id.AllowJoystickBinds) => forceToggle = true;

    private bool Toggles => forceToggle || Options.GetToggle(toggle);

    public void Update()
    {
        if (KestinInput.GetButtonDown(input))
            toggleEnabled = Toggles && !toggleEnabled;
    }

    public bool GetInput() => toggleEnabled || !Toggles && KestinInput.GetButton(input);
    public void Reset() => toggleEnabled = false;

    /// <summary>On without his doing, until he next presses the key.</summary>
    public void SwitchOn() => toggleEnabled = true;
}
