namespace Game;

/// <summary>Shows its object only to those who play, or only to those who watch.</summary>
public sealed class SpectatorObject : Component
{
    public bool destroyInSpectatorMode;

    protected override void OnStarted()
    {
        if (GameManager.IsSpectating() == destroyInSpectatorMode)
            Object.Destroy();
    }
}
