namespace Game;

/// <summary>Begins the scene anew when I is pressed.</summary>
[ForAuthors("Trials")]
public sealed class RestartLevel : Component
{
    protected override void OnFrame()
    {
        if (Input.IsPressed(KeyCode.I))
            Scenes.Reload();
    }
}
