namespace Game;

/// <summary>Loads advertisements ahead of time, and tries again after longer and longer waits if none came.</summary>
public sealed partial class ADMgr
{
    private const float FIRST_WAIT = 1, LONGEST_WAIT = 60;

    private readonly Dictionary<EADSDKType, float> waits = [];

    /// <summary>Loads the advertisements that are not ready yet, for one adapter or for all.</summary>
    /// <param name="sdkType">One adapter's code, or −1 for all in the order.</param>
    public void ADLoad(int sdkType)
    {
        if (!mHasInitSDK)
            return;
        if (sdkType == EVERY)
            LoadADMultiply();
        else
            LoadADBySDKType((EADSDKType)sdkType);
    }

    public void LoadADMultiply()
    {
        foreach (var type in mAllADType)
            LoadADBySDKType(type);
    }

    /// <summary>Loads an advertisement unless one is ready.</summary>
    public void LoadADBySDKType(EADSDKType adType)
    {
        if (!HasCached(adType))
            LoadAD(adType, DEFAULT_USER);
    }

    public void LoadAD(EADSDKType sdkType, string userId) => mAdMgrDic.GetValueOrDefault(sdkType)?.ADLoad(userId);

    /// <summary>Loads an advertisement from a network. In place of a user's name, the network gets a new number each time.</summary>
    public void LoadAD(EADSDKType sdkType)
    {
        if (mAdMgrDic.TryGetValue(sdkType, out var adapter))
            adapter.ADLoad($"{++id_gen}");
    }

    public void LoadADAutoAll()
    {
        foreach (var adapter in mAdMgrDic.Values)
            try
            {
                adapter.ADLoad($"{++id_gen}");
            }
            catch (Exception failure)
            {
                Log.Warning($"{adapter.SDKType}: {failure.Message}");
            }
    }

    private void Follow(Event happened, EADSDKType type)
    {
        if (happened == Event.LoadOk)
            waits.Remove(type);
        else if (happened == Event.Complete)
            LoadAD(type, DEFAULT_USER);
        else if (happened == Event.LoadFail)
        {
            var wait = waits[type] = LongerWait(waits.GetValueOrDefault(type));
            Run(LoadLater(type, wait));
        }
    }

    /// <summary>Seconds to wait after another failure: twice as long as the last time, within limits.</summary>
    /// <param name="last">The wait before, in seconds; 0 after a success.</param>
    internal static float LongerWait(float last) => Math.Clamp(last * 2, FIRST_WAIT, LONGEST_WAIT);

    private IEnumerator<Wait> LoadLater(EADSDKType type, float seconds)
    {
        yield return Wait.RealSeconds(seconds);
        LoadAD(type, DEFAULT_USER);
    }
}
