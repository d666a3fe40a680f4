namespace Game;

/// <summary>
/// The adapter for one kind of advertisement of one network. What becomes of a load or a show arrives later, as events of <see cref="ADMgr"/>.
/// </summary>
public interface IADManager
{
    EADStyle ADStyle { get; }
    EADSDKType SDKType { get; }
    /// <summary>Whether an advertisement is loaded and can be shown.</summary>
    bool HasCached { get; }

    void SetAPPKEY(string key);
    void SetPOSID(string key);
    void InitSDK();
    void ADLoad(string userId);
    /// <summary>Shows the advertisement that was loaded.</summary>
    /// <returns>Whether something is shown now.</returns>
    bool ADShow();
    /// <summary>Takes a banner away; other kinds end by themselves.</summary>
    void ADClose();
}
