namespace Game;

/// <summary>
/// Offers the player twelve hours without advertisements, other than those that he asks for, if he watches five of them. Only seen in editions
/// with advertisements.
/// </summary>
public sealed class SuperMask : Component
{
    /// <summary>The setting that counts the advertisements watched for these twelve hours.</summary>
    public const string NO_ADS_COUNT = "NoCPTime";
    private const int ADS_FOR_REST = 5;
    private const string START = "startTime";
    private const int REST_SECONDS = 12 * 60 * 60;

    public Button? OpenNoAd, NoCpTime, CloseNoCP;
    public SceneObject? NoCP;
    public Text? WatchSP, Time;
    private int shownLeft;

    /// <summary>Whether the twelve hours are running: the player sees only advertisements that he asks for.</summary>
    public static bool IsResting => Watched == ADS_FOR_REST && SecondsLeft() > 0;

    private static int Watched => Preferences.Get(NO_ADS_COUNT, 0);

    protected override void OnCreated()
    {
        Widgets.Fill(this);
        OpenNoAd!.Clicked += () => NoCP!.SetActive(Watched < ADS_FOR_REST);
        CloseNoCP!.Clicked += () => NoCP!.SetActive(false);
        NoCpTime!.Clicked += () => RewardGate.Ask(this, Count);
        NoCP!.SetActive(false);
        Show();
    }

    protected override void OnFrame()
    {
        OpenNoAd!.Object.SetActive(RewardGate.MustWatch);
        if (Watched != ADS_FOR_REST)
            return;
        var left = SecondsLeft();
        if (left > 0)
        {
            if (left == shownLeft)
                return;
            shownLeft = left;
            Time!.Value = $"{left / 3600}h{left % 3600 / 60}m{left % 60}s";
            return;
        }
        Preferences.Set(NO_ADS_COUNT, 0);
        Preferences.Save();
        Show();
    }

    private void Count()
    {
        if (Watched >= ADS_FOR_REST)
            return;
        Preferences.Set(NO_ADS_COUNT, Watched + 1);
        if (Watched == ADS_FOR_REST)
        {
            Preferences.Set(START, Clock.Now.ToString("O"));
            NoCP!.SetActive(false);
        }
        Preferences.Save();
        Show();
    }

    private void Show()
    {
        WatchSP!.Value = $"{Watched}/{ADS_FOR_REST}";
        Time!.Value = "";
        shownLeft = 0;
    }

    /// <summary>How many seconds of the twelve hours are left; 0 when their beginning cannot be read.</summary>
    internal static int SecondsLeft() => DateTime.TryParse(Preferences.Get(START, ""), out var start)
        ? REST_SECONDS - (int)Math.Min(Math.Abs((Clock.Now - start).TotalSeconds), REST_SECONDS) : 0;
}
