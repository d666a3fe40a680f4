namespace Game;

/// <summary>Shows an advertisement whenever the player pauses, if there are any to be watched.</summary>
public sealed class AdBreaks : Component
{
    protected override void OnCreated() => MatchEvents.Listen<PlayerPaused>(Audience.Watchers, Show);

    private void Show(PlayerPaused pause)
    {
        if (RewardGate.MustWatch)
            GoogleAdMobManager.Instance.ShowInterstitialAd();
    }
}
