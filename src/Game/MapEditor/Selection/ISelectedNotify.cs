namespace Game;

/// <summary>
/// A component of a thing that is told when the thing is selected and when it no longer is, for instance to show its range meanwhile.
/// </summary>
public interface ISelectedNotify
{
    void OnSelected();
    void OnDeselected();
}
