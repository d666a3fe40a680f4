using System.Collections.Concurrent;

namespace Game;

/// <summary>
/// Keeps one advertisement of each format ready and shows it when somebody asks. A usual start has no <see cref="Sdk"/>: then nothing is
/// ever requested, and whoever asks hears that there is none. What others pay for is earned through <see cref="RewardGate"/>.
/// </summary>
public sealed partial class GoogleAdMobManager : SingletonBehavior<GoogleAdMobManager>
{
    private readonly ConcurrentQueue<Action> arrived = [];

    /// <summary>Who makes the advertisements.</summary>
    public static IAdSdk? Sdk { get; set; }

    /// <summary>Something loaded, and a reward was earned.</summary>
    public event Action<EADSDKType, string>? OnADLoadOk, OnADComplete;

    /// <summary>The rewarded advertisement that was asked for is over, or there was none. A reward has been told before.</summary>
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

    /// <summary>What arrives meanwhile waits for the next frame: an answer may lead to the next question at once.</summary>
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

    /// <summary>Networks answer on threads of their own; the game's things belong to this one.</summary>
    private void Later(Action call) => arrived.Enqueue(call);

    /// <param name="isCurrent">An advertisement that was replaced has nothing to say any more.</param>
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
