using Game;

namespace Director.Lines;

/// <summary>Lines that read the screen and click on it.</summary>
internal static class WidgetLines
{
    private static readonly (int Width, int Height)[] screens = [(800, 600), (1280, 720), (2560, 1080), (3840, 2160)];

    [Directed("screen")]
    private static void Print() => Console.Write(ScreenText.Print());

    /// <summary>Clicks on a widget, given by its name or by the text on it. Two lines at the same place are two clicks, and no double click.</summary>
    [Directed("click")]
    private static IEnumerator<float> Click(params string[] nameOrText)
    {
        Input.Push(InputEvent.Move(new(-100), Vector2.Zero));
        Input.Push(InputEvent.Move(RectTransform.Of(Find(nameOrText)).WorldRect.Center, Vector2.Zero));
        yield return 0;
        Input.Push(InputEvent.Down(KeyCode.Mouse0));
        Input.Push(InputEvent.Up(KeyCode.Mouse0));
        yield return 0;
    }

    /// <summary>Fails when a player does not see this name or text.</summary>
    [Directed("sees")]
    private static void See(params string[] nameOrText) => Find(nameOrText);

    /// <summary>
    /// Fails when a text in view has too little room, or when something lies beyond the edge of the screen. Without a window this is tried
    /// on a small, the usual, a wide and a large screen.
    /// </summary>
    [Directed("fits")]
    private static IEnumerator<float> CheckRoom()
    {
        var (own, misfits) = ((Window.Width, Window.Height), new List<string>());
        foreach (var (width, height) in Window.Gl is null ? screens : [own])
        {
            Window.Pretend(width, height);
            yield return 0.1f;
            misfits.AddRange(Misfits.Find().Select(misfit => $"{width}x{height}: {misfit}"));
        }
        Window.Pretend(own.Width, own.Height);
        yield return 0;
        if (misfits.Count > 0)
            throw new ScriptException(string.Join('\n', misfits));
    }

    internal static SceneObject Find(string[] nameOrText)
    {
        var wanted = string.Join(' ', nameOrText);
        var widget = ScreenText.Find(wanted);
        return widget != null ? widget : throw new ScriptException($"the screen shows no {wanted}:\n{ScreenText.Print()}");
    }
}
