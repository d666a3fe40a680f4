namespace Game;

/// <summary>Restarts the scene when the player presses the key "I".</summary>
[ForAuthors("Trials")]
public sealed class RestartLevel : Component
{
    protected override void OnFrame()
    {
        if (Input.IsPressed(KeyCode.I))
            Scenes.Reload();
    }
}
