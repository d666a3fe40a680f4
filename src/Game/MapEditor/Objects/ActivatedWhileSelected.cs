namespace Game;

/// <summary>Shows its object only while the thing that it belongs to is selected: circles that say how far it reaches.</summary>
public sealed class ActivatedWhileSelected : MeoAssistant, ISelectedNotify
{
    public void OnSelected() => Object.SetActive(true);
    public void OnDeselected() => Object.SetActive(false);
}
