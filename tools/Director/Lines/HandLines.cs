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
        return Hold(key, seconds);
    }

    /// <summary>The key that the player has given to an action; with a minus sign the key for its other direction: <c>hold -Vertical 2</c>.</summary>
    [Directed("hold")]
    private static IEnumerator<float> HoldAction(string action, float seconds) => Hold(KeyFor(action), seconds);

    /// <summary>Keeps an action's key down until <c>release</c>, to do more than one thing at a time.</summary>
    [Directed("press")]
    private static void PressAction(string action) => Input.Push(InputEvent.Down(KeyFor(action)));

    [Directed("release")]
    private static void ReleaseAction(string action) => Input.Push(InputEvent.Up(KeyFor(action)));

    private static KeyCode KeyFor(string action)
    {
        if (!Enum.TryParse<KestinInput.KeyBinds>(action.TrimStart('-'), ignoreCase: true, out var bind))
            throw new ScriptException($"there is no such action; there are {string.Join(' ', Enum.GetNames<KestinInput.KeyBinds>())}");
        var keys = KestinInput.GetInput(bind);
        var key = action.StartsWith('-') ? keys.negKeyCode : keys.posKeyCode;
        return key != KeyCode.None ? key : throw new ScriptException("no key is bound to it");
    }

    private static IEnumerator<float> Hold(KeyCode key, float seconds)
    {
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
