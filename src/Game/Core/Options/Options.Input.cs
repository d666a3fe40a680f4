namespace Game;

public sealed partial class Options
{
    /// <summary>Reads the player's key bindings, once. A match that was started without any menu needs them too.</summary>
    public static void StartInput()
    {
        if (KestinInput.IsInitialized())
            return;
        var preset = Content.Load<Template>("prefabs/keys/mouse-and-keys")?.Get<KestinInputPreset>();
        if (!preset)
            return;
        KestinInput.Start(preset);
        KestinInput.SetJoystickBindingEnabled(GetToggle(OptionToggle.Id.AllowJoystickBinds));
    }
}
