namespace Game;

/// <summary>
/// Loads and shows advertisements without a reward: banners, interstitials, and "app open" ones, shown when the player comes to the game.
/// What becomes of them only goes into the log.
/// </summary>
public sealed partial class GoogleAdMobManager
{
    private const int HOURS_FRESH = 4;

    private SdkAd? interstitialAd, appOpenAd, bannerView;
    private DateTime _expireTime;
    private float splashWait;

    /// <summary>Whether an "app open" advertisement is ready for the player's next return to the game.</summary>
    public bool IsAdAvailable => appOpenAd is not null && Clock.Now < _expireTime;

    public void RequestAndLoadInterstitialAd()
    {
        DestroyInterstitialAd();
        interstitialAd = null;
        Request(AdFormat.Interstitial, RunForever.ins.GADInter, (ad, reason) => interstitialAd = Loaded("interstitial", ad, reason), ad => ad == interstitialAd,
            (happened, text) =>
            {
                Tell("Interstitial", happened, text);
                if (happened == SdkAd.Event.Closed)
                    RequestAndLoadInterstitialAd();
            });
    }

    /// <summary>Shows an interstitial, which fills the screen, unless the player has earned some hours without them.</summary>
    public void ShowInterstitialAd()
    {
        if (!SuperMask.IsResting)
            Show(interstitialAd, "Interstitial");
    }

    public void DestroyInterstitialAd() => interstitialAd?.Destroy();

    /// <summary>Loads an "app open" advertisement and shows it as soon as it is there.</summary>
    public void RequestSplashAd() => RequestAppOpen(showsAtOnce: true);
    /// <summary>Loads an "app open" advertisement and keeps it for the player's next return to the game.</summary>
    public void LoadSplashAd() => RequestAppOpen(showsAtOnce: false);
    public void ShowAppOpenAd() => Show(appOpenAd, "App open");

    public void RequestBannerAd()
    {
        DestroyBannerAd();
        Request(AdFormat.Banner, RunForever.ins.GADBanner, (ad, reason) =>
        {
            bannerView = Loaded("banner", ad, reason);
            ShowBanner();
        }, ad => ad == bannerView, (happened, text) => Tell("Banner view", happened, text));
    }

    public void ShowBanner()
    {
        if (RunForever.ins.EnableADBanner)
            bannerView?.Show();
    }

    public void DestroyBannerAd()
    {
        bannerView?.Destroy();
        bannerView = null;
    }

    private void RequestAppOpen(bool showsAtOnce)
    {
        if (!RunForever.ins.EnableADSplash)
            return;
        appOpenAd?.Destroy();
        appOpenAd = null;
        Request(AdFormat.AppOpen, RunForever.ins.GADSplash, (ad, reason) =>
        {
            appOpenAd = Loaded("app open", ad, reason);
            _expireTime = Clock.Now.AddHours(HOURS_FRESH);
            if (ad is not null && showsAtOnce)
                ShowAppOpenAd();
        }, ad => ad == appOpenAd, (happened, text) =>
        {
            Tell("App open", happened, text);
            if (happened == SdkAd.Event.Closed)
                LoadSplashAd();
            else if (happened == SdkAd.Event.ShowFailed)
                Run(RequestSplashLater());
            else
                splashWait = 0;
        });
    }

    /// <summary>Loads the next "app open" advertisement after a wait, which grows with each failure in a row.</summary>
    private IEnumerator<Wait> RequestSplashLater()
    {
        splashWait = ADMgr.LongerWait(splashWait);
        yield return Wait.RealSeconds(splashWait);
        RequestSplashAd();
    }

    private static void GoToBackground() => Log.Info("App State changed to : Background");

    private void ComeToForeground()
    {
        Log.Info("App State changed to : Foreground");
        if (IsAdAvailable)
            ShowAppOpenAd();
    }

    private static void Show(SdkAd? ad, string kind)
    {
        if (ad is { CanShow: true })
            ad.Show();
        else
            Log.Trace($"{kind} ad is not ready yet.");
    }

    private static SdkAd? Loaded(string kind, SdkAd? ad, string reason)
    {
        if (ad is null)
            Log.Warning($"{kind} ad failed to load an ad with error : {reason}");
        else
            Log.Info($"{kind} ad loaded with response : {ad.Response}");
        return ad;
    }

    private static void Tell(string kind, SdkAd.Event happened, string text) => Log.Trace($"{kind} ad: {happened} {text}");
}
