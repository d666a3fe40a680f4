namespace Game;

/// <summary>Base of components that help to show an object in the map editor, and remove themselves in a match.</summary>
public abstract class MeoAssistant : Component, IAllowInPrefabRenderer
{
    protected override void OnStarted()
    {
        if (MapEditor.IsAvailable())
            return;
        Enabled = false;
        Destroy();
    }
}
