namespace Game;

/// <summary>
/// Shows advertisements. This edition has none: who asks the preference "NoWatchAD" gives the reward at once and never comes here; whoever
/// comes all the same gets the reward in a later frame, as after a real one.
/// </summary>
public sealed class GoogleAdMobManager : SingletonBehavior<GoogleAdMobManager>
{
    /// <summary>A reward was earned.</summary>
    public event Action<EADSDKType, string>? OnADComplete;

    public void ShowRewardedAd() => Schedule(nameof(OnADComplete), () => OnADComplete?.Invoke(EADSDKType.GADReward, ""), 0);

    public void ShowInterstitialAd() => Log.Trace("Interstitial ad is not ready yet.");
}
