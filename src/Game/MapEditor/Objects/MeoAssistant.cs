namespace Game;

/// <summary>Helps a thing to show itself in the editor; it has no place in a match.</summary>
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
