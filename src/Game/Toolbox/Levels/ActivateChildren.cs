namespace Game;

/// <summary>Switches its children on, so that they may lie switched off in the template.</summary>
public class ActivateChildren : Component
{
    protected override void OnCreated()
    {
        foreach (var child in Transform.Children)
            child.Object.SetActive(true);
    }
}
