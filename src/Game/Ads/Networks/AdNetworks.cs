/*
 * Turns a table of network descriptions into live adapters and routes the networks' callbacks to
 * them. ADMgr looks an adapter up by name while it reads its configuration, or by code when it
 * starts a single one; both ways end in the lookup by name, which builds the adapter from its row
 * through Make and remembers it. Deliver uses the same lookup, so a callback reaches the very
 * object that ADMgr configured. The rows are fixed data, and the dictionary of adapters is the
 * only state that changes.
 */
using static Game.EADSDKType;
using static Game.EADStyle;

namespace Game;

/// <summary>
/// All adapters for advertising networks, by name and by code. Each is made when it is first asked for, and is then kept.
/// </summary>
public static class AdNetworks
{
    /// <summary>
    /// These must stay constants, because Make uses two of them as patterns in its switch. The name
    /// of the bridge thus decides two things: which class is called, and which kind of adapter a
    /// row gets.
    /// </summary>
    private const string CSJ_BRIDGE = "CSJAdBridge", LG_BRIDGE = "LGSdkBridge", UNION_BRIDGE = "AdUnionBridge", META_BRIDGE = "MetaAdBridge", GDT_BRIDGE = "GDTADBridge";

    /// <summary>
    /// The base from which wordless, lg, gad and several rows are copied. Static fields are
    /// initialised from top to bottom, so this one must stand above its copies, and all of these
    /// sets above Rows; otherwise a row would read null while the class is being initialised. A
    /// copy made by "with" shares the Others array, so that array must not be changed in place.
    /// </summary>
    private static readonly AdCallbacks plain = new("OnADShow", "OnADClose", "OnADComplete", "OnADLoadFail", "OnADLoadOk", "OnADClicked");
    /// <summary>The callbacks of networks that give no reward, and pass on no messages except the reason of a failure.</summary>
    private static readonly AdCallbacks wordless = plain with { ShowSays = "", CompleteSays = "", SkippedSays = "", FailSays = "", PassesReason = true, TellsLoadOk = true };
    /// <summary>
    /// Shared by the full-screen rows of CSJ and GRO. It names two different skip callbacks: the
    /// first counts as watched to the end, the second is a plain skip. The messages are not set
    /// here, so the defaults of AdCallbacks hold, such as "ADVIDEO_SHOW".
    /// </summary>
    private static readonly AdCallbacks full = new("TTFullADVideoShow", "TTFullADVideoClose", "TTFullADVideoComplete", "TTFullADLoadFail", "TTFullADLoadOk", "TTFullADVideoClicked")
        { SkipAsComplete = "TTFullADVideoSkip", Skipped = "TTnSkippedVideo", Rewards = true };
    /// <summary>
    /// Unlike the full-screen set, this one has no callback for a plain skip: the only skip it
    /// knows counts as watched.
    /// </summary>
    private static readonly AdCallbacks newInter = new("TTNewInterADVideoShow", "TTNewInterADVideoClose", "TTNewInterADVideoComplete", "TTNewInterADLoadFail", "TTNewInterADLoadOk", "TTNewInterADVideoClicked")
        { SkipAsComplete = "TTNewInterADVideoSkip", Rewards = true };
    /// <summary>
    /// Besides the rewards, this turns on the report of a successful load, which is off by default.
    /// </summary>
    private static readonly AdCallbacks lg = plain with { SkipAsComplete = "OnADSkiped", Rewards = true, TellsLoadOk = true };
    /// <summary>
    /// Leaves the report of a successful load off, so each row decides: the reward and banner rows
    /// turn it on, the interstitial row doesn't. The banner row also takes back the skip callback
    /// set here.
    /// </summary>
    private static readonly AdCallbacks gad = plain with { SkipAsComplete = "OnADVideoSkiped", Rewards = true };

    /// <summary>
    /// To add a network, add a row whose name and code are both unused, since a search stops at the
    /// first match and would never reach a second. In each callback set the order is show, close,
    /// complete, load failed, load OK; whatever follows lands in Others and is only logged. So
    /// "AdUnionInitResult", in sixth place, has no effect on the game. Several networks use the
    /// same callback names, such as "OnADShow", so a callback means something only together with
    /// the name of its adapter.
    /// </summary>
    public static readonly AdNetworkRow[] Rows =
    [
        // Bridges that need a screen.
        new("CSJRewardADMgr", CSJReward, RewardVideo, new("TTADVideoShow", "TTADVideoClose", "TTADVideoComplete", "TTADLoadFail", "TTADLoadOk", "TTADClicked")
            { SkipAsComplete = "TTADVideoSkip", Skipped = "TTnSkippedVideo", Rewards = true }) { Bridge = CSJ_BRIDGE, Load = "loadAd", Show = "showAd", Ready = "hasCachedFinished", LoadsWith = 3 },
        new("CSJFullscreenADMgr", CSJFullscreen, FullScreenVideo, full) { Bridge = CSJ_BRIDGE, Load = "loadFullScreenAd", Show = "showFullScreenAd", Ready = "hasFullScreenCachedFinished", LoadsWith = 2 },
        new("CSJBannerADMgr", CSJBanner, Banner, wordless) { Bridge = CSJ_BRIDGE, Load = "loadBanner", Show = "showBanner", Ready = "hasBannerCachedFinished", Close = "closeBanner" },
        new("CSJNewInterstitialADMgr", CSJNewInterstitial, Interstitial, newInter) { Bridge = CSJ_BRIDGE, Load = "loadNewInteraction", Show = "showNewInteractionAd", Ready = "hasNewInteractionCachedFinished", LoadsWith = 2 },
        new("GRORewardADMgr", GROReward, RewardVideo, new("ADVideoShow", "ADVideoClose", "ADVideoComplete", "ADLoadFail", "ADLoadOk", "ADClicked")
            { SkipAsComplete = "ADVideoSkip", Skipped = "SkippedVideo", Rewards = true }) { Bridge = CSJ_BRIDGE, Load = "loadAd", Show = "showAd", Ready = "hasCachedFinished", LoadsWith = 3 },
        new("GROFullscreenADMgr", GROFullscreen, FullScreenVideo, full) { Bridge = CSJ_BRIDGE, Load = "loadFullScreenAd", Show = "showFullScreenAd", Ready = "hasFullScreenCachedFinished", LoadsWith = 2 },
        new("GROBannerADMgr", GROBanner, Banner, wordless) { Bridge = CSJ_BRIDGE, Load = "loadBanner", Show = "showBanner", Ready = "hasBannerCachedFinished", Close = "closeBanner" },
        new("GROInterstitialADMgr", GROInterstitial, Interstitial, new("TTInterADVideoShow", "OnADClose", "TTInterADVideoComplete", "TTInterADLoadFail", "OnADLoadOk", "TTInterADVideoClicked")
            { ShowSays = "", TellsLoadOk = true }) { Bridge = CSJ_BRIDGE, Load = "loadInteraction", Show = "showInteractionAd", Ready = "hasInteractionFinished" },
        new("GRONewInterstitialADMgr", GRONewInterstitial, Interstitial, newInter) { Bridge = CSJ_BRIDGE, Load = "loadNewInteraction", Show = "showNewInteractionAd", Ready = "hasNewInteractionCachedFinished", LoadsWith = 2 },
        new("LGRewardADMgr", LGReward, RewardVideo, lg) { Bridge = LG_BRIDGE, Load = "loadVideoAd", Show = "showVideoAd", Ready = "hasVideoCachedFinished", LoadsWith = 3 },
        new("LGFullscreenADMgr", LGFullscreen, FullScreenVideo, lg) { Bridge = LG_BRIDGE, Load = "loadFullScreenAd", Show = "showFullScreenAd", Ready = "hasFullScreenCachedFinished", LoadsWith = 2 },

        // Bridges that do without one.
        new("ADUnionInterstitialADMgr", ADUnionInter, FullScreenVideo, new("AdInterstitialShow", "AdInterstitialClosed", "AdInterstitialComplete", "AdInterstitialLoadFailed", "AdInterstitialLoaded",
            "AdUnionInitResult", "AdInterstitialClick", "AdInterstitialShowFail") { Rewards = true }) { Bridge = UNION_BRIDGE, Load = "adLoadInterstitialAd", Show = "adShowInterstitialAd", Ready = "hasInterstitialCachedFinished", LooksFirst = true },
        new("ADUnionVideoADMgr", ADUnionVideo, RewardVideo, new("AdUnionVideoAdShow", "AdUnionVideoAdClosed", "AdUnionVideoAdComplete", "AdUnionVideoAdFailed", "AdUnionVideoAdLoaded",
            "AdUnionInitResult", "AdUnionVideoAdClick", "AdUnionVideoAdShowFail") { Rewards = true }) { Bridge = UNION_BRIDGE, Load = "adLoadVideoAd", Show = "adShowVideoAd", Ready = "hasVideoAdCachedFinished", LooksFirst = true },
        new("ADUnionBannerADMgr", ADUnionBanner, Banner, plain with { TellsClose = false, TellsLoadOk = true }) { Bridge = UNION_BRIDGE, Load = "adLoadBanner", Show = "adShowBanner", Ready = "hasBannerCachedFinished" },
        new("MetaAdInterstitialMgr", MetaAdInter, Interstitial, new("MetaAdInterstitialAdShow", "MetaAdInterstitialAdClosed", "", "MetaAdInterstitialAdFailed", "MetaAdInterstitialLoaded",
            "MetaInterstitialAdInitResult", "MetaAdInterstitialAdClick") { FailSays = "ADInterstitialLoadFail" }) { Bridge = META_BRIDGE, Load = "adLoadInterstitialAd", Show = "adShowInterstitialAd", Ready = "hasInterstitialAdCachedFinished", LooksFirst = true },
        new("MetaAdVideoADMgr", MetaAdVideo, RewardVideo, new("MetaAdVideoAdShow", "MetaAdVideoAdClosed", "MetaAdVideoAdComplete", "MetaAdVideoAdFailed", "MetaAdVideoAdLoaded",
            "MetaAdInitResult", "MetaAdVideoAdClick", "MetaAdVideoAdShowFail") { Rewards = true }) { Bridge = META_BRIDGE, Load = "adLoadVideoAd", Show = "adShowVideoAd", Ready = "hasVideoAdCachedFinished", LooksFirst = true },
        new("MetaAdBannerMgr", MetaAdBanner, Banner, new("MetaAdBannerAdShow", "MetaAdBannerAdClosed", "", "MetaAdBannerAdFailed", "MetaAdBannerLoaded",
            "MetaBannerAdInitResult", "MetaAdBannerAdClick") { FailSays = "ADBannerLoadFail" }) { Bridge = META_BRIDGE, Load = "adLoadBannerAd", Show = "adShowBannerAd", Ready = "hasBannerAdCachedFinished", LooksFirst = true },
        new("MetaAdFullscreenMgr", MetaAdFull, FullScreenVideo, new("MetaAdFullAdShow", "MetaAdFullAdClosed", "", "MetaAdFullAdFailed", "MetaAdFullAdLoaded",
            "MetaFullAdInitResult", "MetaAdFullAdClick") { Skipped = "MetaAdFullAdSkip", SkippedSays = "ADVIDEO_SKIP" }) { Bridge = META_BRIDGE, Load = "adLoadFullAd", Show = "adShowFullAd", Ready = "hasFullAdCachedFinished", LooksFirst = true },
        new("GDTRewardADMgr", GDTReward, RewardVideo, wordless with { Skipped = "OnADSkip" }) { Bridge = GDT_BRIDGE, Load = "loadRewardAd", Show = "showRewardAd", Ready = "hasCachedFinished", LoadsWith = 2, BindsWith = "TEST" },
        new("GDTInterADMgr", GDTInter, Interstitial, wordless) { Bridge = GDT_BRIDGE, Load = "loadInter", Show = "showInter", Ready = "hasInterCachedFinished", BindsWith = "TEST" },
        new("GDTBannerADMgr", GDTBanner, Banner, wordless) { Bridge = GDT_BRIDGE, Load = "loadBanner", Show = "showBanner", Ready = "hasBannerCachedFinished", Close = "closeBanner", BindsWith = "TEST" },
        new("GDTFullScreenADMgr", GDTFullScreen, FullScreenVideo, wordless) { Bridge = GDT_BRIDGE, Load = "loadInter", Show = "showInter", Ready = "hasInterCachedFinished", BindsWith = "TEST" },

        // No bridge at all.
        new("GADReward", GADReward, RewardVideo, gad with { TellsLoadOk = true }),
        new("GADInterstitial", GADInterstitial, FullScreenVideo, gad),
        new("GADBanner", GADBanner, Banner, gad with { SkipAsComplete = "", FailSays = "ADVIDEO_LOAD_FAIL:", PassesReason = true, TellsLoadOk = true }),
        new("FBReward", FBReward, RewardVideo, plain with { Rewards = true }),
        new("FBInterstitial", FBInterstitial, FullScreenVideo, plain with { Rewards = true, TellsLoadOk = true }),
        new("FBBanner", FBBanner, Banner, plain with { Rewards = true, TellsLoadOk = true }),
        new("IronSourceInterstitialADMgr", IronSourceInterstitial, FullScreenVideo,
            new("onInterstitialAdOpened", "onInterstitialAdClosed", "onInterstitialAdShowSucceeded", "onInterstitialAdLoadFailed", "onInterstitialAdReady", "onInterstitialAdClicked") { Rewards = true }),
        new("IronSourceVideoADMgr", IronSourceVideo, RewardVideo,
            new("onRewardedVideoAdOpened", "onRewardedVideoAdClosed", "onRewardedVideoAdRewarded", "", "onRewardedVideoAdLoaded", "onRewardedVideoAdClicked", "onRewardedVideoAdShowFailed") { Rewards = true }),
    ];

    /// <summary>
    /// Keyed by the row's name, also for adapters that were asked for by code.
    /// </summary>
    private static readonly Dictionary<string, CADManager> made = [];

    /// <summary>The adapter of that name; null when there is none.</summary>
    public static CADManager? Find(string name)
    {
        // Handing out the same object again matters: it holds the key and placement that ADMgr has
        // set, and a fresh one would know neither.
        if (made.TryGetValue(name, out var adapter))
            return adapter;
        // The assignment also yields the new adapter, so it is stored and returned in one step.
        // The comparison is case-sensitive. An unknown name is not remembered; it is searched for
        // again each time and gives null.
        return Array.Find(Rows, row => row.Name == name) is { } found ? made[name] = Make(found) : null;
    }

    /// <summary>
    /// Goes on by name instead of making an adapter itself, so that both lookups share one object:
    /// CSJReward leads to the row "CSJRewardADMgr", and then to whatever is kept under that name.
    /// </summary>
    public static CADManager? Find(EADSDKType code) => Array.Find(Rows, row => row.Code == code) is { } found ? Find(found.Name) : null;

    /// <summary>Hands a network's callback to the adapter of that name. The network can reach nothing else in the game.</summary>
    public static void Deliver(string name, string callback, string payload = "")
    {
        // The warning covers two cases: no row has that name, or the adapter returned false for
        // the callback. A callback may come before anyone has asked for the adapter; the lookup
        // then makes it.
        if (Find(name) is not { } adapter || !adapter.Receive(callback, payload))
            Log.Warning($"Nobody listens to {name}.{callback}");
    }

    /// <summary>
    /// A row without a bridge gets the silent adapter. CSJ_BRIDGE serves the GRO rows too, so they
    /// get the same kind as CSJ. Every other bridge falls through to the last arm, at present those
    /// of Union, Meta and GDT; a new bridge that needs a screen must therefore be added to the
    /// middle arm.
    /// </summary>
    private static CADManager Make(AdNetworkRow row) => row.Bridge switch
    {
        "" => new SilentADManager(row),
        CSJ_BRIDGE or LG_BRIDGE => new CSJADManager(row),
        _ => new UnionADManager(row),
    };

    /// <summary>
    /// Drops the adapters but keeps the rows, which hold no state of a running game. The next
    /// lookup makes a new adapter, which must be configured and started again.
    /// </summary>
    [ResetsStatics]
    private static void Reset() => made.Clear();
}
