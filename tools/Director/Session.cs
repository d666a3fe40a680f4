using Game;

namespace Director;

/// <summary>The game while a script plays it: every frame has the same length, whatever happens is printed, and time and garbage are measured.</summary>
internal static class Session
{
    private static Settings settings = null!;
    private static readonly Dictionary<string, int> told = [];

    public static Measurement Measured { get; private set; } = new();

    public static void Begin(Settings settings)
    {
        Session.settings = settings;
        Loop.DrawsPictures = settings.See == See.Window;     // offscreen, only the pictures that are saved are drawn
        if (settings.See == See.Window)
            FramePace.Limit = settings.Fps;
        DirectedEvents.Begin();
        DirectedEvents.Told += (name, details) =>
        {
            told[name] = TimesTold(name) + 1;
            Console.WriteLine("EVENT " + Json.Event(Clock.Time, name, details));
        };
    }

    public static int TimesTold(string name) => told.GetValueOrDefault(name);

    public static void BeginMeasurement() => Measured = new Measurement();

    public static void Frame()
    {
        if (settings.See == See.Window)
            FramePace.Next();
        Measured.Frame(() => Loop.Frame(1.0 / settings.Fps));
        if (Window.IsClosing)
            throw new ScriptException("The window was closed");
    }

    /// <summary>Plays this many seconds, but at least one frame.</summary>
    public static void RunFor(float seconds)
    {
        var frames = Math.Max(1, (int)MathF.Round(seconds * settings.Fps));
        for (var i = 0; i < frames; i++)
            Frame();
    }
}
