namespace Game;

/// <summary>There only for those who play, or only for those who watch.</summary>
public sealed class SpectatorObject : Component
{
    public bool destroyInSpectatorMode;

    protected override void OnStarted()
    {
        if (GameManager.IsSpectating() == destroyInSpectatorMode)
            Object.Destroy();
    }
}
