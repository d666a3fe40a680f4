namespace Game;

/// <summary>For test scenes: makes a thing whenever its key is pressed.</summary>
public sealed class Spawner : Component
{
    public KeyCode key;
    public SceneObject? template;

    protected override void OnFrame()
    {
        if (template && Input.IsPressed(key))
            template.Copy(null, Transform.Position, Transform.Rotation);
    }
}
