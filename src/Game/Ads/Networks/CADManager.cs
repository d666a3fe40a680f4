namespace Game;

/// <summary>
/// Base of the adapters for advertising networks. It turns the network's callbacks into events of <see cref="ADMgr"/>, and requests the
/// reward when the player closes an advertisement that he has watched to the end.
/// </summary>
public abstract class CADManager(AdNetworkRow row) : IADManager
{
    protected AdNetworkRow Row { get; } = row;
    private bool m_IsCompleted;

    /// <summary>Whether failed loads are reported, and so tried again. If not, they only go into the log.</summary>
    public bool m_WhenLoadFailIsReload { get; set; }

    public string Name => Row.Name;
    public EADStyle ADStyle => Row.Style;
    public EADSDKType SDKType => Row.Code;
    public virtual bool HasCached => false;

    public abstract void SetAPPKEY(string key);
    public abstract void SetPOSID(string key);
    public virtual void InitSDK() { }
    public virtual void ADLoad(string userId) { }
    public virtual void ADClose() { }

    /// <summary>Shows the advertisement that was loaded, and forgets whether the previous one was watched to the end.</summary>
    public virtual bool ADShow() => m_IsCompleted = false;

    /// <summary>Handles a callback from the network, given by its name.</summary>
    /// <returns>False if the network has no callback with this name.</returns>
    public bool Receive(string callback, string payload)
    {
        var known = Row.Callbacks;
        if (callback.Length == 0)
            return false;
        if (callback == known.Show)
            TellShown();
        else if (callback == known.Close)
            CloseView();
        else if (callback == known.Complete || callback == known.SkipAsComplete)
            CompleteView();
        else if (callback == known.Skipped)
            Tell(ADMgr.Event.Skiped, known.SkippedSays);
        else if (callback == known.LoadFailed)
            FailLoad(payload);
        else if (callback == known.LoadOk)
            FinishLoad();
        else if (!known.Others.Contains(callback))
            return false;
        Log.Trace($"{Name}: {callback} {payload}");
        return true;
    }

    protected void TellShown() => Tell(ADMgr.Event.Show, Row.Callbacks.ShowSays);

    protected virtual void FinishLoad()
    {
        if (Row.Callbacks.TellsLoadOk)
            Tell(ADMgr.Event.LoadOk, "ADVIDEO_LOAD_SUCCESS");
    }

    private void CompleteView()
    {
        Tell(ADMgr.Event.Complete, Row.Callbacks.CompleteSays);
        m_IsCompleted = true;
    }

    private void CloseView()
    {
        if (Row.Callbacks.TellsClose)
            Tell(ADMgr.Event.Close, "ADVIDEO_CLOSE");
        if (!Row.Callbacks.Rewards || !m_IsCompleted || !ADMgrListener.Instance)
            return;
        ADMgrListener.Instance.RequestReward(SDKType);
        m_IsCompleted = false;
    }

    private void FailLoad(string reason)
    {
        Log.Info($"{Name}: no advertisement: {reason}");
        if (m_WhenLoadFailIsReload)
            Tell(ADMgr.Event.LoadFail, Row.Callbacks.PassesReason ? Row.Callbacks.FailSays + reason : Row.Callbacks.FailSays);
    }

    private void Tell(ADMgr.Event happened, string message)
    {
        if (ADMgr.Instance)
            ADMgr.Instance.Trigger(happened, SDKType, message);
    }
}
