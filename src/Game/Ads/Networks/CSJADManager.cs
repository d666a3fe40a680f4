namespace Game;

/// <summary>
/// Asks the networks CSJ, GRO and LG. It needs a screen to bind to. Banners and plain interstitials keep the bridge's failures to themselves;
/// with the video formats they reach whoever asked.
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
