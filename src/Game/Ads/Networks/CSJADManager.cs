namespace Game;

/// <summary>
/// The adapter for the networks CSJ, GRO and LG, which can only be started with a screen to show advertisements on. If the bridge fails with a
/// banner or a plain interstitial, the failure is caught; with a video it reaches the caller.
/// </summary>
public sealed class CSJADManager(AdNetworkRow row) : BridgeADManager(row)
{
    private const int MODE = 2;
    private const string DISPLAY_NAME = "Tolvanor";

    private bool IsVideo => Row.LoadsWith > 1;

    public override void InitSDK()
    {
        if (Bridge?.CurrentActivity is not { } activity)
            return;
        try
        {
            Open();
            if (IsDebug)
                Call("enableDebug", true, true);
            Call("bind", activity, appKey, DISPLAY_NAME);
        }
        catch (Exception failure)
        {
            Log.Warning($"[TTADMgr] init sdk fail: {failure.Message}");
        }
    }

    public override void ADLoad(string userId)
    {
        if (!isBound)
            return;
        var arguments = new object?[] { place, MODE, userId }[..Row.LoadsWith];
        if (IsVideo)
            Call(Row.Load, arguments);
        else
            Guard(() => Call(Row.Load, arguments), "ADLoad");
    }

    public override bool ADShow()
    {
        if (IsVideo)
            return isBound && Call(Row.Show);
        base.ADShow();
        return isBound && Guard(() => Call(Row.Show) || ADStyle == EADStyle.Banner, "ADShow");
    }
}
