using Game;

namespace Director.Lines;

/// <summary>Lines that do what a player's hands do, through the same queue of input.</summary>
internal static class HandLines
{
    [Directed("key")]
    private static IEnumerator<float> Press(string name, float seconds = 0)
    {
        if (!Enum.TryParse<KeyCode>(name, ignoreCase: true, out var key))
            throw new ScriptException($"there is no key {name}");
        Input.Push(InputEvent.Down(key));
        yield return seconds;
        Input.Push(InputEvent.Up(key));
        yield return 0;
    }

    [Directed("type")]
    private static IEnumerator<float> Type(params string[] text)
    {
        Input.Push(InputEvent.Type(string.Join(' ', text)));
        yield return 0;
    }
}
