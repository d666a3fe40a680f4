using Game;

namespace Director.Lines;

/// <summary>Lines that press keys and move the mouse, through the same queue of input as a player's hands.</summary>
internal static class HandLines
{
    [Directed("key")]
    private static IEnumerator<float> Press(string name, float seconds = 0) => Hold(KeyNamed(name), seconds);

    /// <summary>
    /// Holds the key that the player has given to an action; with a minus sign the key for its other direction: <c>hold -Vertical 2</c>.
    /// </summary>
    [Directed("hold")]
    private static IEnumerator<float> HoldAction(string action, float seconds) => Hold(KeyFor(action), seconds);

    /// <summary>Keeps an action's key down until <c>release</c>, to do more than one thing at a time.</summary>
    [Directed("press")]
    private static void PressAction(string action) => Input.Push(InputEvent.Down(KeyFor(action)));

    [Directed("release")]
    private static void ReleaseAction(string action) => Input.Push(InputEvent.Up(KeyFor(action)));

    private static KeyCode KeyNamed(string name) => Enum.TryParse<KeyCode>(name, ignoreCase: true, out var key) ? key : throw new ScriptException($"there is no key {name}");

    private static IEnumerator<float> Push(InputEvent happened)
    {
        Input.Push(happened);
        yield return 0;
    }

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

    /// <summary>Keeps any key or mouse button down until <c>letgo</c>: <c>grasp Mouse0</c>.</summary>
    [Directed("grasp")]
    private static IEnumerator<float> Grasp(string name) => Push(InputEvent.Down(KeyNamed(name)));

    [Directed("letgo")]
    private static IEnumerator<float> LetGo(string name) => Push(InputEvent.Up(KeyNamed(name)));

    /// <summary>Points at a place of the window, in pixels from its lower left corner, or at what has that name, see <see cref="Find"/>: <c>point lighthouse</c>.</summary>
    [Directed("point")]
    private static IEnumerator<float> Point(params string[] place)
    {
        var to = place is [var x, var y] && float.TryParse(x, out var across) && float.TryParse(y, out var up) ? new Vector2(across, up) : Find(place);
        return Push(InputEvent.Move(to, to - Input.MousePosition));
    }

    /// <summary>Where the nearest thing of that name is seen in the window, or else a widget of that name or text.</summary>
    private static Vector2 Find(string[] words)
    {
        var name = string.Join(' ', words);
        var seen = Scenes.FindAll<Transform>().Where(thing => Camera.Main && thing.Name == name && !thing.Object.Get<RectTransform>())
            .Select(thing => PlaceOnScreen(thing.Object)).Where(IsInSight).OrderBy(place => place.Z).ToList();
        return seen.Count > 0 ? new(seen[0].X, seen[0].Y) : RectTransform.Of(WidgetLines.Find(words)).WorldRect.Center;
    }

    private static Vector3 PlaceOnScreen(SceneObject thing) =>
        Camera.Main!.WorldToScreen(thing.GetInChildren<Renderer>() is { IsAlive: true } shown ? shown.Bounds.Center : thing.Transform.Position);

    private static bool IsInSight(Vector3 place) => place.Z > 0 && place.X >= 0 && place.Y >= 0 && place.X < Window.Width && place.Y < Window.Height;

    /// <summary>Moves the mouse by this many pixels, with whatever is held.</summary>
    [Directed("pull")]
    private static IEnumerator<float> Pull(float right, float up, float seconds = 0.3f)
    {
        var frames = Math.Max(1, (int)MathF.Round(seconds * 60));
        var step = new Vector2(right, up) / frames;
        for (var i = 0; i < frames; i++)
        {
            Input.Push(InputEvent.Move(Input.IsCursorLocked ? Input.MousePosition : Input.MousePosition + step, step));
            yield return 0;
        }
    }

    /// <summary>Turns the wheel by this many notches, away from the hand when positive.</summary>
    [Directed("wheel")]
    private static IEnumerator<float> Wheel(int notches)
    {
        for (var i = 0; i < Math.Abs(notches); i++)
        {
            Input.Push(InputEvent.Wheel(new(0, Math.Sign(notches))));
            yield return 0;
        }
    }

    /// <summary>Lets the player turn to another window, or come back to the game.</summary>
    [Directed("window")]
    private static IEnumerator<float> Turn(string where)
    {
        Action turn = where switch
        {
            "left" => Window.Leave,
            "back" => Window.Return,
            _ => throw new ScriptException("a window is left, or he is back"),
        };
        turn();
        yield return 0;
    }

    /// <summary>
    /// Says what is printed on keys where they differ from an American keyboard: <c>keyboard Y=Z Z=Y</c> for a German one.
    /// </summary>
    [Directed("keyboard")]
    private static void Print(params string[] keys)
    {
        foreach (var key in keys)
            Keyboard.Print(KeyNamed(key[..key.IndexOf('=')]), key[^1]);
    }

    [Directed("type")]
    private static IEnumerator<float> Type(params string[] text)
    {
        Input.Push(InputEvent.Type(string.Join(' ', text)));
        yield return 0;
    }
}
