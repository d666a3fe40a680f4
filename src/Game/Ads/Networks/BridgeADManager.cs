namespace Game;

/// <summary>
/// Base of the adapters for advertising networks whose own library is called through <see cref="Bridge"/>. The key of the app and the ID of
/// the advertising space come with the downloaded configuration.
/// </summary>
public abstract class BridgeADManager(AdNetworkRow row) : CADManager(row)
{
    protected string appKey = "", place = "";
    /// <summary>Whether the bridge's class was found. Until then nothing is loaded or shown.</summary>
    protected bool isBound;

    /// <summary>Calls the networks' own libraries; null on systems that don't have them.</summary>
    public static IJavaBridge? Bridge { get; set; }

    public override void SetAPPKEY(string key) => appKey = key;
    public override void SetPOSID(string key) => place = key;

    public override bool HasCached => isBound && Guard(() => Call(Row.Ready), "HasCached");

    public override void ADClose()
    {
        if (isBound && Row.Close.Length > 0)
            Guard(() => Call(Row.Close), "ADClose");
    }

    /// <summary>Whether this is a debug build.</summary>
    protected static bool IsDebug =>
#if DEBUG
        true;
#else
        false;
#endif

    protected void Open()
    {
        (Bridge ?? throw new InvalidOperationException("there is no bridge on this system")).Open(Row.Bridge);
        isBound = true;
    }

    protected bool Call(string method, params object?[] arguments) => Bridge!.Call(Row, method, arguments);

    /// <summary>
    /// Calls a network and returns its answer. If the network throws an exception, this is only logged, and the answer is false.
    /// </summary>
    protected bool Guard(Func<bool> call, string what)
    {
        try
        {
            return call();
        }
        catch (Exception failure)
        {
            Log.Error($"{Name} {what} Error: {failure.Message}");
            return false;
        }
    }

    [ResetsStatics]
    private static void Reset() => Bridge = null;
}
