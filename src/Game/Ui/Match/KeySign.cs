using static Game.KestinInput;

namespace Game;

/// <summary>Writes the keys of actions into its text, and others as soon as the player binds them.</summary>
public class KeySign : Component
{
    public KeyBinds[] inputs = [];
    /// <summary>Their keys are read as one, behind all others: a stick that does both is named once.</summary>
    public KeyBinds[] together = [];
    /// <summary>What is read around the keys, which stand at {0}, {1} and so on.</summary>
    public string cn = "{0}", en = "{0}";
    private int shown;

    protected override void OnFrame()
    {
        var now = new HashCode();
        foreach (var input in inputs)
            Note(input, ref now);
        foreach (var input in together)
            Note(input, ref now);
        if (shown == now.ToHashCode())
            return;
        shown = now.ToHashCode();
        Get<Text>()!.Value = string.Format(GameManager.Localized(cn, en), [.. inputs.Select(KeysOf), KeysOfAll()]);
    }

    protected virtual string KeysOfAll() => Join(together);

    protected static string Join(params IEnumerable<KeyBinds> actions) => string.Join(' ', actions.Select(KeysOf).Distinct());

    private static void Note(KeyBinds input, ref HashCode now)
    {
        var binding = GetInput(input);
        now.Add((input, binding.posKeyCode, binding.negKeyCode, binding.deviceAxisIndex, Keyboard.LetterOn(binding.posKeyCode), Keyboard.LetterOn(binding.negKeyCode)));
    }

    /// <summary>Both keys of an action that has two directions.</summary>
    private static string KeysOf(KeyBinds input)
    {
        var binding = GetInput(input);
        return binding.negKeyCode == KeyCode.None ? binding.KeyCap() : $"{binding.KeyCap()} {Keyboard.NameOf(binding.negKeyCode)}";
    }
}
