namespace Game;

/// <summary>
/// A stopwatch: shows minutes and seconds in the text on the same object while <c>isStartTimer</c> is set. When it is not set, the time goes
/// back to 0.
/// </summary>
[ForAuthors("Screens")]
public sealed class LoadTime : Component
{
    public static LoadTime? instance;

    public bool isStartTimer;
    /// <summary>Seconds that have been counted so far.</summary>
    [State] public float timer;
    private Text? Times;

    protected override void OnCreated() => instance = this;

    protected override void OnStarted() => Times = Get<Text>();

    protected override void OnDestroyed()
    {
        if (instance == this)
            instance = null;
    }

    protected override void OnFrame()
    {
        if (!isStartTimer)
        {
            timer = 0;
            return;
        }
        var before = (int)timer;
        timer += Clock.FrameTime;
        if ((int)timer != before)
            Log.Trace($"计时中：{(int)timer}");
        if (Times)
            Times.Value = TimeToString((int)timer);
    }

    /// <summary>Converts seconds to text with minutes and seconds. Full hours are left out.</summary>
    public static string TimeToString(int t) => $"{t % 3600 / 60:D2}:{t % 60:D2}";

    [ResetsStatics]
    private static void Reset() => instance = null;
}
