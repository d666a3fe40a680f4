namespace Game;

/// <summary>
/// Decides whether the player gets something for which he must watch an advertisement. Only one request can be open at a time, and each gets
/// exactly one answer: earned or refused. While no advertisements have to be watched, everything is earned at once.
/// </summary>
public static class RewardGate
{
    private sealed record Question(Component Asker, Action Earned, Action? Refused);

    private static Question? open;

    public static bool MustWatch => Preferences.Get("NoWatchAD", 0) != 0;

    /// <summary>Whether a request still waits for its answer.</summary>
    public static bool IsOpen => open is not null;

    /// <summary>Shows an advertisement to earn something, and calls <paramref name="earned"/> or <paramref name="refused"/> when it is over.</summary>
    /// <param name="asker">The component that asks. If it was destroyed before the answer, nothing is called.</param>
    /// <param name="refused">
    /// Called if no advertisement could be shown, if it was left early, or if another component's request is still open.
    /// </param>
    public static void Ask(Component asker, Action earned, Action? refused = null)
    {
        if (!MustWatch)
        {
            earned();
            return;
        }
        if (open is not null)
        {
            // Whoever presses twice goes on waiting for the first answer.
            if (!ReferenceEquals(open.Asker, asker))
                refused?.Invoke();
            return;
        }
        open = new(asker, earned, refused);
        var ads = GoogleAdMobManager.Instance;
        ads.OnADComplete += Earn;
        ads.RewardedAdOver += Refuse;
        ads.ShowRewardedAd();
    }

    private static void Earn(EADSDKType network, string data)
    {
        if (Close() is { Asker.IsAlive: true } question)
            question.Earned();
    }

    private static void Refuse()
    {
        if (Close() is not { Asker.IsAlive: true } question)
            return;
        Note.Show("没有可用的广告", "No advertisement is available");
        question.Refused?.Invoke();
    }

    /// <summary>Closes the open request and returns it. This must come before its answer, because the answer may lead to the next request.</summary>
    private static Question? Close()
    {
        var ads = GoogleAdMobManager.Instance;
        ads.OnADComplete -= Earn;
        ads.RewardedAdOver -= Refuse;
        var answered = open;
        open = null;
        return answered;
    }

    [ResetsStatics]
    private static void Reset() => open = null;
}
