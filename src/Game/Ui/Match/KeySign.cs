namespace Game;

/// <summary>Writes the key of an action into its text, and another one as soon as the player binds it.</summary>
public sealed class KeySign : Component
{
    public KestinInput.KeyBinds input;
    /// <summary>What is read around the key, which stands at {0}.</summary>
    public string cn = "{0}", en = "{0}";
    private (KestinInput.KeyBinds, KeyCode, int) shown;

    protected override void OnFrame()
    {
        var binding = KestinInput.GetInput(input);
        var now = (input, binding.posKeyCode, binding.deviceAxisIndex);
        if (now == shown)
            return;
        shown = now;
        Get<Text>()!.Value = string.Format(GameManager.Localized(cn, en), binding.KeyCap());
    }
}
