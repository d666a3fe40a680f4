namespace Game;

/// <summary>
/// Switches on all children of its object as soon as the level has them, so that they can be switched off in the template while somebody
/// works on it.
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
