namespace Game;

/// <summary>Is there only while its thing is selected: circles that say how far it reaches.</summary>
public sealed class ActivatedWhileSelected : MeoAssistant, ISelectedNotify
{
    public void OnSelected() => Object.SetActive(true);
    public void OnDeselected() => Object.SetActive(false);
}
