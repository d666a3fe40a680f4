/*
 * Holds one flag, isLoaded, which a load callback arriving through Receive sets in FinishLoad, and
 * which HasCached and ADShow then read. No method here starts a load or a show at a network:
 * ADLoad and InitSDK at most write a log line.
 */
namespace Game;

/// <summary>The adapter for the networks FB, GAD and IronSource. It handles their callbacks like any other, but never asks them for anything.</summary>
public sealed class SilentADManager(AdNetworkRow row) : CADManager(row)
{
    private bool isLoaded;

    private bool IsFB => SDKType is EADSDKType.FBReward or EADSDKType.FBInterstitial or EADSDKType.FBBanner;
    private bool IsIronSource => SDKType is EADSDKType.IronSourceInterstitial or EADSDKType.IronSourceVideo;

    public override bool HasCached => isLoaded;
    public override void SetAPPKEY(string key) => throw new NotImplementedException($"{Name} has no key");
    public override void SetPOSID(string key) => throw new NotImplementedException($"{Name} has no place");

    public override void InitSDK()
    {
        if (IsIronSource)
            Log.Info("Not Support!!");
    }

    public override void ADLoad(string userId)
    {
        if (IsIronSource)
            Log.Info($"{Name}ADLoad Not Support!");
    }

    public override bool ADShow()
    {
        if (IsIronSource)
            Log.Info($"{Name}ADShow Not Support!");
        // Networks other than FB get the flag as their answer and it stays set, so one load
        // callback also serves later shows.
        if (!IsFB || !isLoaded)
            return isLoaded;
        // Cleared before the Show event goes out, so a listener that asks HasCached during the
        // event already gets false.
        isLoaded = false;
        TellShown();
        return SDKType != EADSDKType.FBBanner;
    }

    protected override void FinishLoad()
    {
        // With |= a later callback can't clear the flag. IronSource, FBInterstitial and FBReward
        // leave it false, yet the base may still report LoadOk for them.
        isLoaded |= !IsIronSource && SDKType is not (EADSDKType.FBInterstitial or EADSDKType.FBReward);
        base.FinishLoad();
    }
}
