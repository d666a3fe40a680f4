namespace Game;

/// <summary>
/// A component that is notified when its object is selected or deselected, for instance to show a range while the object is selected.
/// </summary>
public interface ISelectedNotify
{
    void OnSelected();
    void OnDeselected();
}
