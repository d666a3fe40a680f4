using System.Text.Json.Nodes;

namespace Game;

/// <summary>The buttons of this debug screen that try out the advertising networks and the check of the player's identity.</summary>
public sealed partial class ServicesDesk
{
    private static SimulatedBridge? bridge;

    /// <summary>Buttons that try out the advertising networks. A simulated bridge stands in for their libraries.</summary>
    private static (string, Action)[] Networks() =>
    [
        ("Begin", BeginNetworks),
        ("Load all", static () => ADMgr.Instance!.ADLoad(-1)),
        .. Enum.GetValues<EADStyle>().Where(style => style != EADStyle.None).Select(style => ($"{style}", (Action)(() => ADMgr.Instance!.ADShowBase(style)))),
        ("Nothing to load", static () => bridge?.isEmpty = !bridge.isEmpty),
    ];

    /// <summary>Buttons that show an advertisement of each format from the network that comes first in the configured order.</summary>
    private static (string, Action)[] Orders() =>
    [
        ("Reward by order", static () => AdMgrHelper.ShowReward(0)), ("Banner by order", static () => AdMgrHelper.ShowBanner(0)),
        ("Full by order", static () => AdMgrHelper.ShowFullScreen()), ("Inter by order", static () => AdMgrHelper.ShowInterstitial()),
        ("Full, paced", static () => AdMgrHelper.ShowGoogleFullScreen()),
    ];

    private static (string, Action)[] Identity() =>
    [
        ("Check here", static () => AskForIdentity(static _ => { })),
        ("Check by server", static () => AskForIdentity(static settings => settings.ServerVerify = true)),
        ("Check by service", static () => AskForIdentity(static settings => settings.TencentVerify = true)),
        ("Spoil", static () => Preferences.Set("IdentityCard", "?")),
    ];

    private static void BeginNetworks()
    {
        BridgeADManager.Bridge = bridge = new SimulatedBridge();
        Configure("services/simulated");
        ADMgr.Instance!.InitSDK(new JsonObject(AdNetworks.Rows.Where(row => row.Bridge.Length > 0).Select(row => KeyValuePair.Create(row.Name, (JsonNode?)new JsonObject()))).ToJsonString());
    }

    /// <summary>Shows the check of the player's identity, as in an edition whose configuration asks for it.</summary>
    private static void AskForIdentity(Action<ConfigDyncmicClient> change)
    {
        var settings = ConfigDyncmicClient.ins;
        (settings.ChildrenProtectionSwitch, settings.TencentVerify, settings.ServerVerify) = (true, false, false);
        settings.ChildrenProtectionDay = [Clock.Now.ToString("MM-dd")];
        change(settings);
        if (RealName.ins)
            RealName.ins.Object.DestroyNow();
        RealName.AskWhereItIsWanted();
    }
}
