namespace Game;

/// <summary>Leaves its object only to those who watch a battle, or only to those who fight in it.</summary>
[ForAuthors("Levels")]
public sealed class SpectatorObject : Component
{
    /// <summary>Only those who fight see it.</summary>
    public bool destroyInSpectatorMode;

    protected override void OnStarted()
    {
        if (GameManager.IsSpectating() == destroyInSpectatorMode)
            Object.Destroy();
    }
}
