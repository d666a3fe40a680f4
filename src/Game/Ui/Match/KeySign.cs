namespace Game;

/// <summary>Writes the keys of actions into its text, and others as soon as the player binds them.</summary>
public sealed class KeySign : Component
{
    public KestinInput.KeyBinds[] inputs = [];
    /// <summary>What is read around the keys, which stand at {0}, {1} and so on.</summary>
    public string cn = "{0}", en = "{0}";
    private int shown;

    protected override void OnFrame()
    {
        var now = new HashCode();
        foreach (var input in inputs)
        {
            var binding = KestinInput.GetInput(input);
            now.Add((input, binding.posKeyCode, binding.negKeyCode, binding.deviceAxisIndex, Keyboard.LetterOn(binding.posKeyCode), Keyboard.LetterOn(binding.negKeyCode)));
        }
        if (shown == now.ToHashCode())
            return;
        shown = now.ToHashCode();
        Get<Text>()!.Value = string.Format(GameManager.Localized(cn, en), [.. inputs.Select(KeysOf)]);
    }

    /// <summary>Both keys of an action that has two directions.</summary>
    private static string KeysOf(KestinInput.KeyBinds input)
    {
        var binding = KestinInput.GetInput(input);
        return binding.negKeyCode == KeyCode.None ? binding.KeyCap() : $"{binding.KeyCap()} {Keyboard.NameOf(binding.negKeyCode)}";
    }
}
