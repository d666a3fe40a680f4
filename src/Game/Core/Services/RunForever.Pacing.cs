namespace Game;

/// <summary>
/// Ensures a minimum time between advertisements that the player did not ask for. It is counted in game time, which stops during a pause.
/// </summary>
public sealed partial class RunForever
{
    /// <summary>Seconds before the first advertisement may come, and from each to the next.</summary>
    public int FullDJS, FullDjsJGTime;
    /// <summary>Whether the wait before the first advertisement is over.</summary>
    public bool IsDeadFull;
    /// <summary>
    /// Whether the next full-screen advertisement must wait, because one was shown a short while ago. <see cref="StartNewFull"/> is asked by
    /// <see cref="AdMgrHelper.ShowFullScreen"/>, <see cref="StartFull"/> by the other methods that show one.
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

    /// <summary>Blocks further advertisements for a while.</summary>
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
