/*
 * InitSDK must have opened the bridge before ADLoad or ADShow reach the network; until then both
 * do nothing there. Network calls run inside Guard, so an exception becomes a log line and false.
 */
namespace Game;

/// <summary>The adapter for the networks ADUnion, MetaAd and GDT. It catches errors in their native code.</summary>
public sealed class UnionADManager(AdNetworkRow row) : BridgeADManager(row)
{
    private const string USUAL_USER = "user123";

    public override void InitSDK() => Guard(() =>
    {
        var activity = Bridge?.CurrentActivity;
        // Throws if there is no bridge; Guard catches that, and isBound stays false.
        Open();
        Call("enableDebug", IsDebug, IsDebug);
        return Row.BindsWith.Length > 0 ? Call("bind", activity, appKey, Row.BindsWith) : Call("bind", activity, appKey);
    }, "init");

    public override void ADLoad(string userId)
    {
        if (isBound)
            Guard(() => Row.LoadsWith > 1 ? Call(Row.Load, place, userId) : Call(Row.Load, place), "ADLoad");
    }

    public override bool ADShow()
    {
        base.ADShow();
        if (!isBound)
            return false;
        // With nothing ready, this show is given up and a load is started for a later one.
        if (Row.LooksFirst && !HasCached)
        {
            ADLoad(USUAL_USER);
            return false;
        }
        return Guard(() =>
        {
            // The network's own answer is dropped: true only means that the call didn't throw.
            Call(Row.Show);
            return true;
        }, "ADShow");
    }
}
