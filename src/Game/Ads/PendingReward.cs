namespace Game;

/// <summary>
/// Gives something for an advertisement: at once where none has to be watched, else when it is over. Of several rewards the last one that was
/// asked for counts, so that nothing is given twice.
/// </summary>
public sealed class PendingReward
{
    private Action? reward;

    public static bool MustWatch => Preferences.Get("NoWatchAD", 0) != 0;

    public void Earn(Action given)
    {
        if (!MustWatch)
        {
            given();
            return;
        }
        if (reward is null)
            GoogleAdMobManager.Instance.OnADComplete += Complete;
        reward = given;
        GoogleAdMobManager.Instance.ShowRewardedAd();
    }

    /// <summary>Whoever wanted it is gone.</summary>
    public void Forget()
    {
        if (reward is null)
            return;
        GoogleAdMobManager.Instance.OnADComplete -= Complete;
        reward = null;
    }

    private void Complete(EADSDKType network, string data)
    {
        var given = reward;
        Forget();
        given?.Invoke();
    }
}
