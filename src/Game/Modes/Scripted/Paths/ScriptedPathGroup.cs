namespace Game;

/// <summary>Paths that are walked together. Where two or more have a point with the same number, the first to come there waits for the others.</summary>
public sealed class ScriptedPathGroup : Component
{
    public List<ScriptedPath> paths = [];
    [State] public bool isPlaying;
    private ScriptedPathSeeker[] activeSeekers = [];

    protected override void OnCreated() => FindPaths();

    public void FindPaths() => paths = Object.GetAllInChildren<ScriptedPath>();

    /// <summary>Gives each soldier a path, as far as there are any.</summary>
    public void Lead(IEnumerable<Actor> bots) => Play([.. bots.Zip(paths, ScriptedWalker.Lead)]);

    public void Play(ScriptedPathSeeker[] seekers) => (isPlaying, activeSeekers) = (true, seekers);

    public void Stop() => (isPlaying, activeSeekers) = (false, []);

    public void Synchronize(byte syncNumber)
    {
        foreach (var seeker in activeSeekers)
            seeker.Synchronize(syncNumber);
    }

    protected override void OnFrame()
    {
        if (!isPlaying)
            return;
        var isWalking = false;
        foreach (var seeker in activeSeekers)
        {
            isWalking |= seeker.isTraversingPath;
            if (seeker is { isTraversingPath: true, awaitingSync: true } && AllAreAt(seeker.nextSyncNumber))
                Synchronize(seeker.nextSyncNumber);
        }
        if (!isWalking)
            Stop();
    }

    private bool AllAreAt(byte syncNumber)
    {
        foreach (var seeker in activeSeekers)
            if (seeker is { isTraversingPath: true, awaitingSync: false } && seeker.nextSyncNumber == syncNumber)
                return false;
        return true;
    }
}
