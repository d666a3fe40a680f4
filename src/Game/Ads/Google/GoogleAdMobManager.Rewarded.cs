namespace Game;

public sealed partial class GoogleAdMobManager
{
    private SdkAd? rewardedAd;

    public void RequestAndLoadRewardedAd()
    {
        rewardedAd?.Destroy();
        rewardedAd = null;
        Request(AdFormat.Rewarded, RunForever.ins.GADReward, (ad, reason) =>
        {
            if (ad is null)
                Log.Warning("Rewarded ad failed to load an ad with error : " + reason);
            else
                Log.Info("Rewarded ad loaded with response : " + ad.Response);
            rewardedAd = ad;
        }, ad => ad == rewardedAd, FollowRewarded);
    }

    /// <summary>Answers in a later frame, also when there is nothing to show.</summary>
    public void ShowRewardedAd()
    {
        Log.Trace("Show  Rewarded  Ad");
        if (rewardedAd is { CanShow: true })
            rewardedAd.Show();
        else
            Later(() => RewardedAdOver?.Invoke());
    }

    private void FollowRewarded(SdkAd.Event happened, string text)
    {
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
        RequestAndLoadRewardedAd();
        RewardedAdOver?.Invoke();
    }
}
