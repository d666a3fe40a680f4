namespace Game;

/// <summary>Base of components that help a thing to show itself in the editor, and remove themselves in a match.</summary>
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
