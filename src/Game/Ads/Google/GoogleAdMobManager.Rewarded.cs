namespace Game;

/// <summary>Shows advertisements that the player watches for a reward.</summary>
public sealed partial class GoogleAdMobManager
{
    /// <summary>Seconds until a network counts as silent: while it loads, before it begins to show, and between two reports.</summary>
    private const float LOADS_WITHIN = 30, BEGINS_WITHIN = 15, SPEAKS_WITHIN = 180;

    private SdkAd? rewardedAd;
    private int rewardedRequests;
    private float loadDue, wordDue = float.MaxValue;

    public void RequestAndLoadRewardedAd()
    {
        rewardedAd?.Destroy();
        rewardedAd = null;
        var request = ++rewardedRequests;
        loadDue = Clock.UnscaledTime + LOADS_WITHIN;
        Request(AdFormat.Rewarded, RunForever.ins.GADReward, (ad, reason) =>
        {
            if (request != rewardedRequests)
            {
                ad?.Destroy();
                return;
            }
            loadDue = 0;
            if (ad is null)
                Log.Warning("Rewarded ad failed to load an ad with error : " + reason);
            else
                Log.Info("Rewarded ad loaded with response : " + ad.Response);
            rewardedAd = ad;
        }, ad => ad == rewardedAd, FollowRewarded);
    }

    /// <summary>
    /// Shows a rewarded advertisement. The caller always hears of its end in a later frame; when there was nothing to show, one is loaded
    /// for the next time.
    /// </summary>
    public void ShowRewardedAd()
    {
        Log.Trace("Show  Rewarded  Ad");
        if (rewardedAd is { CanShow: true })
        {
            wordDue = Clock.UnscaledTime + BEGINS_WITHIN;
            rewardedAd.Show();
            return;
        }
        Later(() => RewardedAdOver?.Invoke());
        if (RunForever.ins.EnableADReward && Clock.UnscaledTime >= loadDue)
            RequestAndLoadRewardedAd();
    }

    /// <summary>Gives up an advertisement whose network never says how it ended: otherwise it would block the next one for ever.</summary>
    private void GiveUpSilentAd()
    {
        if (Clock.UnscaledTime < wordDue)
            return;
        Log.Warning("The rewarded ad was given up: its network has fallen silent");
        EndRewarded();
    }

    private void FollowRewarded(SdkAd.Event happened, string text)
    {
        wordDue = Clock.UnscaledTime + SPEAKS_WITHIN;
        switch (happened)
        {
            case SdkAd.Event.Impression:
                OnADLoadOk?.Invoke(EADSDKType.GADReward, "");
                Log.Info("广告加载成功");
                break;
            case SdkAd.Event.Earned:
                Log.Info("Rewarded ad rewarded the user. " + text);
                OnADComplete?.Invoke(EADSDKType.GADReward, "");
                break;
            case SdkAd.Event.ShowFailed:
                Log.Warning("广告播放失败" + text);
                EndRewarded();
                break;
            case SdkAd.Event.Closed:
                Log.Info("Ad_OnAdFullScreenContentClosed");
                EndRewarded();
                break;
            default:
                Log.Trace($"Rewarded ad: {happened} {text}");
                break;
        }
    }

    private void EndRewarded()
    {
        wordDue = float.MaxValue;
        RequestAndLoadRewardedAd();
        RewardedAdOver?.Invoke();
    }
}
