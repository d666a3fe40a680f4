namespace Game;

/// <summary>Keeps its object only for those who watch a battle, or only for those who fight in it.</summary>
[ForAuthors("Levels")]
public sealed class SpectatorObject : Component
{
    /// <summary>Whether the object is removed for those who only watch, instead of for those who fight.</summary>
    public bool destroyInSpectatorMode;

    protected override void OnStarted()
    {
        if (GameManager.IsSpectating() == destroyInSpectatorMode)
            Object.Destroy();
    }
}
