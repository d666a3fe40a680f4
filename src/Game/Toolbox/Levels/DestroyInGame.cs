namespace Game;

/// <summary>Removes its object from a battle and leaves it in the map editor: for marks that only the author of a map should see.</summary>
[ForAuthors("Levels")]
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
