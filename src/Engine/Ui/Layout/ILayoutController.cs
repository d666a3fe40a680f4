namespace Engine;

/// <summary>Sets the rectangles of its children, or its own.</summary>
public interface ILayoutController
{
    void SetLayoutHorizontal();
    void SetLayoutVertical();
}
