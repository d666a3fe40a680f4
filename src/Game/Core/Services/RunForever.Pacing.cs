namespace Game;

// Advertisements that come unasked keep their distance. All of it is game time: a pause lasts.
public sealed partial class RunForever
{
    /// <summary>Seconds before the first advertisement may come, and from each to the next.</summary>
    public int FullDJS, FullDjsJGTime;
    /// <summary>The first wait is over.</summary>
    public bool IsDeadFull;
    /// <summary>One was shown a moment ago. Those of the networks' own order count by themselves.</summary>
    public bool StartFull, StartNewFull;
    private Routine? firstWait;

    /// <summary>Waits until the first advertisement may come.</summary>
    public IEnumerator<Wait> FullDaoJiShi()
    {
        IsDeadFull = false;
        yield return Wait.Seconds(FullDJS);
        IsDeadFull = true;
    }

    /// <summary>Keeps the next one away for a while.</summary>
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
