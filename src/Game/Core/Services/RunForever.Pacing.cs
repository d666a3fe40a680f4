namespace Game;

/// <summary>Keeps some time between advertisements that the player did not ask for. It is game time, which stands still in a pause.</summary>
public sealed partial class RunForever
{
    /// <summary>Seconds before the first advertisement may come, and from each to the next.</summary>
    public int FullDJS, FullDjsJGTime;
    /// <summary>Whether the wait before the first advertisement is over.</summary>
    public bool IsDeadFull;
    /// <summary>
    /// Whether an advertisement was shown a moment ago. <see cref="StartNewFull"/> is only for those that
    /// <see cref="AdMgrHelper.ShowFullScreen"/> shows.
    /// </summary>
    public bool StartFull, StartNewFull;
    private Routine? firstWait;

    /// <summary>Waits until the first advertisement may come.</summary>
    public IEnumerator<Wait> FullDaoJiShi()
    {
        IsDeadFull = false;
        yield return Wait.Seconds(FullDJS);
        IsDeadFull = true;
    }

    /// <summary>Keeps the next advertisement away for a while.</summary>
    public IEnumerator<Wait> StartFullTime()
    {
        StartFull = true;
        yield return Wait.Seconds(FullDjsJGTime);
        StartFull = false;
    }

    public IEnumerator<Wait> StartNewFullTime()
    {
        StartNewFull = true;
        yield return Wait.Seconds(FullDjsJGTime);
        StartNewFull = false;
    }
}
