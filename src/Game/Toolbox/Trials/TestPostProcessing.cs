namespace Game;

/// <summary>Names the two cameras of a test scene whose pictures are compared.</summary>
public sealed class TestPostProcessing : Component
{
    public Camera? fpModelCamera, worldCamera;
}
