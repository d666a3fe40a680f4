namespace Game;

/// <summary>Switches things of a level on and others off when something triggers it.</summary>
public class Activator : Component
{
    public SceneObject[] objectsToActivate = [], objectsToDeactivate = [];

    public virtual void Trigger() => ActivateObjects();

    public void ActivateObjects()
    {
        foreach (var target in objectsToActivate)
            target.SetActive(true);
        foreach (var target in objectsToDeactivate)
            target.SetActive(false);
    }
}
