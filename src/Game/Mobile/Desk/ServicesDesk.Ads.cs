namespace Game;

/// <summary>The buttons of this debug screen that show simulated advertisements.</summary>
public sealed partial class ServicesDesk
{
    private static SimulatedAds? simulated;

    private static (string, Action)[] Adverts() =>
    [
        ("On", SwitchAdsOn), ("Off", SwitchAdsOff),
        ("Other thread", () => simulated?.answersOnOtherThread = !simulated.answersOnOtherThread),
        ("Show reward", () => RunForever.ins.ShowAdWithReward(() => Note.Show("已获得奖励", "Earned"))),
        ("Show interstitial", () => GoogleAdMobManager.Instance.ShowInterstitialAd()),
        ("Show app open", () => GoogleAdMobManager.Instance.ShowAppOpenAd()),
        ("Show banner", () => GoogleAdMobManager.Instance.RequestBannerAd()),
    ];

    private static (string, Action)[] Outcomes() =>
        [.. Enum.GetValues<SimulatedAds.Outcome>().Select(outcome => ($"{outcome}", (Action)(() => simulated?.next.Enqueue(outcome))))];

    /// <summary>Switches on simulated advertisements: whatever costs an advertisement in other editions then costs a simulated one.</summary>
    internal static void SwitchAdsOn()
    {
        GoogleAdMobManager.Sdk = simulated = new SimulatedAds();
        Configure("services/simulated");
    }

    internal static void SwitchAdsOff()
    {
        GoogleAdMobManager.Sdk = simulated = null;
        Configure("services/configuration");
    }
}
