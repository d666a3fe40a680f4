namespace Game;

/// <summary>
/// Switches on all children of its object when that is created. So they can stay switched off in the template while somebody works on it.
/// </summary>
[ForAuthors("Levels")]
public class ActivateChildren : Component
{
    protected override void OnCreated()
    {
        foreach (var child in Transform.Children)
            child.Object.SetActive(true);
    }
}
