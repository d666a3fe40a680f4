namespace Game;

/// <summary>Removes its object in matches: only the author of a map shall see it.</summary>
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
