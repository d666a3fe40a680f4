namespace Engine;

/// <summary>The text that was copied last. With a window this is the system's clipboard; without one the game keeps the text itself.</summary>
public static class Clipboard
{
    private static string own = "";

    public static Func<string> Read { get; set; } = () => own;
    public static Action<string> Write { get; set; } = text => own = text;

    public static string Text { get => Read(); set => Write(value); }

    [ResetsStatics]
    private static void Reset()
    {
        own = "";
        Read = () => own;
        Write = text => own = text;
    }
}
