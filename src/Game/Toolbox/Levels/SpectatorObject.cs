namespace Game;

/// <summary>Removes its object either for players who watch a battle, or for those who fight in it.</summary>
[ForAuthors("Levels")]
public sealed class SpectatorObject : Component
{
    /// <summary>If true, the object is removed for players who watch; if false, for those who fight.</summary>
    public bool destroyInSpectatorMode;

    protected override void OnStarted() => MatchEvents.OnceStarted(Choose);

    private void Choose(MatchStarted match)
    {
        if (GameManager.IsSpectating() == destroyInSpectatorMode)
            Object.Destroy();
    }
}
