using System.Collections.Concurrent;

namespace Game;

/// <summary>
/// Keeps one advertisement of each format loaded, and shows it on request. Normally the game has no <see cref="Sdk"/>: then nothing is ever
/// loaded, and every request is told that there is no advertisement. Rewards are requested through <see cref="RewardGate"/>.
/// </summary>
public sealed partial class GoogleAdMobManager : SingletonBehavior<GoogleAdMobManager>
{
    private readonly ConcurrentQueue<Action> arrived = [];

    /// <summary>The library that loads and shows advertisements; normally null, because the game comes without one.</summary>
    public static IAdSdk? Sdk { get; set; }

    /// <summary>Raised when a rewarded advertisement appears on the screen, and when the player has earned its reward.</summary>
    public event Action<EADSDKType, string>? OnADLoadOk, OnADComplete;

    /// <summary>
    /// Raised when a rewarded advertisement is over, or when there was none to show. If the player earned the reward, that was reported
    /// before.
    /// </summary>
    public event Action? RewardedAdOver;

    public void InitGAD()
    {
        if (Sdk is null)
            return;
        Sdk.Initialize(RunForever.ins.GoogleTest, () => Later(() =>
        {
            Log.Info("初始化成功");
            RunForever.ins.IsInitGAD = true;
        }));
        Log.Info("RequestAndLoadRewardedAd");
        var hub = RunForever.ins;
        if (hub.EnableADReward)
            RequestAndLoadRewardedAd();
        if (hub.EnableADFullScreen)
            RequestAndLoadInterstitialAd();
        if (hub.EnableADSplash)
            RequestSplashAd();
        if (hub.EnableADBanner)
            RequestBannerAd();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Window.Minimised += GoToBackground;
        Window.Restored += ComeToForeground;
    }

    /// <summary>
    /// Makes the calls that networks have caused since the last frame. Calls that arrive meanwhile wait for the next frame, since each may lead
    /// to the next request at once.
    /// </summary>
    protected override void OnFrame()
    {
        for (var left = arrived.Count; left > 0 && arrived.TryDequeue(out var call); left--)
            call();
        GiveUpSilentAd();
    }

    protected override void OnDestroyed()
    {
        Window.Minimised -= GoToBackground;
        Window.Restored -= ComeToForeground;
    }

    /// <summary>Queues a call for the game's own thread, since networks answer on threads of their own.</summary>
    private void Later(Action call) => arrived.Enqueue(call);

    /// <summary>Loads an advertisement, and passes on what the network reports of it, on the game's own thread.</summary>
    /// <param name="isCurrent">Whether an advertisement is still the one in use. What is reported of one that was replaced does not count.</param>
    private void Request(AdFormat format, string unit, Action<SdkAd?, string> loaded, Func<SdkAd, bool> isCurrent, Action<SdkAd.Event, string> told)
    {
        // Without the name of a place there is nothing to ask for.
        if (Sdk is null || unit.Length == 0)
            return;
        Sdk.Load(format, unit, (ad, reason) => Later(() =>
        {
            if (ad is not null)
                ad.Told += (happened, text) => Later(() =>
                {
                    if (isCurrent(ad))
                        told(happened, text);
                });
            loaded(ad, reason);
        }));
    }

    [ResetsStatics]
    private static void Reset() => Sdk = null;
}
