using static Game.KestinInput;

namespace Game;

/// <summary>Shows the keys for one or more actions in the text on the same object, and updates them when the player changes his keys.</summary>
public class KeySign : Component
{
    public KeyBinds[] inputs = [];
    /// <summary>Actions that share the last placeholder of the text. A stick that is bound to several of them is named only once.</summary>
    public KeyBinds[] together = [];
    /// <summary>The text in both languages. {0}, {1} and so on stand for the keys.</summary>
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

    /// <summary>The key of an action, or both keys if it has two directions.</summary>
    private static string KeysOf(KeyBinds input)
    {
        var binding = GetInput(input);
        return binding.negKeyCode == KeyCode.None ? binding.KeyCap() : $"{binding.KeyCap()} {Keyboard.NameOf(binding.negKeyCode)}";
    }
}
