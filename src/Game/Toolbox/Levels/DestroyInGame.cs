namespace Game;

/// <summary>On what only the author of a map shall see.</summary>
public sealed class DestroyInGame : Component
{
    protected override void OnStarted()
    {
        if (MapEditor.IsAvailable())
            return;
        Object.SetActive(false);
        Object.Destroy();
    }
}
