namespace Game;

/// <summary>Part of a thing that shows more of itself while the thing is selected.</summary>
public interface ISelectedNotify
{
    void OnSelected();
    void OnDeselected();
}
