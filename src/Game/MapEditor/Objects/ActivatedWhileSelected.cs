namespace Game;

/// <summary>Shows its object only while the thing that it belongs to is selected, for instance a circle that marks a range.</summary>
public sealed class ActivatedWhileSelected : MeoAssistant, ISelectedNotify
{
    public void OnSelected() => Object.SetActive(true);
    public void OnDeselected() => Object.SetActive(false);
}
