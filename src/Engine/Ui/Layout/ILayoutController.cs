namespace Engine;

/// <summary>A component that sets the rectangles of its children, or its own.</summary>
public interface ILayoutController
{
    void SetLayoutHorizontal();
    void SetLayoutVertical();
}
