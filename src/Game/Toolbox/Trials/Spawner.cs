namespace Game;

/// <summary>Makes another copy of a thing whenever a key is pressed.</summary>
[ForAuthors("Trials")]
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
