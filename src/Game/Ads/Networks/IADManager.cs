namespace Game;

/// <summary>
/// The adapter for one kind of advertisement of one network. Events of <see cref="ADMgr"/> report later whether an advertisement was
/// loaded, and how it ended.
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
    /// <summary>Closes a banner. Advertisements of other kinds close by themselves.</summary>
    void ADClose();
}
