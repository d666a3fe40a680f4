namespace Engine;

/// <summary>
/// The clocks of the game. All of them advance only in <see cref="Loop.Frame"/>, by a time that the caller gives, so that a run
/// can be repeated. Inside a physics step the frame time is the step's length: springs then behave alike at every frame rate.
/// </summary>
public static class Clock
{
    private const double longestFrame = 0.125;
    private const float fastest = 100;
    private static double time, unscaledTime, stepTime, owed;
    private static float frameTime;

    /// <summary>Seconds of game time since the program started; in a physics step, the time of that step.</summary>
    public static float Time => (float)(InStep ? stepTime : time);
    public static float UnscaledTime => (float)unscaledTime;
    /// <summary>Seconds of game time in this frame; in a physics step, the step's length.</summary>
    public static float FrameTime => InStep ? StepLength : frameTime;
    public static float UnscaledFrameTime { get; private set; }
    /// <summary>Seconds of game time in a frame, averaged over the last few frames.</summary>
    public static float SmoothFrameTime { get; private set; }
    public static int Frame { get; private set; }
    public static bool InStep { get; private set; }

    /// <summary>How fast game time runs: 1 is usual, 0 stops it together with all physics steps.</summary>
    public static float Scale { get; set => field = Sound(value); } = 1;

    /// <summary>Seconds of game time in one physics step. Whoever slows the game down makes steps shorter too, so that motion stays smooth.</summary>
    public static float StepLength
    {
        get;
        set
        {
            // Time left over from the last steps must shrink with the step, or it would become a thousand new ones.
            if (Sound(value) < field)
                owed *= value / field;
            field = value;
        }
    } = 1f / 60;

    /// <summary>Date and time of day for the player; tests set their own.</summary>
    public static Func<DateTime> WallClock { get; set; } = SystemTime;
    public static DateTime Now => WallClock();

    /// <summary>
    /// Whether everything is done in the same frame as in every other run: each frame waits for the other threads, and scenes load a fixed
    /// amount in each frame, however long files take.
    /// </summary>
    public static bool IsRepeatable { get; set; }

    /// <summary>Lets the next frames count as one physics step each, however long they take: time that is lost by loading is no game time.</summary>
    public static void ForgiveNextFrames(int count) => forgiven = Math.Max(forgiven, count);
    private static int forgiven;

    /// <summary>
    /// Returns the value if the clock can run at this speed, and throws otherwise: a frame might never end, or the clock would soon be so far
    /// ahead that it hardly moves any more.
    /// </summary>
    private static float Sound(float value) =>
        value is >= 0 and <= fastest ? value : throw new ArgumentOutOfRangeException(null, $"The clock runs at 0 to {fastest} times its usual pace, not at {value}");

    internal static void BeginFrame(double elapsed)
    {
        if (forgiven > 0)
            elapsed = Math.Min(elapsed, 1.0 / 60);
        forgiven = Math.Max(0, forgiven - 1);
        elapsed = Math.Clamp(elapsed, 0, longestFrame);
        Frame++;
        unscaledTime += elapsed;
        UnscaledFrameTime = (float)elapsed;
        frameTime = (float)(elapsed * Scale);
        time += elapsed * Scale;
        owed += elapsed * Scale;
        SmoothFrameTime = SmoothFrameTime == 0 ? frameTime : SmoothFrameTime + (frameTime - SmoothFrameTime) * 0.2f;
    }

    internal static bool BeginStep()
    {
        // A hair of tolerance, so that sixty frames of 1/60 s are sixty steps.
        if (Scale <= 0 || StepLength <= 0 || owed < StepLength * (1 - 6e-5))
            return false;
        owed -= StepLength;
        stepTime = time - owed;
        InStep = true;
        return true;
    }

    internal static void EndStep() => InStep = false;

    /// <summary>Seconds of game time that no physics step has covered yet: how far the frame is ahead of the last step.</summary>
    public static float SinceStep => (float)Math.Max(owed, 0);

#pragma warning disable RS0030 // the one place that may ask the system
    private static DateTime SystemTime() => DateTime.Now;
#pragma warning restore RS0030

    [ResetsStatics]
    private static void Reset()
    {
        time = unscaledTime = stepTime = owed = 0;
        frameTime = UnscaledFrameTime = SmoothFrameTime = 0;
        Frame = 0;
        InStep = false;
        forgiven = 0;
        Scale = 1;
        StepLength = 1f / 60;
        WallClock = SystemTime;
        IsRepeatable = false;
    }
}
