using static Game.EADSDKType;

namespace Game;

/// <summary>
/// Shows advertisements by kind, such as banners or full screens. The services' configuration says which network is asked, and
/// <see cref="RunForever"/> when the next one may come.
/// </summary>
public static class AdMgrHelper
{
    /// <summary>The adapter that shows an advertisement, and the code under which one is loaded when the adapter has none ready.</summary>
    private readonly record struct Choice(EADSDKType Shows, EADSDKType Loads)
    {
        public static implicit operator Choice(EADSDKType both) => new(both, both);
    }

    // MetaAd's full screens and CSJ's interstitials load another kind than they show: the networks want it so.
    private static readonly Dictionary<string, (Choice Banner, Choice Reward, Choice FullScreen, Choice Interstitial)> networks = new()
    {
        ["Meta"] = (MetaAdBanner, MetaAdVideo, new(MetaAdFull, MetaAdInter), MetaAdInter),
        ["CSJ"] = (CSJBanner, CSJReward, CSJFullscreen, new(CSJFullscreen, CSJNewInterstitial)),
        ["GRO"] = (GROBanner, GROReward, GROFullscreen, GRONewInterstitial),
        ["GDT"] = (GDTBanner, GDTReward, GDTInter, GDTInter),
        ["M4399"] = (ADUnionBanner, ADUnionVideo, ADUnionInter, ADUnionInter),
    };

    private static ConfigDyncmicClient Settings => ConfigDyncmicClient.ins;

    /// <summary>
    /// Would show the advertisement for an occasion in the game, given by its number. In this edition there is none for any occasion.
    /// </summary>
    public static bool ShowADGeneral(int type) => false;

    public static bool IsRewardType(EADSDKType type) => type is GADReward or LGReward or FBReward or CSJReward or ADUnionVideo or IronSourceVideo or GDTReward or MetaAdVideo;
    public static bool IsBannerType(EADSDKType type) => type is GADBanner or FBBanner or CSJBanner or ADUnionBanner or GDTBanner;
    public static bool IsFullScreenType(EADSDKType type) =>
        type is GADInterstitial or LGFullscreen or FBInterstitial or CSJFullscreen or ADUnionInter or IronSourceInterstitial or GDTInter;

    /// <summary>Shows a banner from the network at this place of the configured order, or begins to load one.</summary>
    /// <param name="Num">A place in the configuration's order.</param>
    /// <returns>Whether a network had one ready.</returns>
    public static bool ShowBanner(int Num)
    {
        if (!Settings.EnableADBanner || Find(Settings.OrderADBanner, Num) is not { } network)
            return false;
        if (Ask(network.Banner))
            return true;
        // The banner of GRO comes up by itself once it is loaded.
        if (network.Banner.Shows == GROBanner)
            AdNetworks.Find(GROBanner)!.ADShow();
        return false;
    }

    public static bool ShowReward(int Num) => Settings.EnableADReward && Find(Settings.OrderADReward, Num) is { } network && Ask(network.Reward);

    /// <summary>Shows a full-screen advertisement, unless the last one was shown only a moment ago.</summary>
    /// <returns>Whether the time for an advertisement had come.</returns>
    public static bool ShowGoogleFullScreen()
    {
        var hub = RunForever.ins;
        if (!hub.IsDeadFull || hub.StartFull)
            return false;
        hub.Run(hub.StartFullTime());
        if (!Settings.EnableADFullScreen)
            return false;
        ShowFullScreen();
        return true;
    }

    public static bool ShowFullScreen()
    {
        var hub = RunForever.ins;
        if (SuperMask.IsResting || !hub.IsDeadFull || hub.StartNewFull)
            return false;
        hub.Run(hub.StartNewFullTime());
        if (!Settings.EnableADFullScreen)
            return false;
        GoogleAdMobManager.Instance.ShowInterstitialAd();
        return Find(Settings.OrderADFullScreen, 0) is { } network && Ask(network.FullScreen);
    }

    public static bool ShowInterstitial()
    {
        var hub = RunForever.ins;
        if (!Settings.EnableNewChaPing || !hub.IsDeadFull || hub.StartFull)
            return false;
        hub.Run(hub.StartFullTime());
        return Find(Settings.OrderADInterstitial, 0) is { } network && Ask(network.Interstitial);
    }

    /// <summary>The network at a place of an order; null when the order has no such place, or the network there is unknown.</summary>
    private static (Choice Banner, Choice Reward, Choice FullScreen, Choice Interstitial)? Find(List<string> order, int place) =>
        order.ElementAtOrDefault(place) is { } name && networks.TryGetValue(name, out var network) ? network : null;

    private static bool Ask(Choice choice)
    {
        var adapter = AdNetworks.Find(choice.Shows)!;
        if (adapter.HasCached)
        {
            adapter.ADShow();
            return true;
        }
        if (ADMgr.Instance)
            ADMgr.Instance.LoadAD(choice.Loads);
        return false;
    }
}
