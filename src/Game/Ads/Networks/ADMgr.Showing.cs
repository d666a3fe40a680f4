namespace Game;

/// <summary>Shows and closes the adverts that are ready.</summary>
public sealed partial class ADMgr
{
    /// <summary>
    /// Shows the first advertisement of a style that is ready. If none is, all of that style are loaded, and this is tried once more a second
    /// later.
    /// </summary>
    public void ADShowBase(EADStyle style)
    {
        if (!mHasInitSDK)
            return;
        if (ADMgrListener.Instance)
            ADMgrListener.Instance.Register(() => TryToShow(style));
        TryToShow(style);
    }

    public bool ShowADByADType(EADSDKType sdkType) => mAdMgrDic.GetValueOrDefault(sdkType)?.ADShow() ?? false;
    public void ADForceClose(EADSDKType sdkType) => mAdMgrDic.GetValueOrDefault(sdkType)?.ADClose();

    public bool HasCachedByStyle(EADStyle style) => mHasInitSDK && mAllADType.Exists(type => IsOfStyle(type, style) && HasCached(type));
    public bool HasCached(EADSDKType sdkType) => mAdMgrDic.GetValueOrDefault(sdkType)?.HasCached ?? false;
    public EADStyle GetADStyle(EADSDKType sdkType) => mAdMgrDic.GetValueOrDefault(sdkType)?.ADStyle ?? EADStyle.RewardVideo;

    private bool IsOfStyle(EADSDKType type, EADStyle style) => mAdMgrDic.TryGetValue(type, out var adapter) && adapter.ADStyle == style;

    private void TryToShow(EADStyle style)
    {
        foreach (var type in mAllADType)
        {
            if (!IsOfStyle(type, style))
                continue;
            if (!HasCached(type))
                LoadAD(type, DEFAULT_USER);
            else if (ShowADByADType(type))
            {
                if (ADMgrListener.Instance)
                    ADMgrListener.Instance.Clear();
                return;
            }
        }
    }
}
