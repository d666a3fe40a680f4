namespace Game;

/// <summary>
/// Logs what the advertising networks report, tries once more to show an advertisement that was not ready, and takes in requests for rewards one
/// after the other.
/// </summary>
public sealed class ADMgrListener : SingletonComponent<ADMgrListener>
{
    private const float SHOW_AGAIN = 1, BETWEEN_REWARDS = 0.7f;

    private readonly Queue<EADSDKType> _requestQueue = [];
    private Action? m_ShowADCallback;
    private float m_RewardTime, m_ShowADTime;

    /// <summary>How many requests for rewards still wait.</summary>
    public int Requests => _requestQueue.Count;

    public void Register(Action callback) => (m_ShowADCallback, m_ShowADTime) = (callback, Clock.UnscaledTime);
    public void Clear() => m_ShowADCallback = null;

    public void RequestReward(EADSDKType adSdkType)
    {
        _requestQueue.Enqueue(adSdkType);
        if (_requestQueue.Count == 1)
            m_RewardTime = Clock.UnscaledTime;
    }

    protected override void OnStarted()
    {
        if (ADMgr.Instance)
            ADMgr.Instance.Happened += WriteDown;
    }

    protected override void OnFrame()
    {
        if (m_ShowADCallback is { } again && Clock.UnscaledTime - m_ShowADTime > SHOW_AGAIN)
        {
            again();
            Clear();
        }
        if (_requestQueue.Count == 0 || Clock.UnscaledTime - m_RewardTime <= BETWEEN_REWARDS)
            return;
        Log.Info($"Reward request of {_requestQueue.Dequeue()}");
        m_RewardTime = Clock.UnscaledTime;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        if (ADMgr.Instance)
            ADMgr.Instance.Happened -= WriteDown;
    }

    private static void WriteDown(ADMgr.Event happened, EADSDKType type, string message) => Log.Info($"OnAD{happened}:{type} Msg:{message}");
}
