namespace Game;

/// <summary>For test scenes: I begins the scene anew.</summary>
public sealed class RestartLevel : Component
{
    protected override void OnFrame()
    {
        if (Input.IsPressed(KeyCode.I))
            Scenes.Reload();
    }
}
