namespace Game;

/// <summary>Switches all objects right below it on when it comes into being, so that they may lie switched off in the template while somebody works on it.</summary>
[ForAuthors("Levels")]
public class ActivateChildren : Component
{
    protected override void OnCreated()
    {
        foreach (var child in Transform.Children)
            child.Object.SetActive(true);
    }
}
