/*
 * Drives the ad adapters against a simulated bridge, so loading, showing and callbacks can be
 * tested without a real network. The constructor sets up the manager and its listener and records
 * each event of the manager in told, while bridge.log holds the calls that reach the bridge. Tests
 * act through an adapter, through ADMgr or through AdMgrHelper, and use Play to let loads, retries
 * and waiting times run.
 */
namespace Game.Tests;

public sealed class AdNetworkTests : FreshGame
{
    private readonly SimulatedBridge bridge = new();
    private readonly List<string> told = [];

    public AdNetworkTests()
    {
        Content.AddGameFolders();
        new SceneObject("hub").Add<RunForever>();
        new SceneObject("manager").Add<ADMgr>();
        new SceneObject("listener").Add<ADMgrListener>();
        // A line reads "Show CSJBanner ..."; Trim removes the space left behind when there is no
        // message, as in "Complete GDTReward".
        ADMgr.Instance!.Happened += (happened, type, message) => told.Add($"{happened} {type} {message}".Trim());
        BridgeADManager.Bridge = bridge;
    }

    public static TheoryData<string> Bridged => [.. AdNetworks.Rows.Where(row => row.Bridge.Length > 0).Select(row => row.Name)];

    [Theory]
    [MemberData(nameof(Bridged))]
    public void A_network_with_a_bridge_loads_shows_and_reports(string name)
    {
        var adapter = AdNetworks.Find(name)!;
        // ADShow runs only if HasCached is false, so this one assertion demands that both are.
        Assert.False(adapter.HasCached || adapter.ADShow());     // nothing before it is bound
        adapter.InitSDK();
        adapter.ADLoad("somebody");
        Play(0.3f);
        Assert.True(adapter.HasCached);
        Assert.True(adapter.ADShow());
        Play(0.5f);
        // Showing uses the ad up, so a second show needs another load.
        Assert.False(adapter.HasCached);
        var words = AdNetworks.Rows.First(row => row.Name == name).Callbacks;
        Assert.Equal(1, told.Count(line => line.StartsWith("Show ")));
        Assert.Equal(words.Complete.Length > 0 ? 1 : 0, told.Count(line => line.StartsWith("Complete ")));
        // A reward is requested only if the row both grants rewards and names a callback for
        // completion.
        Assert.Equal(words.Rewards && words.Complete.Length > 0 ? 1 : 0, ADMgrListener.Instance!.Requests);
    }

    /// <summary>
    /// A completion is not always a reward: GDTReward completes with 0 requests, and a
    /// TTADVideoSkip counts as complete where TTnSkippedVideo does not. LGReward is told of two
    /// completions and two closings and passes them all on, but asks for one reward only.
    /// </summary>
    [Theory]
    [InlineData("CSJRewardADMgr", "TTADVideoComplete TTADVideoClose", "Complete CSJReward ADVideoComplete, Close CSJReward ADVIDEO_CLOSE", 1)]
    [InlineData("CSJRewardADMgr", "TTADVideoSkip TTADVideoClose", "Complete CSJReward ADVideoComplete, Close CSJReward ADVIDEO_CLOSE", 1)]
    [InlineData("CSJRewardADMgr", "TTnSkippedVideo TTADVideoClose", "Skiped CSJReward TTnSkipped, Close CSJReward ADVIDEO_CLOSE", 0)]
    [InlineData("GROInterstitialADMgr", "TTInterADVideoComplete OnADClose", "Complete GROInterstitial ADVideoComplete, Close GROInterstitial ADVIDEO_CLOSE", 0)]
    [InlineData("ADUnionBannerADMgr", "OnADClose", "", 0)]
    [InlineData("GDTRewardADMgr", "OnADComplete OnADClose", "Complete GDTReward, Close GDTReward ADVIDEO_CLOSE", 0)]
    [InlineData("IronSourceVideoADMgr", "onRewardedVideoAdRewarded onRewardedVideoAdClosed", "Complete IronSourceVideo ADVideoComplete, Close IronSourceVideo ADVIDEO_CLOSE", 1)]
    [InlineData("LGRewardADMgr", "OnADComplete OnADComplete OnADClose OnADClose", "Complete LGReward ADVideoComplete, Complete LGReward ADVideoComplete, Close LGReward ADVIDEO_CLOSE, Close LGReward ADVIDEO_CLOSE", 1)]
    [InlineData("MetaAdBannerMgr", "MetaAdBannerAdFailed", "", 0)]
    [InlineData("CSJRewardADMgr", "Destroy", "", 0)]
    public void Callbacks_mean_what_the_network_says(string name, string callbacks, string expected, int rewards)
    {
        foreach (var callback in callbacks.Split(' '))
            AdNetworks.Deliver(name, callback);
        Assert.Equal(expected, string.Join(", ", told));
        Assert.Equal(rewards, ADMgrListener.Instance!.Requests);
    }

    [Fact]
    public void Networks_without_a_bridge_keep_to_what_is_called_back()
    {
        var (banner, reward, google) = (AdNetworks.Find("FBBanner")!, AdNetworks.Find("FBReward")!, AdNetworks.Find("GADBanner")!);
        foreach (var adapter in new[] { banner, reward, google })
        {
            Assert.Throws<NotImplementedException>(() => adapter.SetPOSID("1"));
            AdNetworks.Deliver(adapter.Name, "OnADLoadOk");
        }
        // The load callbacks may have left lines of their own; only those from showing are to be
        // compared.
        told.Clear();
        Assert.Equal([true, false, true], [banner.HasCached, reward.HasCached, google.HasCached]);
        // The answer and the report differ by network: FBBanner returns false yet reports one Show
        // for two calls, while GADBanner returns true and reports nothing.
        Assert.Equal([false, false, true, true], [banner.ADShow(), banner.ADShow(), google.ADShow(), google.ADShow()]);
        Assert.Equal(["Show FBBanner ADVIDEO_SHOW"], told);
    }

    [Fact]
    public void Troubles_of_a_bridge_stay_outside()
    {
        var union = AdNetworks.Find("ADUnionVideoADMgr")!;
        // With no bridge, InitSDK must not throw, and later questions are simply answered with
        // false.
        bridge.isMissing = true;
        union.InitSDK();
        Assert.False(union.HasCached || union.ADShow());
        bridge.isMissing = false;
        bridge.hasNoActivity = true;
        AdNetworks.Find("CSJBannerADMgr")!.InitSDK();
        Assert.False(AdNetworks.Find("CSJBannerADMgr")!.ADShow());
        // The earlier failure is not final: InitSDK can be called again once the bridge is there.
        union.InitSDK();
        // Nothing is ready: it loads instead.
        Assert.False(union.ADShow());
        Assert.Contains("adLoadVideoAd", bridge.log.Last());
        // Trouble inside the bridge has to end as false too; an exception that got out would fail
        // the test.
        bridge.fails = true;
        Assert.False(union.HasCached || union.ADShow());
    }

    [Fact]
    public void The_manager_shows_the_first_that_is_ready_and_asks_once_more()
    {
        var manager = ADMgr.Instance!;
        // The unknown network is passed over without an error, and the others keep the order of
        // the description, which later decides who is shown first.
        manager.InitSDK("""{"CSJRewardADMgr": {"SetAPPKEY": "a", "SetPOSID": "b"}, "NoSuchNetwork": {"x": "y"}, "CSJBannerADMgr": {}, "GROBannerADMgr": {}}""");
        Assert.Equal([EADSDKType.CSJReward, EADSDKType.CSJBanner, EADSDKType.GROBanner], manager.mAllADType);
        // No banner is loaded yet, so nothing can show at once. The manager's second attempt comes
        // between 0.5 and 1.5 seconds and shows CSJBanner alone, the first of the two banners.
        manager.ADShowBase(EADStyle.Banner);
        Play(0.5f);
        Assert.DoesNotContain("Show", string.Join(' ', told));
        Play(1);
        Assert.Single(told, line => line.StartsWith("Show CSJBanner"));
    }

    [Fact]
    public void A_description_can_call_two_operations_and_no_other()
    {
        Assert.Throws<InvalidDataException>(() => ADMgr.Instance!.InitSDK("""{"CSJBannerADMgr": {"ADShow": ""}}"""));
        // A refused description must leave the manager as if InitSDK had never been called.
        Assert.False(ADMgr.Instance!.mHasInitSDK || ADMgr.Instance.IsConfigAD);
        Assert.Throws<FormatException>(() => ADMgr.Instance.ParseConfig("401,,402"));
    }

    [Fact]
    public void Failures_are_tried_again_later_and_later()
    {
        ADMgr.Instance!.InitSDK("""{"GDTInterADMgr": {}}""");
        // The empty bridge makes the loads fail, and the adapter's flag turns each failure into
        // another attempt.
        AdNetworks.Find("GDTInterADMgr")!.m_WhenLoadFailIsReload = bridge.isEmpty = true;
        ADMgr.Instance.LoadAD(EADSDKType.GDTInter);
        // The attempts fall at about 0, 1, 3 and 7 seconds; another doubling would put the next
        // one at about 15, past the ten played.
        Play(10);
        // At once, then after 1, 2 and 4 seconds.
        Assert.Equal(4, bridge.log.Count(line => line.Contains("loadInter")));
    }

    /// <summary>
    /// The place is an index into OrderADReward, so 1 is past the end of a list of one. XM is
    /// listed but was never set up. These, a null entry, a null list and a disabled reward all end
    /// quietly in false.
    /// </summary>
    [Theory]
    [InlineData("""{"EnableADReward": true, "OrderADReward": ["CSJ"]}""", 0, "loadAd")]
    [InlineData("""{"EnableADReward": true, "OrderADReward": ["CSJ"]}""", 1, "")]
    [InlineData("""{"EnableADReward": true, "OrderADReward": ["XM"]}""", 0, "")]
    [InlineData("""{"EnableADReward": true, "OrderADReward": [null]}""", 0, "")]
    [InlineData("""{"EnableADReward": true, "OrderADReward": null}""", 0, "")]
    [InlineData("""{"EnableADReward": false, "OrderADReward": ["CSJ"]}""", 0, "")]
    public void The_configuration_says_which_network_is_asked(string configuration, int place, string asked)
    {
        ADMgr.Instance!.InitSDK("""{"CSJRewardADMgr": {}}""");
        RunForever.ins.Install(() => configuration);
        // Calls made while setting up must not count as an answer to ShowReward.
        bridge.log.Clear();
        // Even the good case returns false at first: nothing is loaded, so the call starts a load,
        // and only the second call, 0.3 seconds later, can show it.
        Assert.False(AdMgrHelper.ShowReward(place));
        // Any line contains the empty string, so the length is tested as well.
        Assert.Equal(asked.Length > 0, bridge.log.Any(line => line.Contains(asked) && asked.Length > 0));
        Play(0.3f);
        Assert.Equal(asked.Length > 0, AdMgrHelper.ShowReward(place));
    }

    [Fact]
    public void Full_screens_keep_their_distance()
    {
        ADMgr.Instance!.InitSDK("""{"GDTInterADMgr": {}}""");
        // FullDJS holds back the first full screen for 2 seconds, FullDjsJGTime each further one
        // for 3 after the last. The calls come at 1, 2.5, 3.5 and 6.5 seconds: too early, shown,
        // only 1 second later, and shown again 4 seconds later.
        RunForever.ins.Install(static () => """{"FullDJS": 2, "FullDjsJGTime": 3, "OrderADInterstitial": ["GDT"]}""");
        ADMgr.Instance.LoadAD(EADSDKType.GDTInter);
        Play(1);
        Assert.False(AdMgrHelper.ShowInterstitial());       // too early
        Play(1.5f);
        Assert.True(AdMgrHelper.ShowInterstitial());
        Play(1);
        Assert.False(AdMgrHelper.ShowInterstitial());       // too soon after the last one
        Play(3);
        // LoadAD was called just once, so the next ad must have been loaded without the test
        // asking for it.
        Assert.True(AdMgrHelper.ShowInterstitial());
    }
}
