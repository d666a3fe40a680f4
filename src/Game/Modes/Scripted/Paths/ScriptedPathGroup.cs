namespace Game;

/// <summary>
/// Paths that are walked together. Where several of them have a meeting point with the same number, those who come there first wait for the
/// others.
/// </summary>
public sealed class ScriptedPathGroup : Component
{
    public List<ScriptedPath> paths = [];
    [State] public bool isPlaying;
    private ScriptedPathSeeker[] activeSeekers = [];

    protected override void OnCreated() => FindPaths();

    public void FindPaths() => paths = Object.GetAllInChildren<ScriptedPath>();

    /// <summary>Gives each bot a path, as long as there are paths left.</summary>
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
