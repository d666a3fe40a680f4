namespace Game;

/// <summary>Switches some objects of a level on and others off when it is triggered.</summary>
[ForAuthors("Levels")]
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
