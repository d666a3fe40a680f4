namespace Game;

/// <summary>An author's note: two cameras whose post-processing is to be compared.</summary>
[ForAuthors("Marks")]
public sealed class TestPostProcessing : Component
{
    public Camera? fpModelCamera, worldCamera;
}
